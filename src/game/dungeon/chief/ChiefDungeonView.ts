/*
 * Lists the levels of the chosen chief stage under a row of stage tabs, with a button that sweeps
 * the stage in one go. Choosing a tab stores its stage in stage_type, which the refreshes and the
 * one-key button then read. Server news leads to a full Flush that also scrolls, while a new role
 * level only fills the lists again. Both ask BattleCtrl first, so that results do not show ahead
 * of the fight.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { RoleData } from '#game/role/RoleData';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIText } from '#platform/ui/UIText';
import { BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ChiefBossCell } from './ChiefBossCell';
import { askSweep } from './ChiefDungeonMopView';
import { type ChiefTab, DungeonData } from './DungeonData';

const helpText = 4;

/**
 * A stage tab. It writes the name into both text fields and registers itself as an anchor for
 * guides.
 */
class ChiefBtnTag extends BaseItemGB<ChiefTab> {
  override viewNode = { Name: child<UIText>(), SelectName: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(tab: ChiefTab): void {
    super.SetData(tab);
    const { Name, SelectName, RedPoint } = this.viewNode;
    for (const field of [Name, SelectName]) UH.SetText(field, tab.name);
    // The dot stands for a free sweep in this stage, not for sweeps that cost diamonds.
    RedPoint.SetNum(DungeonData.Inst().GetSweepRemindNum(tab.stage));
    hooks.guideAnchor(anchorOf(tab), this);
  }

  override onDestroy(): void {
    super.onDestroy();
    // Gives the anchor back, so that guides do not point at a destroyed tab. A tab that never got
    // data has registered none.
    if (this._data !== undefined) hooks.guideAnchor(anchorOf(this._data), null);
  }
}

/**
 * Anchor names count from 0 while stages count from 1: stage 1 becomes ChiefDungeonTag0.
 */
const anchorOf = ({ stage }: ChiefTab) => `ChiefDungeonTag${stage - 1}`;

/** The chiefs of a stage, in the order in which they are fought. */
@registView
export class ChiefDungeonView extends BaseView<{ modkey?: number } | undefined> {
  protected override viewRegcfg = {
    UIPackName: 'Dungeon',
    ViewName: 'ChiefDungeonView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ChiefBossCell', ExtendsClass: ChiefBossCell },
    { PkgName: 'CommonButton', ResName: 'WideTab', ExtendsClass: ChiefBtnTag },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    taglist: child<UIList>(),
    BossList: child<UIList>(),
    BtnOneKey: child<UIButton>(),
    BtnOneKeyRed: child<RedPoint>(),
  };
  /** 0 until a tab is chosen. */
  private stage_type = 0;

  override InitData(param: { modkey?: number } | undefined): void {
    const { Board, taglist, BtnOneKey } = this.viewNode;
    const data = DungeonData.Inst();
    Board.SetData(new BoardData(this, Language.Dungeon.EnterNames[0], helpText));
    BtnOneKey.onClick(this.OnClickOneKey, this);
    this.AddSmartDataCare(data.chief_flush_info, () => this.Flush(), 'needflush');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.onRoleLevel(), 'roleLevel');
    // Tabs depend on the role level, so the index taken from modkey is capped. With one tab open,
    // a key ending in 1 gives min(1, 0) = 0.
    const tabs = data.GetTabList();
    // The last digit of the key names the tab.
    const tab = Math.min((param?.modkey ?? 0) % 10, tabs.length - 1);
    taglist.SetData(tabs, (cell: ChiefBtnTag) => this.showStage(cell.GetData().stage), tab);
    data.OpenView();
  }

  private showStage(stage: number): void {
    this.stage_type = stage;
    this.Flush();
  }

  /** What a fight has brought shows when the fight does. */
  private Flush(): void {
    // When check answers true, the refresh is left to the callback it was given.
    if (BattleCtrl.Inst().check(this, () => this.Flush())) return;
    const { BossList, BtnOneKeyRed } = this.viewNode;
    const data = DungeonData.Inst();
    this.showLevels();
    // The list has to hold the new levels before it can scroll to a place among them.
    BossList.scrollToView(data.GetChiefSelectDungeon(this.stage_type), true, true);
    BtnOneKeyRed.SetNum(data.GetSweepRemindNum(this.stage_type));
  }

  /** The list stays where the player has scrolled it. */
  private onRoleLevel(): void {
    // If the refresh has to wait, it becomes a full Flush, scrolling included.
    if (!BattleCtrl.Inst().check(this, () => this.Flush())) this.showLevels();
  }

  private showLevels(): void {
    const { taglist, BossList } = this.viewNode;
    const data = DungeonData.Inst();
    BossList.SetData(data.GetChiefDungeonList(this.stage_type));
    // The tabs are set again too, since a higher role level can open a stage and a sweep can
    // change a dot.
    taglist.SetData(data.GetTabList());
  }

  private OnClickOneKey(): void {
    const offer = DungeonData.Inst().GetChiefQuickMop(this.stage_type);
    // last_time is 0 both when no level of the stage is passed and when today's sweeps are used
    // up.
    if (offer.last_time > 0) askSweep(offer);
    else PublicPopupCtrl.Inst().Center(Language.Dungeon.OneKeyLack);
  }

  override CloseCallBack(): void {
    GuideCtrl.Inst().ForceStop();
  }
}
