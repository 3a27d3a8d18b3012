import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { COLORSTR } from '#framework/enums/COLORS';
import { QualityColorOLStr } from '#framework/enums/QualityColor';
import { bit } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { ColorStr, escapeMarkup } from '#framework/helpers/richText';
import { utf8Text } from '#framework/helpers/utf8';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import type {
  PB_DuoBaoData,
  PB_DuoBaoItem,
  PB_DuoBaoRecord,
  PB_ItemData,
  PB_SCDuoBaoInfo,
  PB_SCDuoBaoItemInfo,
  PB_SCDuoBaoRecordInfo,
} from '#proto';
import { drawPath } from './drawPath';
import { PrizePool } from './PrizePool';

export class DuoBaoFlushInfo {
  @smartdata needflush = 0;
}

/** A reward for so many luck points. */
export interface LuckMilestone {
  level: number;
  integral: number;
  item: ItemAmount;
  got_flag: boolean;
  is_reached: boolean;
}

export interface Prize {
  item: ItemAmount;
  /** How often it can still be won before the next refresh. */
  last_time: number;
}

/** A draw from its request until its prizes have been shown. */
interface Draw {
  pool: PrizePool;
  count: number;
  /** The pool as it was. */
  before: readonly PB_DuoBaoItem[];
  reward?: readonly PB_ItemData[];
}

const mostDraws = 10;

/** The treasure wheel: two pools of eight prizes, drawn with tickets, and rewards for the luck that draws bring. */
export class LoopMineData extends DataBase {
  readonly flush_info = CreateSMD(DuoBaoFlushInfo);
  /** Draws show their prizes at once. */
  private jump_play = false;
  private duobao_info: readonly PB_DuoBaoData[] = [];
  private readonly duobao_item_info = new Map<PrizePool, readonly PB_DuoBaoItem[]>();
  private readonly duobao_record = new Map<PrizePool, readonly PB_DuoBaoRecord[]>();
  private draw: Draw | undefined;

  // ---- what the server tells

  SetSCDuoBaoInfo({ dataList }: PB_SCDuoBaoInfo): void {
    this.duobao_info = dataList;
    this.flush_info.needflush++;
  }

  SetSCDuoBaoItemInfo({ duobaoType, itemList }: PB_SCDuoBaoItemInfo): void {
    this.duobao_item_info.set(duobaoType, itemList);
    this.flush_info.needflush++;
  }

  SetSCDuoBaoRecordInfo({ duobaoType, recordList }: PB_SCDuoBaoRecordInfo): void {
    this.duobao_record.set(duobaoType, recordList);
    this.flush_info.needflush++;
  }

  MarkItemNotice(reward: readonly PB_ItemData[]): void {
    if (this.draw === undefined) return;
    this.draw.reward = reward;
    this.flush_info.needflush++;
  }

  // ---- a draw

  GetJumpPlay(): boolean {
    return this.jump_play;
  }

  SetJumpPlay(isOn: boolean): void {
    this.jump_play = isOn;
    this.flush_info.needflush++;
  }

  /** Whether a draw has been asked for whose prizes have not been shown yet. */
  IsLoopMark(): boolean {
    return this.draw !== undefined;
  }

  SetLoopMark(pool: PrizePool, count: number): void {
    this.draw = { pool, count, before: this.itemsOf(pool) };
  }

  ClearLoopMark(): void {
    this.draw = undefined;
  }

  /** The draw that is to be shown: its pool has changed and the prizes have come, in either order. */
  GetDrawn(): { pool: PrizePool; reward: readonly PB_ItemData[] } | undefined {
    const { pool, before, reward } = this.draw ?? {};
    if (pool === undefined || reward === undefined || before === this.itemsOf(pool)) return undefined;
    return { pool, reward };
  }

  /** The cell to light in each frame of the draw. */
  GetPlayList(): number[] {
    const { draw } = this;
    if (draw === undefined) return [];
    const won = this.itemsOf(draw.pool).flatMap(({ getNum }, cell) =>
      getNum === draw.before[cell]?.getNum ? [] : [cell],
    );
    return drawPath(won, draw.count === 1);
  }

