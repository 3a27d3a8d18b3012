/*
 * Draws the battle pass page: a level bar on top, and below it either the list of level rewards or
 * the day's or week's tasks. Every change of the pass info runs FlushList, which redraws the top
 * and then the chosen page through showLevels or showTasks. The cells work out for themselves from
 * WarOrderData what is claimed, locked or done. Claims go out through WarOrderCtrl, and their
 * result becomes visible only with the next info message.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { WarOrderGradeRow, WarOrderTaskRow } from '#config/tables/offers';
import { TimeFormatType } from '#config/time/TimeFormat';
import type { TimeParts } from '#config/time/TimeHelper';
import { COLORS } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { HubPanel } from '#game/activity/hub/HubPanel';
import { Item } from '#game/bag/Item';
import { buyOffer } from '#game/orders/buyOffer';
import { RechargeData } from '#game/orders/RechargeData';
import { claimEffect } from '#game/widgets/claimShow';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { askChange, askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { BoxFundRewardView, FundPreview } from '../fund/BoxFundRewardView';
import { buyLevelView } from './buyLevelView';
import { WarOrder_OP_TYPE, WarOrderTaskKind, WarOrderTrack } from './WarOrder_OP_TYPE';
import { WarOrderCtrl } from './WarOrderCtrl';
import { WarOrderData } from './WarOrderData';

/** Where a task leads that is done on the main screen. */
const mainScreen = 3;

/** Where the button for all rewards stands: beside the offer of the senior pass, or alone. */
const claimAllX = { paired: 400, alone: 240 };

const { TimeStr5, TimeStr7 } = Language.UiTimeMeter;
/** What is left counts as at least one of the smaller unit. */
const untilTomorrow = ({ hour, minute }: TimeParts) => Format(TimeStr7, hour, minute || Number(hour === 0));
/**
 * With 0 days and 0 hours left it shows 1 hour; with 2 days and 0 hours the hour stays 0, since
 * the days already say enough.
 */
const untilMonday = ({ day, hour }: TimeParts) => Format(TimeStr5, day, hour || Number(day === 0));

/**
 * Carries the row and the track beside the item because claiming is recorded for a level and
 * track, not for a single item.
 */
interface Reward {
  item: ItemAmount;
  row: WarOrderGradeRow;
  track: WarOrderTrack;
}

/** One item of a level; a tap claims the level, or tells of the item when there is nothing to claim. */
class rewardItem extends BaseItem<Reward> {
  override viewNode = {
    Cell: child<ItemCell>(),
    common_yilingqu: child<UIObject>(),
    lock: child<UIObject>(),
    redPoint: child<RedPoint>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    // Hooked up once for the cell, while SetData may run many times; the handler therefore reads
    // the current reward through GetData.
    this.viewNode.Cell.onClick(this.OnClickCell, this);
  }

  override SetData(reward: Reward): void {
    super.SetData(reward);
    const { item, row, track } = reward;
    const { Cell, common_yilingqu, lock, redPoint } = this.viewNode;
    const data = WarOrderData.Inst();
    const isClaimable = data.IsClaimable(row, track);
    const eff = claimEffect(isClaimable);
    // A claimable item has its own click turned off, so that a tap claims instead of opening the
    // item's details.
    Cell.SetData(Item.Create(item, { is_num: true, is_click: !isClaimable, eff }));
    common_yilingqu.visible = data.GetRewardGet(row.seq, track);
    // Only senior rewards are ever locked; missing info counts as a pass not bought.
    lock.visible = track === WarOrderTrack.Senior && !data.WarOrderInfo?.isBuy;
    redPoint.SetNum(isClaimable);
  }

  private OnClickCell(): void {
    const { row, track } = this.GetData();
    const data = WarOrderData.Inst();
    // IsClaimable is asked again at the tap, since the info may have changed after the cell was
    // drawn.
    if (!data.IsClaimable(row, track)) return;
    // The request names the level but no track, and so does the key: items of both tracks on one
    // level share it. The check for completion looks at the tapped track.
    askOnce(
      `battle pass ${row.seq}`,
      data.WarOrderSmartData,
      () => data.GetRewardGet(row.seq, track),
      () => WarOrderCtrl.Inst().SendWarOrderReward(WarOrder_OP_TYPE.FETCH, row.seq),
    );
  }
}

class levelRewardItem extends BaseItem<WarOrderGradeRow> {
  override viewNode = {
    img_zhezhao: child<UIObject>(),
    Cell: child<rewardItem>(),
    lb_level: child<UIText>(),
    itemList: child<UIList>(),
  };

