/*
 * Shows one ranking out of RankData and asks for more of it as the player scrolls. Opening stores
 * the type, listens to the results, draws what is there and then sends the first request; later
 * changes of the results lead to Flush, which draws the list and the player's own row again. The
 * same row class serves both places. Closing unsets the current type and has RankData clear this
 * ranking.
 */
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData, type RankRow } from '#game/rank/RankData';
import { lookAtRanked } from '#game/role/other/lookAtRanked';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { headOf } from '#game/widgets/heads';
import { showRank } from '#game/widgets/showRank';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

/** A player in a ranking; a tap on the head tells more. */
export class TrialTrialTowerPanelRankItem extends BaseItem<RankRow> {
  override viewNode = {
    RankIcon: child<UILoader>(),
    RankShow: child<UIText>(),
    NameShow: child<UIText>(),
    LevelShow: child<UIText>(),
    ValueShow: child<UIText>(),
    HeadShow: child<AvatarCell>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // The handler is bound once for a row object and reads the row's data at the tap, so it
    // follows the latest SetData.
    this.viewNode.HeadShow.onClick(this.OnClickHead, this);
  }

  override SetData(row: RankRow): void {
    super.SetData(row);
    const { RankIcon, RankShow, NameShow, LevelShow, ValueShow, HeadShow } = this.viewNode;
    const { rank, name, value_show, info } = row;
    showRank(RankIcon, RankShow, rank);
    UH.SetText(NameShow, name);
    // A player without roleinfo is shown with level 0.
    UH.SetText(LevelShow, `Lv.${info.roleinfo?.level ?? 0}`);
    // The row brings its own pattern in value_show, and the value is filled into it as text.
    UH.SetText(ValueShow, Format(value_show, String(info.value)));
    HeadShow.SetData(headOf(info.roleinfo));
  }

  private OnClickHead(): void {
    // Before the first SetData there is no row; the empty object then leaves roleinfo undefined,
    // and the tap does nothing.
    const { roleinfo, value } = this._data?.info ?? {};
    if (roleinfo != null) lookAtRanked(roleinfo.roleId, Number(value));
  }
}

/** A ranking, which grows as the player scrolls to its end, with the player's own place below it. */
@registView
export class TrialRankView extends BaseView<RANK_TYPE> {
  protected override viewRegcfg = {
    UIPackName: 'TrialRank',
    ViewName: 'TrialRankView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'TrialRankItem', ExtendsClass: TrialTrialTowerPanelRankItem }];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    ShowList: child<UIList>(),
    EmptyObj: child<UIObject>(),
    MyRank: child<TrialTrialTowerPanelRankItem>(),
  };
  /**
   * Kept for Flush and CloseCallBack, which do not get the type as an argument.
   */
  private type = RANK_TYPE.TRIAL;

  override InitData(type = RANK_TYPE.TRIAL): void {
    this.type = type;
    const data = RankData.Inst();
    const { Board, ShowList } = this.viewNode;
    data.CurRankType = type;
    Board.SetData(new BoardData(this, data.GetTitle(type)));
    ShowList.on(UIEvent.ScrollEnd, () => RankCtrl.Inst().SendRankReq(type));
    this.AddSmartDataCare(data.result_info, () => this.Flush());
    // Draws the stored rows, or the sign for an empty list, without waiting for an answer from the
    // server.
    this.Flush();
    this.AskWhileOpen(() => RankCtrl.Inst().SendRankReq(type, 0, true));
  }

  private Flush(): void {
    const { ShowList, EmptyObj, MyRank } = this.viewNode;
    const { list, own } = RankData.Inst().GetRankList(this.type);
    ShowList.SetData(list);
    EmptyObj.visible = list.length === 0;
    // The player's own row is hidden while there is no place to show. SetData is skipped in that
    // case because it reads fields of the row and would fail on undefined.
    MyRank.visible = own !== undefined;
    if (own !== undefined) MyRank.SetData(own);
  }

  override CloseCallBack(): void {
    const data = RankData.Inst();
    data.CurRankType = undefined;
    // The view's own type is used here, since CurRankType has just been unset.
    data.clearRankData(this.type);
  }
}
