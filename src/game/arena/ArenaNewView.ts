/*
 * Shows the opponents on offer, the ticket count, the refresh button with its price and the time
 * left in the week. `InitData` wires the buttons and follows the bag and the arena info; a change
 * in either leads to `flushPanel`, which refills tickets and list from `ArenaData`. A cell sends
 * its challenge through `ArenaData` as well. The flush button belongs to `ArenaRefresh`, which
 * reports title and pause by callback: it is started with `update` once the view is filled and has
 * to be cancelled on closing.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { TimeFormatType } from '#config/time/TimeFormat';
import { CommonId } from '#framework/enums/CommonId';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RankCtrl } from '#game/rank/RankCtrl';
import { lookAtRole } from '#game/role/other/lookAtRole';
import { OTHER_ROLE_REQ_TYPE } from '#game/role/other/OTHER_ROLE_REQ_TYPE';
import { openFeature } from '#game/unlocks/openFeature';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { ARENA_OP_TYPE } from './ARENA_OP_TYPE';
import { ArenaCtrl } from './ArenaCtrl';
import { ArenaData } from './ArenaData';
import type { ArenaEqualData } from './ArenaEqualData';
import { ArenaRecordView } from './ArenaRecordView';
import { ArenaRefresh } from './ArenaRefresh';

const helpKey = 8;

class ArenaMainCellNew extends BaseItem<ArenaEqualData> {
  override viewNode = {
    RoleAvatar: child<AvatarCell>(),
    Name: child<UIText>(),
    Point: child<UIText>(),
    Level: child<UIText>(),
    BtnChange: child<UIButton>(),
    RedPoint: child<RedPoint>(),
    Icon1: child<UILoader>(),
    Icon2: child<UILoader>(),
    Num1: child<UIText>(),
    Num2: child<UIText>(),
    Cap: child<MainCapItem>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    const { BtnChange, RoleAvatar } = this.viewNode;
    // Wired once per cell, with `GetData` read at the click, so a cell that has been given another
    // opponent challenges the one it shows now.
    BtnChange.onClick(() => ArenaData.Inst().sendChallenge(this.GetData(), ARENA_OP_TYPE.FIGHT));
    RoleAvatar.onClick(() => {
      // An opponent without a role id is looked up under 0.
      const { score, role_id = 0 } = this.GetData();
      lookAtRole(role_id, OTHER_ROLE_REQ_TYPE.ARENA, score);
    });
  }

  override SetData(opponent: ArenaEqualData): void {
    super.SetData(opponent);
    const { RoleAvatar, Name, Point, Level, Icon1, Icon2, Num1, Num2, Cap } = this.viewNode;
    const { name, score = 0, level = 0, cap = 0, head_pic, headChar } = opponent;
    UH.SetText(Name, name);
    UH.SetText(Point, Format(Language.Arena.score_desc, score));
    UH.SetText(Level, `Lv.${level}`);
    Cap.SetData(cap);
    RoleAvatar.SetData({ headPicId: head_pic, avatarUrl: headChar });
    // The rewards for winning come from the first row of the arena table and are the same in each
    // cell. Without the table or the row the list is empty, and both rewards are undefined.
    const [first, second] = Cfg.CfgArenaData?.arena_cfg[0]?.succ ?? [];
    showReward(Icon1, Num1, first);
    showReward(Icon2, Num2, second);
  }
}

/**
 * `reward` may be undefined, as when the table lists fewer than two. Both setters are still called
 * then, with undefined in place of the icon id and the number.
 */
function showReward(icon: UILoader, count: UIText, reward?: { item_id: number; num: number }): void {
  UH.SetIcon(icon, reward && Item.GetIconId(reward.item_id), ICON_TYPE.ITEM);
  UH.SetText(count, reward?.num);
}

