/*
 * Keeps the carnival's state as the server last told it and works out lists, red dots and the open
 * state from it on demand. A `Set…` method replaces one part's info and raises that part's counter
 * in `flush_info`; followers then call the `Get…Param` methods, which join the info with the
 * tables. Because parts also end without a message, a timer notifies the same record at the next
 * end. This module and `OpenServerCtrl` import each other, so `Inst()` of the controller may be
 * called only inside methods, not while the modules load.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { BoxGoalRow, NeoServerRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, ResetSMD, SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { currencyOf, PriceType } from '#game/offer/PriceType';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import type {
  PB_SCKaiFuQingDianInfo,
  PB_SCLuckUnpackingInfo,
  PB_SCMarketShopInfo,
  PB_SCNewAreaPreferentialInfo,
  PB_SCSevenDaySignInfo,
} from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { CarnivalTab, OpenServerBase } from './CarnivalTab';
import { type CelebrateParam, celebrateLists, hasEnded, noCelebration } from './celebrateLists';
import { OpenServerCtrl } from './OpenServerCtrl';
import { OpenServerInfo } from './OpenServerInfo';
import { SEVEN_DAY_REQ_TYPE } from './requestTypes';

export interface OpenServerTab {
  index: CarnivalTab;
  name: string;
  icon: string;
  show_red: number;
}

export interface SevenDaysEntry {
  is_done: boolean;
  item: ItemAmount;
  /**
   * The login day that earns the reward; it also names the bit in `receive_flag` and the request.
   */
  days: number;
  seq: number;
  is_can: boolean;
}

export interface BoxGoalEntry extends BoxGoalRow {
  is_get: boolean;
  /**
   * Opened boxes or the box's level, depending on the goal; it may exceed the target.
   */
  cur_num: number;
  is_can: boolean;
}

export interface NeoServerEntry extends NeoServerRow {
  buyed_times: number;
  /** Paid with money. */
  is_direct: boolean;
}

export interface NeoShopEntry {
  /** The good's slot, which a purchase names. */
  seq: number;
  price_type: number;
  /**
   * The price, as an amount of the currency's item.
   */
  buy_param: { item_id: number; need_num: number };
  item: ItemAmount;
  buyed_times: number;
  /**
   * Whether the good can still be bought.
   */
  is_effect: boolean;
  is_offprice: boolean;
  offprice: number;
}

/**
 * Without the window's own key only the parts remain. Their order in `Mod.OpenServer` matters, as
 * `GetOpenServerIsOpen` takes the first that fits.
 */
const { View: _view, ...parts } = Mod.OpenServer;

/** The carnival of a new server's first days, as the server last told it. */
export class OpenServerData extends DataBase {
  /**
   * Holds counters, not data: followers are told that something changed and read the rest from
   * this class.
   */
  readonly flush_info = CreateSMD(OpenServerInfo);
  /**
   * Undefined until the first message, as are the infos of the other parts. The readers turn that
   * into an empty list with a timer of 0.
   */
  box_open_info:
    | { end_timestamp: number; receive_flag: number; open_box_num: number; box_level: number }
    | undefined;
  neo_server_info: { end_timestamp: number; buy_times: readonly number[] } | undefined;
  seven_days_info: { end_timestamp: number; days: number; receive_flag: number } | undefined;
  neo_shop_info:
    | {
        end_timestamp: number;
        next_free_refresh_timestamp: number;
        next_auto_refresh_timestamp: number;
        cur_shop_group: number;
        shop_goods_seq: readonly number[];
        shop_buy_times: readonly number[];
        random_cnts: number;
      }
    | undefined;
  celebrate_info: PB_SCKaiFuQingDianInfo | undefined;
  /** By module key, when the part ends. */
  readonly end_timer = new Map<number, number>();
  private expiry: TimerHandle | undefined;

  override onSwitch(): void {
    this.box_open_info = undefined;
    this.neo_server_info = undefined;
    this.seven_days_info = undefined;
    this.neo_shop_info = undefined;
    this.celebrate_info = undefined;
    this.end_timer.clear();
    // The pending timer belongs to the ends just forgotten and would otherwise still fire for the
    // next server.
    Timer.Inst().CancelTimer(this.expiry);
    ResetSMD(this.flush_info);
  }

