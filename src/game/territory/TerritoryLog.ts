/*
 * Lists the reports about the player's territory, each with its time, title, text and the head of
 * the player it names. InitData takes the reports from TerritoryData and hands them to the list,
 * whose rows are TerritoryLogItem. A row's button closes the window and then asks for the named
 * player's territory, while closing by itself asks for the territory on screen.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { gameClock } from '#framework/time/gameClock';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headWithLevel } from '#game/widgets/heads';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCTerritoryReportNode } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { sinceText } from './sinceText';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';

class TerritoryLogItem extends BaseItem<PB_SCTerritoryReportNode> {
  override viewNode = {
    TimeDesc: child<UIText>(),
    TitleDesc: child<UIText>(),
    Desc: child<UIText>(),
    Head: child<AvatarCell>(),
    BtnGo: child<UIButton>(),
  };
  /**
   * The title BtnGo has in the layout, read once before SetData can overwrite it.
   */
  private usualTitle = '';

  override onConstruct(): void {
    super.onConstruct();
    this.usualTitle = this.viewNode.BtnGo.title;
    this.viewNode.BtnGo.onClick(this.OnClickGo, this);
  }

  override SetData(report: PB_SCTerritoryReportNode): void {
    super.SetData(report);
    const { TimeDesc, TitleDesc, Desc, Head, BtnGo } = this.viewNode;
    const { MatchText, BtnDesc } = Language.Territory;
    const text = DataHelper.BytesToString(report.reportText);
    UH.SetText(TimeDesc, sinceText(report.reportTime, gameClock.server));
    UH.SetText(TitleDesc, DataHelper.BytesToString(report.reportSub));
    UH.SetText(Desc, text);
    // Both cases assign the title, so a row that is filled again does not keep the title of its
    // former report. A text that contains MatchText gets BtnDesc, any other text gets the layout's
    // title back.
    BtnGo.title = text.includes(MatchText) ? BtnDesc : this.usualTitle;
    Head.SetData(headWithLevel(report.roleInfo));
  }

  private OnClickGo(): void {
    const { roleInfo } = this.GetData();
    // The log asks for the territory on screen when it closes: the answer to this comes last and stays.
    ViewManager.Inst().CloseView('TerritoryLog');
    // A report without roleInfo has no territory to visit, so the click then only closes the log.
    if (roleInfo) TerritoryCtrl.Inst().SendTerritoryInfo(roleInfo.roleId);
  }
}

/** What happened on the player's territory. */
@registView
export class TerritoryLog extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'TerritoryLog',
    ViewName: 'TerritoryLog',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'LogItem', ExtendsClass: TerritoryLogItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    List: child<UIList>(),
    NoneLog: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, List, NoneLog } = this.viewNode;
    const data = TerritoryData.Inst();
    // While no reports are held the list is empty rather than undefined, and NoneLog shows in its
    // place.
    const { report_list = [] } = data;
    Board.SetData(new BoardData(this, Language.Territory.Title2));
    List.SetData(report_list);
    NoneLog.visible = report_list.length === 0;
    data.MarkLogSeen();
  }

  override CloseCallBack(): void {
    TerritoryCtrl.Inst().SendTerritoryInfo2();
  }
}