/** The three opponents that the arena offers. */
@registView
export class ArenaNewView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'PeakArena',
    ViewName: 'PeakArenaView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'PeakMainCellNew', ExtendsClass: ArenaMainCellNew },
    { ResName: 'WeekTimer', ExtendsClass: TimeMeter },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    List: child<UIList>(),
    Ticket: child<UIText>(),
    TicketIcon: child<UILoader>(),
    Timer: child<TimeMeter>(),
    PlusTicket: child<UIButton>(),
    BtnRecord: child<UIButton>(),
    BtnFlush: child<CommonButtonBuy>(),
    HuoBiIcon: child<UILoader>(),
    HuoBiNum: child<UIText>(),
  };
  /**
   * Runs on each `update` of the refresh: once a second during a pause, with the countdown as
   * title and the button disabled, and once more at the end to enable it again.
   */
  private readonly refresh = new ArenaRefresh((title, isPausing) => {
    this.viewNode.BtnFlush.SetTitle(title);
    this.viewNode.BtnFlush.enabled = !isPausing;
    this.viewNode.BtnFlush.greyed = isPausing;
  });

  override InitData(): void {
    const { Board, List, TicketIcon, Timer, PlusTicket, BtnRecord, BtnFlush, HuoBiIcon, HuoBiNum } =
      this.viewNode;
    const data = ArenaData.Inst();
    Board.SetData(new BoardData(this, Language.PeakArena.EnterName[0], helpKey));
    List.defaultItem = 'PeakMainCellNew';
    UH.SetIcon(TicketIcon, Item.GetIconId(data.GetChallengeCostId()), ICON_TYPE.ITEM);
    UH.GoldIcon(HuoBiIcon, CommonId.Gold);
    UH.SetText(HuoBiNum, data.RefreshEqualCost());
    // The end time is passed as a function, so it is looked up when the meter asks for it and need
    // not be known yet at this point.
    Timer.StampTime(() => data.GetEndTime(), TimeFormatType.TYPE_TIME_3, Language.PeakArena.WeekEndTimer);
    PlusTicket.onClick(() => openFeature(Mod.Shop.View));
    BtnRecord.onClick(() => ViewManager.Inst().OpenView(ArenaRecordView));
    BtnFlush.onClick(() => this.refresh.buy());
    // The ticket is a bag item, so buying or spending one arrives here as a bag change and not as
    // arena info.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushPanel(), 'OtherChange');
    this.AddSmartDataCare(data.result_info, () => this.flushPanel(), 'arena_info');
    this.flushPanel();
    // The end of a pause is stored on the device, so a pause begun on an earlier visit goes on
    // counting here. Without this call the button would stay as the layout made it until the next
    // purchase.
    this.refresh.update();
    ChannelAgent.Inst().OnMessage(GameToChannel.view_o_Arena);
  }

  override OpenCallBack(): void {
    this.AskWhileOpen(() => {
      // True both when no arena info is held and when it holds no opponents, since `!undefined`
      // and `!0` agree. Opponents already held are shown without asking again.
      if (!ArenaData.Inst().GetArenaMainData()?.roleinfo.length) {
        ArenaCtrl.Inst().SendArenaReq(ARENA_OP_TYPE.ARENA_OP_INFO);
      }
    });
  }

  /** What a fight has brought shows when the fight does. */
  private flushPanel(): void {
    // When `check` returns true the panel keeps its old contents. The callback runs the whole
    // method again, so tickets and opponents are then read afresh and not taken from this moment.
    if (BattleCtrl.Inst().check(this, () => this.flushPanel())) return;
    const data = ArenaData.Inst();
    UH.SetText(this.viewNode.Ticket, data.GetFightTimes());
    this.viewNode.List.SetData(data.GetEquilList());
  }

  override CloseCallBack(): void {
    // Without this the one-second timer would go on setting the button of a closed window.
    this.refresh.cancel();
    // The ranking opens this view and redraws itself when the rank data changes, so it is asked
    // for again on the way back.
    RankCtrl.Inst().SendRankReq(RANK_TYPE.Arena);
  }
}