  // ---- what the server tells

  private setEnd(part: number, end: number): void {
    // Stored first, because `awaitEnd` chooses its moment from the whole map.
    this.end_timer.set(part, end);
    this.awaitEnd();
  }

  /** Whoever shows the carnival looks again when a part ends. */
  private awaitEnd(): void {
    Timer.Inst().CancelTimer(this.expiry);
    // Ends already past are left out, so the chain of timers stops after the last one.
    const ends = [...this.end_timer.values()].filter((end) => end > gameClock.server);
    if (ends.length === 0) return;
    const tell = () => {
      // Sets up the next end before telling. With ends at 100, 200 and 200 the timer fires at 100
      // and once at 200, then no end is left.
      this.awaitEnd();
      SMDTriggerNotify(this.flush_info);
    };
    // One timer for the earliest end is enough; a new message cancels it and chooses again.
    this.expiry = Timer.Inst().AddServerTimer(tell, Math.min(...ends));
  }

  SetSevenDaysInfo({ endTimestamp, days, receiveFlag }: PB_SCSevenDaySignInfo): void {
    // A new object each time, so code that waits for a change must read the field again and not
    // keep the old object.
    this.seven_days_info = { end_timestamp: endTimestamp, days, receive_flag: receiveFlag };
    this.setEnd(parts.ServerDays, endTimestamp);
    this.ForceFlushSevenDays();
  }

  SetBoxOpenInfo({ endTimestamp, receiveFlag, openBoxNum, boxLevel }: PB_SCLuckUnpackingInfo): void {
    this.box_open_info = {
      end_timestamp: endTimestamp,
      receive_flag: receiveFlag,
      open_box_num: openBoxNum,
      box_level: boxLevel,
    };
    this.setEnd(parts.OpenBox, endTimestamp);
    this.ForceFlushBoxOpen();
  }

  SetNeoServerInfo({ endTimestamp, buyTimes }: PB_SCNewAreaPreferentialInfo): void {
    this.neo_server_info = { end_timestamp: endTimestamp, buy_times: buyTimes };
    this.setEnd(parts.NeoServer, endTimestamp);
    this.ForceFlushNeoServer();
  }

  SetNeoShopInfo(message: PB_SCMarketShopInfo): void {
    // `shop_goods_seq` and `shop_buy_times` run side by side: the same position in both is the
    // same slot.
    this.neo_shop_info = {
      end_timestamp: message.endTimestamp,
      next_free_refresh_timestamp: message.nextFreeRefreshTimestamp,
      next_auto_refresh_timestamp: message.nextAutoRefreshTimestamp,
      cur_shop_group: message.curShopGroup,
      shop_goods_seq: message.shopGoodsSeq,
      shop_buy_times: message.shopBuyTimes,
      random_cnts: message.randomCnts,
    };
    this.setEnd(parts.NeoShop, message.endTimestamp);
    this.ForceFlushNeoShop();
  }

  SetCelebrateInfo(message: PB_SCKaiFuQingDianInfo): void {
    // Kept as received; the lists are worked out when `GetCelebrateParam` is called.
    this.celebrate_info = message;
    this.ForceFlushCelebrate();
  }

  ForceFlushSevenDays(): void {
    // Only the change counts, not the number.
    this.flush_info.sevendays_needflush++;
  }
  ForceFlushBoxOpen(): void {
    this.flush_info.boxopen_needflush++;
  }
  ForceFlushNeoServer(): void {
    this.flush_info.neoserver_needflush++;
  }
  ForceFlushNeoShop(): void {
    this.flush_info.neoshop_needflush++;
  }
  ForceFlushCelebrate(): void {
    this.flush_info.celebrate_needflush++;
  }

  // ---- lists for the panels

  GetSevenParam(): { timer: number; seven_list: SevenDaysEntry[] } {
    const { seven_days_info: info } = this;
    if (info === undefined) return { timer: 0, seven_list: [] };
    const rows = Cfg.CfgSevenDaysData?.reward ?? [];
    const isOver = hasEnded(info.end_timestamp);
    // With 3 days of login and the bits of days 1 and 2 set, day 3 can be taken, days 1 and 2 are
    // done and day 4 has to wait. After the end none can be taken.
    const seven_list = rows.map(({ seq, login_days, reward_item }) => {
      const is_done = bit.hasflag(info.receive_flag, login_days);
      return {
        is_done,
        item: reward_item,
        days: login_days,
        seq,
        is_can: !isOver && !is_done && info.days >= login_days,
      };
    });
    return { timer: info.end_timestamp, seven_list };
  }

