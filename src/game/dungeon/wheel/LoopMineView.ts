/*
 * Runs the wheel window: two pools as tabs, luck milestones, the refresh, ticket costs and the
 * animation of a draw. Requests go out through LoopMineCtrl or drawPrizes, and answers come back
 * as a change of needflush, which leads through follow to a Flush of the shown pool. When the data
 * holds a draw for that pool, FlushWheel either plays it or goes straight to showResult, which
 * opens LoopMineResult. The field show_type decides what the Flush methods read, and isPlaying
 * keeps them from touching a wheel that is running.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange, askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { DUO_BAO_REQ_TYPE } from './DUO_BAO_REQ_TYPE';
import { DuoBanDrawPlayer, DuoBaoLoopItem } from './DuoBanDrawPlayer';
import { drawPrizes } from './drawPrizes';
import { LoopMineCtrl } from './LoopMineCtrl';
import { LoopMineData, type LuckMilestone } from './LoopMineData';
import { LoopMineRecordView } from './LoopMineRecordView';
import { LoopMineResult } from './LoopMineResult';
import { PrizePool } from './PrizePool';

const helpText = 7;
const seniorAnchor = 'LoopMineBtnSeniorType';

class DuoBaoTypeBtn extends BaseItemGB<PrizePool> {
  override viewNode = { Name: child<UIText>(), SelectName: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(pool: PrizePool): void {
    super.SetData(pool);
    const { Name, SelectName, RedPoint } = this.viewNode;
    for (const field of [Name, SelectName]) UH.SetText(field, Language.LoopMine.TagName[pool]);
    RedPoint.SetNum(LoopMineData.Inst().HasTickets(pool));
    // Only the Senior tab serves as the anchor for the guide, so the other tab must not register
    // under this key.
    if (pool === PrizePool.Senior) hooks.guideAnchor(seniorAnchor, this);
  }

  /**
   * Uses the same test as SetData, so that destroying the Junior tab leaves the anchor of the
   * Senior tab in place.
   */
  override onDestroy(): void {
    super.onDestroy();
    if (this._data === PrizePool.Senior) hooks.guideAnchor(seniorAnchor, null);
  }
}

class DuoBaoProgressItem extends BaseItem<LuckMilestone> {
  override viewNode = {
    pro_num: child<UIText>(),
    ItemCall: child<ItemCell>(),
    Got: child<UIObject>(),
    RedPoint: child<RedPoint>(),
    item_num: child<UIText>(),
  };

  override SetData(milestone: LuckMilestone): void {
    super.SetData(milestone);
    const { pro_num, ItemCall, Got, RedPoint, item_num } = this.viewNode;
    const { integral, item, got_flag, is_reached } = milestone;
    UH.SetText(pro_num, integral);
    UH.SetText(item_num, item.num);
    ItemCall.SetData(Item.Create(item, { is_click: false, eff: -1 }));
    Got.visible = got_flag;
    // The dot means a reward is waiting to be fetched: the milestone is reached but not yet
    // claimed. Once got_flag is set, the dot goes and the Got mark takes over.
    RedPoint.SetNum(is_reached && !got_flag);
  }
}