  // ---- the pools

  itemsOf(pool: PrizePool): readonly PB_DuoBaoItem[] {
    return this.duobao_item_info.get(pool) ?? [];
  }

  GetPrizes(pool: PrizePool): Prize[] {
    return this.itemsOf(pool).flatMap(({ index, getNum }) => {
      const row = Cfg.CfgDuoBaoData?.duobao.find((entry) => entry.index === index);
      return row === undefined ? [] : { item: row.win[0]!, last_time: row.acquire_num - getNum };
    });
  }

  /** How many draws can be made at once. */
  GetDrawCount(pool: PrizePool): number {
    const left = this.GetPrizes(pool).reduce((sum, { last_time }) => sum + last_time, 0);
    return Math.min(mostDraws, left);
  }

  /** What the button for many draws offers; the usual number while the pool is empty. */
  GetOfferedCount(pool: PrizePool): number {
    return this.GetDrawCount(pool) || mostDraws;
  }

  CanDraw(pool: PrizePool, count: number): boolean {
    return this.GetDrawCount(pool) > 0 && this.HasTickets(pool, count);
  }

  GetInfo(pool: PrizePool): PB_DuoBaoData | undefined {
    return this.duobao_info[pool];
  }

  GetLuckProgress(pool: PrizePool): LuckMilestone[] {
    const { fetchFlag = 0, integral: luck = 0 } = this.GetInfo(pool) ?? {};
    const rows = Cfg.CfgDuoBaoData?.jifen_jiangli.filter(({ duobao_type }) => duobao_type === pool) ?? [];
    return rows
      .map(({ level, integral, win }) => ({
        level,
        integral,
        item: win[0]!,
        got_flag: bit.hasflag(fetchFlag, level),
        is_reached: luck >= integral,
      }))
      .sort((one, other) => one.integral - other.integral);
  }

  /** The newest first. */
  GetRecordList(pool: PrizePool): { rec_str: string }[] {
    const records = this.duobao_record.get(pool) ?? [];
    return records
      .map(({ name, itemId }) => {
        const item = ColorStr(
          Item.GetName(itemId),
          QualityColorOLStr[Item.GetColor(itemId)] ?? COLORSTR.White,
        );
        const winner = ColorStr(escapeMarkup(utf8Text(name)), COLORSTR.Blue2);
        return { rec_str: Format(Language.LoopMine.RecordCell, winner, item) };
      })
      .reverse();
  }

  // ---- tickets

  GetTicketId(pool: PrizePool): number {
    const { chuji_id = 0, gaoji_id = 0 } = Cfg.CfgDuoBaoData?.other[0] ?? {};
    return pool === PrizePool.Junior ? chuji_id : gaoji_id;
  }

  HasTickets(pool: PrizePool, count = 1): boolean {
    return BagData.Inst().getItemNum(this.GetTicketId(pool)) >= count;
  }

  /** The tickets that the player has and those that so many draws take. */
  GetCostText(pool: PrizePool, count: number): string {
    const color = this.HasTickets(pool, count) ? COLORSTR.Green3 : COLORSTR.Red5;
    return ColorStr(`${BagData.Inst().getItemNum(this.GetTicketId(pool))}/${count}`, color);
  }

  /** 1 for a ticket of either pool, and for a reward of the junior one. */
  GetRedNum(): number {
    if (!hooks.isFunctionOpen(Mod.LoopMine.View).isOpen || this.duobao_info.length === 0) return 0;
    const hasReward = this.GetLuckProgress(PrizePool.Junior).some(
      ({ is_reached, got_flag }) => is_reached && !got_flag,
    );
    return Number(hasReward || this.HasTickets(PrizePool.Junior) || this.HasTickets(PrizePool.Senior));
  }

  override onSwitch(): void {
    this.duobao_info = [];
    this.duobao_item_info.clear();
    this.duobao_record.clear();
    this.draw = undefined;
    this.flush_info.needflush++;
  }
}
