import type { ItemAmount } from '#config/tables/cells';
import type {
  LingShiOtherRow,
  LingShiRateShowRow,
  LingShiRow,
  LingShiSkillRow,
  LingShiStarUpRow,
  LingShiUpRow,
} from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { type FieldBonus, hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import type { PB_ItemData, PB_SCLingShiInfo, PB_SCLingShiNode } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { LingShiConfig, SendType } from './LingShiConfig';

/** Something that a draw has brought. */
export interface DrawReward {
  itemId: number;
  num: number;
  is_lingshi: boolean;
  /** A spirit that the player had already: it turns into its soul. */
  is_get: boolean;
  /** Its place in the draw, from 0. */
  index: number;
}

export class LingShiFlushData {
  /** Grows with every message about spirits; also told when materials change. */
  @smartdata FlushLingShiInfo = 0;
  /** What the last draw has brought; each draw is a new list. */
  @smartdata LingShiDrawRewards: readonly DrawReward[] | undefined;
}

/** Draws until an SSR spirit is certain, for a player who has not drawn yet. */
const drawsToCertainty = 100;

function celebrate(level: number | undefined): void {
  if (level !== undefined) ViewManager.Inst().OpenView('LingShiLevelUpView', level);
}

/** The player's spirits and the places in which three of them are worn. Slots count from 0; the first one's spirit rules the field. */
export class LingShiData extends DataBase {
  readonly FlushData = CreateSMD(LingShiFlushData);
  private readonly infos = new Map<number, PB_SCLingShiNode>();
  private wears: readonly number[] = [];
  private leftTimes: number | undefined;

  SetLingShiInfo({ sendType, lingshiList, wearId, baodi }: PB_SCLingShiInfo): void {
    if (sendType === SendType.init) this.infos.clear();
    for (const info of lingshiList) this.infos.set(info.lingshiId, info);
    const tellsWears = sendType === SendType.init || sendType === SendType.wearing;
    if (tellsWears || (sendType === SendType.take_off && wearId.length > 0)) this.wears = wearId;
    this.leftTimes = baodi;
    this.FlushData.FlushLingShiInfo++;
    const [risen] = lingshiList;
    if (sendType === SendType.level_up) celebrate(risen?.level);
    else if (sendType === SendType.skill_up) celebrate(risen?.skillLevel);
  }

  /** The notice of a draw comes before the new spirits do: one that the player has by now was there already. */
  SetDrawRewards(itemList: readonly PB_ItemData[]): void {
    const met = new Set(this.infos.keys());
    this.FlushData.LingShiDrawRewards = itemList.map(({ itemId, num }, index): DrawReward => {
      const is_lingshi = Item.GetBigType(itemId) === ITEM_BIG_TYPE.LingShi;
      const is_get = is_lingshi && met.has(itemId);
      met.add(itemId);
      return { itemId, num: Number(num), is_lingshi, is_get, index };
    });
  }

  get LingShiOpen(): boolean {
    return hooks.isFunctionOpen(Mod.LingShi.View).isOpen;
  }

  // ---- the player's spirits

  /** By id; a spirit is there exactly when the player has it. */
  get InfoLingShiList(): ReadonlyMap<number, PB_SCLingShiNode> {
    return this.infos;
  }

  get InfoLeftTimes(): number {
    return this.leftTimes ?? drawsToCertainty;
  }

  GetLingShiInfo(id: number): PB_SCLingShiNode | undefined {
    return this.infos.get(id);
  }

  // ---- slots

  /** By slot: a spirit, or 0 for an empty one. */
  get InfoWearId(): readonly number[] {
    return this.wears;
  }

  /** Every slot; -1 for one that the server has not told of. */
  GetLingShiWearList(): number[] {
    return Array.from({ length: LingShiConfig.LING_SHI_WEAR_MAX }, (_, slot) => this.wears[slot] ?? -1);
  }

  /** The slot in which a spirit is worn, -1 for none. */
  GetLingShiWearingIndex(id: number): number {
    return this.wears.indexOf(id);
  }

  GetLingShiIsWearing(id: number): boolean {
    return this.wears.includes(id);
  }

  GetLingShiWearingId(slot: number): number | undefined {
    return this.wears[slot];
  }

  GetLingShiWearId0(): number {
    return this.wears[0] ?? 0;
  }

  /** What the first slot's spirit does for equipment of its field, while spirits are unlocked. */
  GetFieldBonus(): FieldBonus | undefined {
    const info = this.LingShiOpen ? this.infos.get(this.GetLingShiWearId0()) : undefined;
    if (info === undefined) return undefined;
    const spirit = this.GetLingShiInfoById(info.lingshiId);
    const skill = this.GetLingShiSkillInfoByIdLevel(info.lingshiId, info.skillLevel);
    return spirit && skill && { field: spirit.att_field, attrs: skill.wuqi_att };
  }

  // ---- tables

  GetLingShiInfoById(id: number): LingShiRow | undefined {
    return Cfg.CfgLingShiData?.lingshi.find((row) => row.id === id);
  }

  GetLingShiSkillInfoByIdLevel(id: number, skillLevel: number): LingShiSkillRow | undefined {
    return Cfg.CfgLingShiData?.lingshi_skill.find((row) => row.id === id && row.skill_level === skillLevel);
  }

  GetLingShiUpInfoByColorLevel(id: number, level: number): LingShiUpRow | undefined {
    return Cfg.CfgLingShiData?.lingshi_up.find((row) => row.id === id && row.level === level);
  }

  /** The star that a spirit of this level takes next, if it takes one. */
  GetLingShiUpStarInfoByColorLevel(id: number, level: number): LingShiStarUpRow | undefined {
    return Cfg.CfgLingShiData?.lingshi_star_up.find((row) => row.id === id && row.level === level);
  }

  GetLingShiUpStarInfoByColorStar(id: number, star: number): LingShiStarUpRow | undefined {
    return Cfg.CfgLingShiData?.lingshi_star_up.find((row) => row.id === id && row.star === star);
  }

  GetLingShiRateShowList(): readonly LingShiRateShowRow[] {
    return Cfg.CfgLingShiData?.rate_show ?? [];
  }

  private get other(): LingShiOtherRow | undefined {
    return Cfg.CfgLingShiData?.other[0];
  }

  get CfgOtherOneConsume(): ItemAmount | undefined {
    return this.other?.one_consume[0];
  }
  /** The cost of ten draws, and what may be paid in its place. */
  get CfgOtherTenConsume(): readonly ItemAmount[] {
    return this.other?.ten_consume ?? [];
  }
  get CfgOtherMtitle(): string {
    return this.other?.mtitle ?? '';
  }
  /** Stands in for the level material of any spirit. */
  get CfgOtherLvItemId(): number {
    return this.other?.lv_item_id ?? 0;
  }
  /** Stands in for the star material of any spirit. */
  get CfgOtherStarItemId(): number {
    return this.other?.star_item_id ?? 0;
  }

  override onSwitch(): void {
    this.infos.clear();
    this.wears = [];
    this.leftTimes = undefined;
    this.FlushData.LingShiDrawRewards = undefined;
    this.FlushData.FlushLingShiInfo++;
  }
}