  override SetData(row: WarOrderGradeRow): void {
    super.SetData(row);
    const { img_zhezhao, Cell, lb_level, itemList } = this.viewNode;
    // Covers levels not reached yet: at level 4 the row of level 5 is covered and that of level 4
    // is not.
    img_zhezhao.visible = row.open_grade > WarOrderData.Inst().GetCurLevel();
    UH.SetText(lb_level, row.open_grade);
    // The common track has exactly one item for a level, the senior track a list, hence a single
    // cell beside a list. Both use rewardItem's form of data.
    Cell.SetData({ item: row.ordinary_item, row, track: WarOrderTrack.Common });
    itemList.SetData(row.senior_item.map((item) => ({ item, row, track: WarOrderTrack.Senior })));
  }
}

class taskItem extends BaseItem<{ task: WarOrderTaskRow; kind: WarOrderTaskKind }> {
  override viewNode = {
    lb_cur: child<UIText>(),
    lb_exp: child<UIText>(),
    lb_dis: child<UIText>(),
    btn_goto: child<UIButton>(),
    img_ywc: child<UIObject>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.btn_goto.onClick(this.OnClickGoto, this);
  }

  override SetData(entry: { task: WarOrderTaskRow; kind: WarOrderTaskKind }): void {
    super.SetData(entry);
    const { task, kind } = entry;
    const { lb_cur, lb_exp, lb_dis, btn_goto, img_ywc } = this.viewNode;
    const data = WarOrderData.Inst();
    const isDone = data.GetTaskFalg(task.seq, kind);
    // Counters are kept by task type, not by seq, so tasks of one type share a counter. It is
    // capped for display: 8 done of 5 needed shows (5/5), and a counter not sent yet shows 0.
    const progress = Math.min(data.GetTaskReceive(kind)[task.type] ?? 0, task.parameter);
    UH.SetText(lb_cur, `(${progress}/${task.parameter})`, isDone ? COLORS.Green3 : COLORS.Red1);
    UH.SetText(lb_exp, `经验+${task.open_exp}`);
    UH.SetText(lb_dis, task.describe);
    btn_goto.visible = !isDone;
    img_ywc.visible = isDone;
  }

  private OnClickGoto(): void {
    const { open_panel } = this.GetData().task;
    // The main screen is not opened by key, so its number is handled apart; any other number is
    // taken as a view's key.
    if (open_panel === mainScreen) ViewManager.Inst().ShowMain();
    else ViewManager.Inst().OpenViewByKey(open_panel);
  }
}

/**
 * The values are also the positions in radios, so the two orders must stay the same.
 */
enum Page {
  Levels = 0,
  Day = 1,
  Week = 2,
}

/** The hub's page of the battle pass: the rewards of its levels, and the tasks that bring experience. */
class WarOrderView extends HubPanel {
  override viewNode = {
    timer: child<TimeMeter>(),
    lb_level: child<UIText>(),
    orderBar: child<UIProgressBar>(),
    btn_gmdj: child<UIButton>(),
    btn_jlyl: child<UIButton>(),
    typeRadio1: child<UIButton>(),
    typeRadio2: child<UIButton>(),
    typeRadio3: child<UIButton>(),
    levelRewardGP: child<UIObject>(),
    levelList: child<UIList>(),
    BtnGet: child<UIButton>(),
    BtnInvite: child<UIButton>(),
    taskGP: child<UIObject>(),
    timer2: child<TimeMeter>(),
    taskList: child<UIList>(),
    gp_ymj: child<UIObject>(),
  };
  /**
   * Lives in the panel and not in the data, so a refresh by a message stays on the page the player
   * chose.
   */
  private select_index = Page.Levels;
  /** The first level to claim, to which the list was brought; null asks to bring it there again. */
  private claimable: WarOrderGradeRow | undefined | null = null;

  protected override InitPanel(): void {
    const { btn_gmdj, btn_jlyl, BtnGet, BtnInvite, levelList, taskList } = this.viewNode;
    levelList.setVirtual();
    taskList.setVirtual();
    for (const [page, radio] of this.radios.entries()) radio.onClick(() => this.choose(page));
    btn_gmdj.onClick(() => ViewManager.Inst().OpenView(buyLevelView));
    btn_jlyl.onClick(() => ViewManager.Inst().OpenView(BoxFundRewardView, { type: FundPreview.WarOrder }));
    BtnGet.onClick(this.claimAll, this);
    const price = Cfg.CfgWarOrderData?.other[0]?.buy_senior ?? 0;
    // Puts the price before the title the button already has. Running this twice on one button
    // would show the price twice.
    BtnInvite.title = RechargeData.UnitStrByGold(price) + BtnInvite.title;
    BtnInvite.onClick(() => buyOffer(ACTIVITY_TYPE.WarOrder, price, ''));
    this.AddSmartDataCare(WarOrderData.Inst().WarOrderSmartData, () => this.FlushList());
    this.choose(Page.Levels);
  }