/** The treasure wheel. */
@registView
export class LoopMineView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'LoopMine',
    ViewName: 'LoopMineView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  /**
   * Both wheels share one player class and one cell class although their resources differ. The tab
   * names its package because it comes from CommonButton and not from this view's own package.
   */
  protected override extendsCfg = [
    { PkgName: 'CommonButton', ResName: 'WideTab', ExtendsClass: DuoBaoTypeBtn },
    { ResName: 'ProgressItem', ExtendsClass: DuoBaoProgressItem },
    { ResName: 'BaseLoop', ExtendsClass: DuoBanDrawPlayer },
    { ResName: 'HighLoop', ExtendsClass: DuoBanDrawPlayer },
    { ResName: 'BaseLoopItem', ExtendsClass: DuoBaoLoopItem },
    { ResName: 'HighLoopItem', ExtendsClass: DuoBaoLoopItem },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    TagList: child<UIList>(),
    ProgressList: child<UIList>(),
    ProgressLastItem: child<DuoBaoProgressItem>(),
    ProgressShow: child<UIProgressBar>(),
    CurLucky: child<UIText>(),
    BtnFlush: child<UIButton>(),
    timer: child<TimeMeter>(),
    BtnOne: child<CommonButtonBuy>(),
    BtnTen: child<CommonButtonBuy>(),
    CostIOneCost: child<UIText>(),
    CostITenCost: child<UIText>(),
    CostOneIcon: child<UILoader>(),
    CostTenIcon: child<UILoader>(),
    BaseLoopPart: child<DuoBanDrawPlayer>(),
    HighLoopPart: child<DuoBanDrawPlayer>(),
    BtnRecord: child<UIButton>(),
    Block: child<UIObject>(),
    OneRedPoint: child<RedPoint>(),
    TenRedPoint: child<RedPoint>(),
    JumpToggle: child<UIButton>(),
  };
  private show_type = PrizePool.Junior;
  /**
   * True from the start of an animation until showResult or the closing of the window.
   */
  private isPlaying = false;

  /**
   * Follows show_type, so it gives the new pool's wheel only after showPool has stored that pool.
   */
  private get wheel(): DuoBanDrawPlayer {
    const { BaseLoopPart, HighLoopPart } = this.viewNode;
    return this.show_type === PrizePool.Junior ? BaseLoopPart : HighLoopPart;
  }

  override InitData(): void {
    const { viewNode: nodes } = this;
    const data = LoopMineData.Inst();
    nodes.Board.SetData(new BoardData(this, Language.LoopMine.Title, helpText));
    nodes.Block.visible = false;
    nodes.BtnOne.SetTitle(Format(Language.LoopMine.BtnTitle, 1));
    nodes.BtnFlush.onClick(this.OnClickFlush, this);
    nodes.BtnRecord.onClick(this.OnClickRecord, this);
    nodes.BtnOne.onClick(() => this.draw(1));
    // The size is asked for at the click and not beforehand, because the player may have changed
    // the pool since the window opened.
    nodes.BtnTen.onClick(() => this.draw(data.GetOfferedCount(this.show_type)));
    nodes.JumpToggle.onClick(() => data.SetJumpPlay(nodes.JumpToggle.selected));
    // The list starts empty just to receive its click handler. FlushLuck fills in the rows later
    // and passes no handler of its own.
    nodes.ProgressList.SetData([], (row: DuoBaoProgressItem) => this.OnClickMilestone(row.GetData()));
    nodes.ProgressLastItem.onClick(() => this.OnClickMilestone(nodes.ProgressLastItem.GetData()));
    this.AddSmartDataCare(data.flush_info, () => this.follow(), 'needflush');
    // A change in the bag can alter which draws are affordable, but not luck, refresh or prizes,
    // so only the costs are redone.
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.FlushCosts(), 'OtherChange');
    const pools = [PrizePool.Junior, PrizePool.Senior];
    // A draw that the data still holds decides the first tab, so prizes from the Senior pool open
    // on the Senior wheel. Without such a draw the window starts with Junior.
    const pool = data.GetDrawn()?.pool ?? PrizePool.Junior;
    nodes.TagList.SetData(pools, (tab: DuoBaoTypeBtn) => this.showPool(tab.GetData()), pool);
  }

  /** Prizes that have come for the other pool lead there. */
  private follow(): void {
    const { pool = this.show_type } = LoopMineData.Inst().GetDrawn() ?? {};
    // Without a draw, pool falls back to show_type and this is a plain Flush. With Junior (0)
    // shown and a draw held for Senior (1), the Senior tab is selected instead. During an
    // animation the tab stays as it is, and Flush renews everything except the wheel.
    if (pool === this.show_type || this.isPlaying) this.Flush();
    else this.viewNode.TagList.OnSelectedItem(pool);
  }

  private showPool(pool: PrizePool): void {
    this.show_type = pool;
    // The enum value doubles as the page index of the controller, Junior 0 and Senior 1, so
    // renumbering PrizePool would show the wrong page.
    this.view!.getController('Type')!.selectedIndex = pool;
    this.Flush();
  }

  private Flush(): void {
    this.FlushLuck();
    this.FlushRefresh();
    this.FlushCosts();
    this.FlushWheel();
    this.viewNode.JumpToggle.selected = LoopMineData.Inst().GetJumpPlay();
  }

  /**
   * The highest milestone has a node of its own outside the list and also sets the length of the
   * bar. With milestones at 10, 20 and 30, the list gets 10 and 20, ProgressLastItem gets 30 and
   * the bar's maximum is 30. Without milestones the list is emptied, the maximum is 0 and
   * ProgressLastItem keeps what it showed before.
   */
  private FlushLuck(): void {
    const { ProgressShow, ProgressList, ProgressLastItem, CurLucky } = this.viewNode;
    const milestones = LoopMineData.Inst().GetLuckProgress(this.show_type);
    const luck = LoopMineData.Inst().GetInfo(this.show_type)?.integral ?? 0;
    const last = milestones.at(-1);
    ProgressList.SetData(milestones.slice(0, -1));
    if (last !== undefined) ProgressLastItem.SetData(last);
    ProgressShow.max = last?.integral ?? 0;
    ProgressShow.value = luck;
    UH.SetText(CurLucky, luck);
  }

  /** A refresh that is used up comes back by itself; the server tells when it has. */
  private FlushRefresh(): void {
    const { BtnFlush, timer } = this.viewNode;
    const { freeRefreshNum = 0, freeRefreshTime = 0 } = LoopMineData.Inst().GetInfo(this.show_type) ?? {};
    const hasRefresh = freeRefreshNum > 0;
    BtnFlush.touchable = hasRefresh;
    BtnFlush.greyed = !hasRefresh;
    // The countdown shows only when no refresh is left and the stamp lies ahead. With
    // freeRefreshNum 0, a stamp of 1000 and a server time of 940 it runs; at 1000 it is hidden.
    const isWaiting = !hasRefresh && freeRefreshTime > TimeCtrl.Inst().ServerTime;
    timer.visible = isWaiting;
    // The previous countdown is stopped first, since this method runs on each Flush and may be
    // switching to the other pool's stamp. When the callback comes back here after the stamp has
    // passed, the timer disappears, but the button stays grey until the data reports a refresh.
    timer.CloseCountDownTime();
    timer.SetCallBack(() => this.FlushRefresh());
    if (isWaiting) timer.StampTime(freeRefreshTime);
  }

  private FlushCosts(): void {
    const { viewNode: nodes, show_type } = this;
    const data = LoopMineData.Inst();
    const count = data.GetOfferedCount(show_type);
    const costs = [
      {
        count: 1,
        button: nodes.BtnOne,
        icon: nodes.CostOneIcon,
        cost: nodes.CostIOneCost,
        dot: nodes.OneRedPoint,
      },
      {
        count,
        button: nodes.BtnTen,
        icon: nodes.CostTenIcon,
        cost: nodes.CostITenCost,
        dot: nodes.TenRedPoint,
      },
    ];
    for (const { count, button, icon, cost, dot } of costs) {
      const canDraw = data.CanDraw(show_type, count);
      UH.GoldIcon(icon, data.GetTicketId(show_type));
      UH.SetText(cost, data.GetCostText(show_type, count));
      // Only the look changes here; touchable is left alone, unlike for BtnFlush. A click without
      // tickets can thus still reach draw, which tells the player what is missing.
      button.greyed = !canDraw;
      dot.SetNum(canDraw);
    }
    nodes.BtnTen.SetTitle(Format(Language.LoopMine.BtnTitle, count));
    // The pools are the same as before. Setting them again makes the tabs run SetData and work out
    // their ticket dots anew.
    nodes.TagList.SetData([PrizePool.Junior, PrizePool.Senior]);
  }

  private FlushWheel(): void {
    // Flushes keep coming while the wheel turns, for example after a claimed milestone. Without
    // this return they would reset the wheel's cells and could start the same draw a second time.
    if (this.isPlaying) return;
    const { BaseLoopPart, HighLoopPart, Block } = this.viewNode;
    const data = LoopMineData.Inst();
    for (const part of [BaseLoopPart, HighLoopPart]) part.visible = part === this.wheel;
    const isDrawn = data.GetDrawn()?.pool === this.show_type;
    this.wheel.SetData(data.GetPrizes(this.show_type));
    if (isDrawn && !data.GetJumpPlay()) {
      // Both marks are set before PlayData starts, so that showResult finds them set and has the
      // last word even if the callback comes at once.
      this.isPlaying = true;
      Block.visible = true;
      this.wheel.PlayData(data.GetPlayList(), () => this.showResult());
    } else if (isDrawn) this.showResult();
  }

  /**
   * Ends a draw, whether it was played or skipped. The reward is read before ClearLoopMark, so the
   * result window does not depend on what clearing leaves behind. The wheel gets its prizes again
   * because flushes during the animation passed it over.
   */
  private showResult(): void {
    const { show_type } = this;
    const data = LoopMineData.Inst();
    const { reward = [] } = data.GetDrawn() ?? {};
    this.isPlaying = false;
    this.viewNode.Block.visible = false;
    this.wheel.SetData(data.GetPrizes(show_type));
    data.ClearLoopMark();
    ViewManager.Inst().OpenView(LoopMineResult, { show_type, reward });
  }

  private draw(count: number): void {
    // The answer is false only when tickets are lacking, and then the ticket's details are opened.
    // A pending draw or a pool without draws left answers true, so neither sends the player
    // looking for tickets.
    if (!drawPrizes(this.show_type, count)) {
      this.showItem({ item_id: LoopMineData.Inst().GetTicketId(this.show_type), num: 1 });
    }
  }

  private showItem(item: { item_id: number; num: number }): void {
    Item.OnItemInfo(Item.Create(item));
  }

  private OnClickFlush(): void {
    const { show_type } = this;
    const data = LoopMineData.Inst();
    // A refresh would replace the prizes that a pending draw is about to land on, so it has to
    // wait until the mark is cleared.
    if (data.IsLoopMark()) return;
    // The key is the one drawPrizes uses for this pool, so refreshing and drawing share one entry,
    // while the other pool has its own.
    askChange(
      `wheel ${show_type}`,
      data.flush_info,
      () => data.itemsOf(show_type),
      () => LoopMineCtrl.Inst().SendCSDuoBaoReq(DUO_BAO_REQ_TYPE.REFRESH, show_type),
    );
  }

  /**
   * A click does one of three things: it says that the reward is already claimed, shows the item
   * of a milestone not yet reached, or fetches the reward. The pool is copied first, so isClaimed
   * keeps looking at the pool that was clicked even if the tab changes before the answer. Level 3
   * of Junior asks under the key "wheel luck 0 3".
   */
  private OnClickMilestone({ level, item, got_flag, is_reached }: LuckMilestone): void {
    const { show_type } = this;
    const data = LoopMineData.Inst();
    const isClaimed = () =>
      data.GetLuckProgress(show_type).some((one) => one.level === level && one.got_flag);
    if (got_flag) PublicPopupCtrl.Inst().Center(Language.LoopMine.RewardGot);
    else if (!is_reached) this.showItem(item);
    else {
      askOnce(`wheel luck ${show_type} ${level}`, data.flush_info, isClaimed, () =>
        LoopMineCtrl.Inst().SendCSDuoBaoReq(DUO_BAO_REQ_TYPE.FETCH, show_type, level),
      );
    }
  }

  /** The answer is there for the next time. */
  private OnClickRecord(): void {
    LoopMineCtrl.Inst().SendCSDuoBaoReq(DUO_BAO_REQ_TYPE.RECORD_INFO, this.show_type);
    ViewManager.Inst().OpenView(LoopMineRecordView, {
      record_list: LoopMineData.Inst().GetRecordList(this.show_type),
      title: Language.LoopMine.RecordTitle,
    });
  }

  /**
   * Resets the flag because closing can cut an animation short before showResult does it. The draw
   * mark is not cleared here, so a draw that was cut off can still be held by the data, and
   * InitData then opens on its pool.
   */
  override CloseCallBack(): void {
    this.isPlaying = false;
    GuideCtrl.Inst().ForceStop();
  }
}
