import type { TerritoryItemRow, TerritoryOtherRow, TerritoryTable } from '#config/tables/contests';
import { Cfg } from '#config/tables/index';
import type { TerritoryGiftRow } from '#config/tables/offers';
import { DataBase } from '#framework/DataBase';
import { storedText, storeText } from '#framework/helpers/storage';
import { CreateSMD, SMDTriggerNotify, smartdata } from '#framework/smartdata/smartdata';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { isNewPeriod, markPeriodSeen } from '#game/activity/firstLook';
import { Item } from '#game/bag/Item';
import { FishData } from '#game/digging/FishData';
import { RoleData } from '#game/role/RoleData';
import type {
  PB_SCRaTerritoryGift,
  PB_SCTerritoryBotInfo,
  PB_SCTerritoryBotNode,
  PB_SCTerritoryInfo,
  PB_SCTerritoryNeighbourInfo,
  PB_SCTerritoryNeighbourRole,
  PB_SCTerritoryReportInfo,
  PB_SCTerritoryReportNode,
} from '#proto';
import { ViewManager } from '#ui/ViewManager';

/** How many entries of the log were seen on this device. */
const seenLogKey = 'TerritoryRed';
/** When the newest entry was that the role has seen: a full log gets no longer. */
const seenTimeKey = () => `TerritoryRedTime${RoleData.Inst().GetRoleId()}`;
const giftWindow = 'TerritoryGift';

/** Each grows, or is told of, when its kind of state has arrived. */
export class STerritoryFlush {
  @smartdata flush_info = 0;
  @smartdata flush_snatch = 0;
  @smartdata flush_bot = 0;
  @smartdata flush_log = 0;
  @smartdata flush_red = 0;
  @smartdata flush_gift = 0;
}

/** The player's territory, the one that is visited, and what happens on them, as the server last told it. */
export class TerritoryData extends DataBase {
  readonly FlushData = CreateSMD(STerritoryFlush);

  /** Whether the territory on screen is the player's own. */
  show_mine = true;
  my_territory: PB_SCTerritoryInfo | undefined;
  other_territory: PB_SCTerritoryInfo | undefined;
  neighbour_list: PB_SCTerritoryNeighbourRole[] | undefined;
  enemy_list: PB_SCTerritoryNeighbourRole[] | undefined;
  /** When the neighbours were drawn, in seconds of the server. */
  neighbour_time = 0;
  bot_list: PB_SCTerritoryBotNode[] | undefined;
  report_list: PB_SCTerritoryReportNode[] | undefined;
  /** 1 while rewards wait. */
  reward_flag = 0;
  gift_type = 0;
  buy_count = 0;
  end_time = 0;
  private giftEnd: TimerHandle | undefined;

  // ---- what the server tells

  SetTerritoryInfo(message: PB_SCTerritoryInfo): void {
    this.show_mine = message.roleInfo?.roleId === RoleData.Inst().GetRoleId();
    if (this.show_mine) this.my_territory = message;
    else this.other_territory = message;
    this.count('flush_info');
  }

  SetTerritoryNeighbourInfo(message: PB_SCTerritoryNeighbourInfo): void {
    const isSomebody = ({ itemSeq, roleInfo }: PB_SCTerritoryNeighbourRole) =>
      itemSeq.length > 0 || !!roleInfo;
    this.neighbour_time = message.neighbourTime;
    this.neighbour_list = message.neighbourList.filter(isSomebody);
    this.enemy_list = message.enemyList.filter(isSomebody);
    this.count('flush_snatch');
  }

  SetTerritoryBotInfo({ botList }: PB_SCTerritoryBotInfo): void {
    this.bot_list = botList;
    this.count('flush_bot');
  }

  SetTerritoryReportInfo({ reportList }: PB_SCTerritoryReportInfo): void {
    this.report_list = reportList;
    this.count('flush_log');
  }

  SetRewardFlag(flag: number): void {
    this.reward_flag = flag;
    this.CountRed();
  }

  SetGiftInfo({ nowType, buyCount, nextTime }: PB_SCRaTerritoryGift): void {
    this.gift_type = nowType;
    this.buy_count = buyCount;
    this.end_time = nextTime;
    const tell = () => SMDTriggerNotify(this.FlushData, 'flush_gift');
    Timer.Inst().CancelTimer(this.giftEnd);
    this.giftEnd = nextTime > gameClock.server ? Timer.Inst().AddServerTimer(tell, nextTime) : undefined;
    tell();
  }

