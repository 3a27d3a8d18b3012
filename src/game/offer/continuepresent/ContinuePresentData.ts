import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import type { LianChongRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { COLORSTR } from '#framework/enums/COLORS';
import { doneLast } from '#framework/helpers/doneLast';
import { Format } from '#framework/helpers/Format';
import { ColorStr } from '#framework/helpers/richText';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { PB_SCRaLianChongZengLiInfo } from '#proto';
import { FirstChargeData } from '../firstcharge/FirstChargeData';

/** Recharges are counted in tenths of money here, in the table as in the messages. */
const perMoney = 10;

enum TaskType {
  Recharge = 0,
  Invite = 1,
}

export class ContinuePresentInfo {
  /** Rises with every message. */
  @smartdata need_flush = 0;
}

/** A task day with the player's progress. */
export interface PresentDay {
  row: LianChongRow;
  complete: boolean;
  /** Its reward is claimed. */
  done: boolean;
  is_big: boolean;
  /** The big reward, or that of an ordinary day. */
  reward: readonly ItemAmount[];
  task_desc: string;
}

/** How far the next big reward is. */
export interface PresentCount {
  count: string;
  progress: string;
  item: ItemAmount | undefined;
}

const atFirst = () => PB_SCRaLianChongZengLiInfo.create({ level: 1, receiveRewardsFlag: [0, 0, 0, 0] });

/** A run of days, each with a task of recharging or inviting friends; some bring a big reward. */
export class ContinuePresentData extends DataBase {
  readonly ResultData = CreateSMD(ContinuePresentInfo);
  /** Its lists go by the task day. */
  private base_info = atFirst();

  SetContinuePresentInfo(message: PB_SCRaLianChongZengLiInfo): void {
    this.base_info = message;
    this.ResultData.need_flush++;
  }

  /** The days, claimed ones last. */
  GetGiftList(): PresentDay[] {
    const rows = Cfg.CfgLianChongZengLi?.gift_configure ?? [];
    const days = ActivityFuncsData.GetLevelCfg(rows, this.base_info.level).map((row) => this.dayOf(row));
    return doneLast(days, ({ done }) => done);
  }

  private dayOf(row: LianChongRow): PresentDay {
    const { chongzhiTaskProceed, friendTaskProceed, receiveRewardsFlag } = this.base_info;
    const { day, price, inv_friend_num, reward1_item, reward2_item } = row;
    const paid = Number(chongzhiTaskProceed[day] ?? 0);
    const friends = friendTaskProceed[day] ?? 0;
    const is_big = reward1_item.length > 0;
    return {
      row,
      // A target of 0 can't be reached.
      complete: (price > 0 && paid >= price) || (inv_friend_num > 0 && friends >= inv_friend_num),
      done: receiveRewardsFlag[day] === 1,
      is_big,
      reward: is_big ? reward1_item : reward2_item,
      task_desc: this.GetTaskDesc(row, paid, friends),
    };
  }

  private GetTaskDesc({ task_type, price, inv_friend_num }: LianChongRow, paid: number, friends: number) {
    const { TaksShow, TaskAND } = Language.ContinuePresent;
    const part = (text: string | undefined, value: number, target: number) => {
      const colour = value === 0 ? COLORSTR.Red1 : COLORSTR.Red4;
      return `${Format(text ?? '', ColorStr(value, colour))}/${target}`;
    };
    const recharge = part(TaksShow[0], paid / perMoney, price / perMoney);
    const invite = part(TaksShow[1], friends, inv_friend_num);
    if (task_type === TaskType.Recharge) return recharge;
    return task_type === TaskType.Invite ? invite : recharge + TaskAND + invite;
  }

  private isOpenDay({ row }: PresentDay): boolean {
    return this.base_info.receiveRewardsFlag[row.day] === 0;
  }

  GetCountShow(): PresentCount {
    const { curTaskDay, todayTaskFinish } = this.base_info;
    const days = this.GetGiftList();
    const finished = Math.max(0, todayTaskFinish === 1 ? curTaskDay : curTaskDay - 1);
    const next = days.find((day) => day.is_big && this.isOpenDay(day));
    const target = next ?? (finished >= days.length ? days.at(-1) : undefined);
    if (target === undefined) return { count: '', progress: '', item: undefined };
    const { BigCountShow, BigCountPro } = Language.ContinuePresent;
    const left = Math.max(0, target.row.day - finished);
    const yellow = (value: number) => ColorStr(value, COLORSTR.Yellow3);
    const colour = finished >= left ? COLORSTR.Green4 : COLORSTR.Red1;
    return {
      count: Format(BigCountShow, yellow(finished), yellow(left)),
      progress: Format(BigCountPro, ColorStr(finished, colour), target.row.day),
      item: target.reward[0],
    };
  }

  /** What all big days bring together. */
  GetBigList(): ItemAmount[] {
    const sums = new Map<number, number>();
    for (const { is_big, reward } of this.GetGiftList()) {
      if (!is_big) continue;
      for (const { item_id, num } of reward) sums.set(item_id, (sums.get(item_id) ?? 0) + num);
    }
    return [...sums].map(([item_id, num]) => ({ item_id, num }));
  }

  /** Whether the page shows: after the first recharge, until every day is claimed. */
  GetIsOpen(): boolean {
    return FirstChargeData.Inst().IsFirstRecharge() && this.GetGiftList().some((day) => this.isOpenDay(day));
  }

  GetRedNum(): number {
    return Number(this.GetGiftList().some((day) => day.complete && this.isOpenDay(day)));
  }

  override onSwitch(): void {
    this.base_info = atFirst();
    this.ResultData.need_flush++;
  }
}