  /** Takes the next day's reward, or tells why there is none. */
  TryGetSevenRewards(): void {
    const { seven_list, timer } = this.GetSevenParam();
    // Either the server has told nothing yet or the table isn't there, so there is no reason to
    // give.
    if (seven_list.length === 0) return;
    // The first in the table's order; a click takes one day, even if several are waiting.
    const next = seven_list.find(({ is_can }) => is_can);
    if (next === undefined) {
      const { SevensDaysDaysEndError, SevensDaysDaysError, Over } = Language.OpenServer;
      const none = hasEnded(timer) ? Over : SevensDaysDaysError;
      const isAllDone = seven_list.every(({ is_done }) => is_done);
      // Having taken everything comes before the end: a player who has all rewards is told so even
      // after the carnival is over.
      PublicPopupCtrl.Inst().Center(isAllDone ? SevensDaysDaysEndError : none);
      return;
    }
    // Reads the field at each call, since the answer replaces the object.
    const isTaken = () => bit.hasflag(this.seven_days_info?.receive_flag ?? 0, next.days);
    askOnce('carnival login', this.flush_info, isTaken, () =>
      OpenServerCtrl.Inst().SendCSSevenDaySignReq(SEVEN_DAY_REQ_TYPE.RECEIVE, next.days),
    );
  }

  GetBoxOpenParam(): { timer: number; box_list: BoxGoalEntry[] } {
    const { box_open_info: info } = this;
    if (info === undefined) return { timer: 0, box_list: [] };
    const countsBoxes = 1;
    const isOver = hasEnded(info.end_timestamp);
    const goals = (Cfg.CfgServerBoxOpenData?.reward ?? []).map((row) => {
      const is_get = bit.hasflag(info.receive_flag, row.type);
      // A goal of kind 1 is measured by the boxes opened, any other by the box's level.
      const cur_num = row.type_box_num === countsBoxes ? info.open_box_num : info.box_level;
      return { ...row, is_get, cur_num, is_can: !isOver && !is_get && cur_num >= row.type_num };
    });
    // Claimed goals sink to the end and the rest go by `type`: 1 claimed, 2 and 3 open gives 2, 3,
    // 1. `map` has made a new array, so the table keeps its order.
    goals.sort((a, b) => Number(a.is_get) - Number(b.is_get) || a.type - b.type);
    return { timer: info.end_timestamp, box_list: goals };
  }

  GetNeoServerParam(): { timer: number; server_list: NeoServerEntry[] } {
    const { neo_server_info: info } = this;
    if (info === undefined) return { timer: 0, server_list: [] };
    const level = RoleData.Inst().GetRoleLevel();
    // As 1 or 0, so that two rows can be subtracted in the sort below.
    const isLeft = ({ buy_times, buyed_times }: NeoServerEntry) => Number(buy_times > buyed_times);
    // Both ends of the level band belong to it. Purchases are found by the row's `seq`, with 0
    // where the server names none, and rows that are bought out go last.
    const server_list = (Cfg.CfgNeoServerData?.reward ?? [])
      .filter(({ level_min, level_max }) => level_min <= level && level <= level_max)
      .map((row) => ({
        ...row,
        buyed_times: info.buy_times[row.seq] ?? 0,
        is_direct: row.price_type === PriceType.Money,
      }))
      .sort((a, b) => isLeft(b) - isLeft(a) || a.type - b.type);
    return { timer: info.end_timestamp, server_list };
  }