  /** Something that the red dot counts has changed. */
  CountRed(): void {
    SMDTriggerNotify(this.FlushData, 'flush_red');
  }

  private count(field: keyof STerritoryFlush): void {
    this.FlushData[field]++;
  }

  // ---- lookups

  /** The territory on screen. */
  get shown(): PB_SCTerritoryInfo | undefined {
    return this.show_mine ? this.my_territory : this.other_territory;
  }

  /** The player's bots that have nothing to do. */
  get freeBots(): number {
    const { botNum = 0, botRunNum = 0 } = this.my_territory ?? {};
    return botNum - botRunNum;
  }

  get BuyCount(): number {
    return this.my_territory?.botBuyCount ?? 0;
  }

  /** The price of the next bot when so many are bought; none at the limit. */
  BuyCfg(bought: number): TerritoryTable['buy_monster'][number] | undefined {
    return Cfg.CfgTerritoryData?.buy_monster[bought];
  }

  GetItemCfg(seq: number): TerritoryItemRow | undefined {
    return Cfg.CfgTerritoryData?.item_information[seq - 1];
  }

  /** How fast bots work after so many gathers. */
  GetEfficiency(count: number): TerritoryTable['monster_efficiency'][number] | undefined {
    const rows = Cfg.CfgTerritoryData?.monster_efficiency;
    return rows?.findLast(({ num }) => num <= count) ?? rows?.[0];
  }

  GetOtherCfg(): TerritoryOtherRow | undefined {
    return Cfg.CfgTerritoryData?.other[0];
  }

  getGiftEndTime(): number {
    return this.end_time;
  }

  /** The gift that is on sale now. Its window closes when there is none. */
  GetGiftShow(): TerritoryGiftRow | undefined {
    const level = RoleData.Inst().GetRoleLevel();
    const isOnSale =
      ActivityData.Inst().IsOpen(ACTIVITY_TYPE.TerritoryGift) && gameClock.server < this.end_time;
    const row = isOnSale
      ? Cfg.CfgTerritoryGift?.gift_configure.find(
          ({ seq, limit_convert_count, start_level }) =>
            seq === this.gift_type && this.buy_count < limit_convert_count && level >= start_level,
        )
      : undefined;
    const views = ViewManager.Inst();
    if (row === undefined && views.IsOpen(giftWindow)) views.CloseView(giftWindow);
    return row;
  }

  // ---- red dots

  GetTerrtoryRedPoint(): number {
    return (
      FishData.Inst().GetWabaoRedPoint() ||
      this.GetGiftShowRedPoint() ||
      this.GetBotRedPoint() ||
      this.GetAddLogRedPoint() ||
      this.GetRewardRedPoint()
    );
  }

  /** The player can pay for another bot. */
  GetBotRedPoint(): number {
    const price = this.my_territory && this.BuyCfg(this.BuyCount)?.bug_price;
    return Number(price !== undefined && price <= Item.GetNum(this.GetOtherCfg()?.bug_monster_item ?? 0));
  }

  GetAddLogRedPoint(): number {
    const isLonger = (this.report_list?.length ?? 0) > (Number(storedText(seenLogKey)) || 0);
    const seenTime = storedText(seenTimeKey());
    return Number(isLonger || (seenTime !== null && this.newestReport > Number(seenTime)));
  }

  MarkLogSeen(): void {
    if (this.report_list === undefined) return;
    storeText(seenLogKey, String(this.report_list.length));
    storeText(seenTimeKey(), String(this.newestReport));
  }

  private get newestReport(): number {
    return Math.max(0, ...(this.report_list ?? []).map(({ reportTime }) => reportTime));
  }

  GetRewardRedPoint(): number {
    return this.reward_flag;
  }

  GetGiftShowRedPoint(): number {
    return Number(this.GetGiftShow() !== undefined && isNewPeriod(ACTIVITY_TYPE.TerritoryGift));
  }

  ClearFirstRemind(): void {
    markPeriodSeen(ACTIVITY_TYPE.TerritoryGift, this.FlushData);
  }

  /** The controller asks again after the login. */
  override onSwitch(): void {
    this.show_mine = true;
    this.my_territory = undefined;
    this.other_territory = undefined;
    this.neighbour_list = undefined;
    this.enemy_list = undefined;
    this.neighbour_time = 0;
    this.bot_list = undefined;
    this.report_list = undefined;
    this.reward_flag = 0;
    this.gift_type = 0;
    this.buy_count = 0;
    this.end_time = 0;
    Timer.Inst().CancelTimer(this.giftEnd);
    SMDTriggerNotify(this.FlushData);
  }
}