  private claimAll(): void {
    const data = WarOrderData.Inst();
    // Builds a new array from the current info at each call and covers both tracks, as a claim of
    // everything may change either one.
    const flags = () => [data.WarOrderInfo?.commonFetchFalg, data.WarOrderInfo?.seniorFetchFalg];
    const fetch = () => WarOrderCtrl.Inst().SendWarOrderReward(WarOrder_OP_TYPE.FETCH_ALL);
    askChange('battle pass', data.WarOrderSmartData, flags, fetch);
  }

  private get radios(): UIButton[] {
    const { typeRadio1, typeRadio2, typeRadio3 } = this.viewNode;
    return [typeRadio1, typeRadio2, typeRadio3];
  }

  private choose(page: Page): void {
    this.select_index = page;
    // Null differs from undefined, which stands for nothing to claim. Resetting to null thus makes
    // showLevels scroll even when there is no claimable level.
    this.claimable = null;
    for (const [index, radio] of this.radios.entries()) radio.selected = index === page;
    this.FlushList();
  }

  private FlushList(): void {
    const { timer, lb_level, orderBar, btn_gmdj, gp_ymj, levelRewardGP, taskGP } = this.viewNode;
    const data = WarOrderData.Inst();
    const info = data.WarOrderInfo;
    // Without info there is nothing to draw, and the nodes stay as they are until the first
    // message runs this again.
    if (info === undefined) return;
    const isMax = info.level >= data.maxLevel;
    const isLevels = this.select_index === Page.Levels;
    UH.SetText(lb_level, info.level);
    btn_gmdj.visible = !isMax;
    gp_ymj.visible = isMax;
    // The bar needs a next level: at level 4 it takes the experience of the row for level 5, so 30
    // of 100 reads 30/100. At the highest level it is left untouched.
    if (!isMax) {
      orderBar.max = data.GetCurData()?.open_exp ?? 0;
      orderBar.value = info.exp;
      orderBar.title = `${info.exp}/${orderBar.max}`;
    }
    const roundEnd = data.GetNextMonTime();
    // In the last round GetNextMonTime answers that round's own start, which has passed by then,
    // so the timer hides instead of counting to a wrong moment. The same holds for 0 from an empty
    // table.
    timer.visible = roundEnd > gameClock.server;
    if (timer.visible) timer.StampTime(roundEnd, TimeFormatType.TYPE_TIME_4);
    levelRewardGP.visible = isLevels;
    taskGP.visible = !isLevels;
    if (isLevels) this.showLevels();
    else this.showTasks(this.select_index === Page.Day ? WarOrderTaskKind.Day : WarOrderTaskKind.Week);
  }

  private showLevels(): void {
    const { levelList, BtnInvite, BtnGet } = this.viewNode;
    const data = WarOrderData.Inst();
    // The rows are set before scrolling, because the target position refers to the new list.
    levelList.SetData(data.GetLevelRewradList());
    const { firstClaimable } = data;
    // Rows come straight from the config table, so comparing objects tells whether the first
    // claimable level moved. The list then goes to that level, or to the current one if nothing is
    // left. The bound keeps the index inside the list: level 50 of 50 becomes 49.
    if (firstClaimable !== this.claimable)
      levelList.scrollToView(Math.min(data.GetLevelListIndex(), data.maxLevel - 1), true, true);
    // Remembered so that a message which leaves the first claimable level as it was does not pull
    // the list away from where the player scrolled.
    this.claimable = firstClaimable;
    BtnInvite.visible = !data.WarOrderInfo?.isBuy;
    // Depends on the line before: once the senior pass is bought its offer disappears, and this
    // button moves from 400 to 240.
    BtnGet.x = BtnInvite.visible ? claimAllX.paired : claimAllX.alone;
  }

  private showTasks(kind: WarOrderTaskKind): void {
    const { timer2, taskList } = this.viewNode;
    // Each task travels with its kind, because a seq alone does not tell whether the day's or the
    // week's flags and counters apply.
    taskList.SetData(
      WarOrderData.Inst()
        .GetTaskListByType(kind)
        .map((task) => ({ task, kind })),
    );
    const time = TimeCtrl.Inst();
    const isDay = kind === WarOrderTaskKind.Day;
    timer2.SetShowCallBack(isDay ? untilTomorrow : untilMonday);
    // Given as a function, so the end time is worked out when the meter asks for it and not fixed
    // here.
    timer2.StampTime(() => (isDay ? time.tomorrowStarTime : time.GetNextWeekMonTime()));
  }
}

/** For the hubs that show the page. */
export const warOrderComponents: ExtendCfg[] = [
  { PkgName: 'WarOrder', ResName: 'WarOrderView', ExtendsClass: WarOrderView },
  { PkgName: 'WarOrder', ResName: 'levelRewardItem', ExtendsClass: levelRewardItem },
  { PkgName: 'WarOrder', ResName: 'rewardItem', ExtendsClass: rewardItem },
  { PkgName: 'WarOrder', ResName: 'taskItem', ExtendsClass: taskItem },
];