  /**
   * Works without the server's info and without the table too: the list is then empty and the
   * numbers fall back to the defaults.
   */
  GetNeoShopParam() {
    const { neo_shop_info: info } = this;
    const { shop_configuration = [], item_group = [], other = [] } = Cfg.CfgNeoShopData ?? {};
    const {
      daily_refresh_times = 0,
      manual_price_type = PriceType.Diamond,
      manual_price = 0,
    } = other[0] ?? {};
    const group = info?.cur_shop_group;
    // The group's rows in the configuration give the number of slots to show; the goods are cut to
    // it at the end.
    const slots = shop_configuration.filter((row) => row.item_group === group).length;
    // The slot is the position in the server's list and is kept when a good is dropped. If the
    // second of three goods isn't in the table, the remaining ones still have the slots 0 and 2,
    // which is what a purchase must name.
    const goods = (info?.shop_goods_seq ?? []).flatMap((good, slot): NeoShopEntry[] => {
      // A `seq` is looked up within its group, and of several matching rows the last one counts.
      const row = item_group.findLast(({ group_id, seq }) => group_id === group && seq === good);
      if (row === undefined) return [];
      const { price_type, price, item, discount, limit_convert_count } = row;
      const buyed_times = info?.shop_buy_times[slot] ?? 0;
      return [
        {
          seq: slot,
          price_type,
          buy_param: { item_id: currencyOf(price_type), need_num: price },
          item,
          buyed_times,
          is_effect: buyed_times < limit_convert_count,
          is_offprice: discount < 10,
          offprice: discount,
        },
      ];
    });
    // The refreshes left don't go below 0: of 3 a day with 5 used, 0 remain.
    return {
      timer: info?.end_timestamp ?? 0,
      flush_timer: info?.next_free_refresh_timestamp ?? 0,
      shop_list: goods.slice(0, slots),
      day_flush_max: daily_refresh_times,
      day_flush_show: Math.max(daily_refresh_times - (info?.random_cnts ?? 0), 0),
      flush_need_item_id: currencyOf(manual_price_type),
      flush_need_num: manual_price,
    };
  }

  /** Whether the day's paid refreshes of the market shop are used up. */
  CheckOpenShopDayFlushTimeDone(): boolean {
    // Also true while the table is missing, as the daily number is then 0.
    return this.GetNeoShopParam().day_flush_show === 0;
  }

  /** Nothing before the celebration and after its end. */
  GetCelebrateParam(): CelebrateParam {
    // An `endTime` of 0 counts like no message at all.
    return this.celebrate_info?.endTime ? celebrateLists(this.celebrate_info) : noCelebration;
  }

  // ---- tabs and red dots

  GetOpenServerBase(): OpenServerTab[] {
    // Red dots are worked out at each call, so the tabs have to be fetched again after a change.
    return OpenServerBase.map(({ index, name, icon }) => ({
      index,
      name,
      icon,
      show_red: this.GetOpenServerRed(index),
    }));
  }

  GetOpenServerRed(tab: CarnivalTab): number {
    return Number(this.hasReward(tab));
  }

  private hasReward(tab: CarnivalTab): boolean {
    if (tab === CarnivalTab.SevenDays) return this.GetSevenParam().seven_list.some(({ is_can }) => is_can);
    if (tab === CarnivalTab.BoxOpen) return this.GetBoxOpenParam().box_list.some(({ is_can }) => is_can);
    // The two shops have nothing to claim and so have no red dot.
    if (tab !== CarnivalTab.Celebrate) return false;
    const { reward_list, accReward_list } = this.GetCelebrateParam();
    // A finished task and a reached score count alike.
    return [...reward_list, ...accReward_list].some(({ is_can }) => is_can);
  }

  GetRedNum(): number {
    // A closed carnival shows no dot, whatever its tabs say.
    return Number(this.GetOpenServerIsOpen() && OpenServerBase.some(({ index }) => this.hasReward(index)));
  }

  /** The first part that the player has unlocked decides. */
  GetOpenServerIsOpen(): boolean {
    // Later parts aren't looked at: if the first unlocked one has ended, the carnival is closed
    // even while another still runs. With none unlocked it is closed too.
    const key = Object.values(parts).find((part) => FunOpen.Inst().GetFunIsOpen(part).is_open);
    return key !== undefined && !this.IsOver(key);
  }

  /** A window that is open then goes on showing the part; nothing of it is for sale any more. */
  IsOver(part: number): boolean {
    // A part of which the server has told no end counts as over. The end itself is already over,
    // which fits `awaitEnd`: when its timer fires at that moment, followers find the part ended.
    return (this.end_timer.get(part) ?? 0) <= gameClock.server;
  }
}
