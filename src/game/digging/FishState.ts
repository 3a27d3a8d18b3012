import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import type { OrbGatherRow, OrbPictureRow, OrbTaskRow, OrbUpgradeRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { bit } from '#framework/helpers/bit';
import { CreateSMD, SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { Item } from '#game/bag/Item';
import { PRIVILEGE_TYPE } from '#game/offer/privilege/PRIVILEGE_TYPE';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import { RoleData } from '#game/role/RoleData';
import { type StepReward, stepRewards } from '#game/widgets/stepRewards';
import type {
  PB_SCWaBaoBookListInfo,
  PB_SCWaBaoCollectionBookInfo,
  PB_SCWaBaoCollectionListInfo,
  PB_SCWaBaoInfo,
  PB_SCWaBaoIntegrityInfo,
  PB_SCWaBaoMapInfo,
  PB_SCWaBaoSetingInfo,
  PB_SCWaBaoTaskInfo,
  PB_SCWaBaoToolInfo,
  PB_WaBaoCollectionNode,
  PB_WaBaoIntegrityNode,
  PB_WaBaoItemData,
  PB_WaBaoSet,
} from '#proto';
import { FishResultData } from './FishResultData';
import { FishTables } from './FishTables';

/** An order; `index` is its place in the server's list, which names it in requests. */
export interface FishOrder {
  index: number;
  /** The reward is taken. */
  flag: boolean;
  progress: number;
  co: OrbTaskRow;
}

export interface FishAttr {
  attrType: number;
  attrValue: number;
  attrDesc?: string;
}

/** The length of a showcase level's progress bar for each purchase. */
const progressPerPurchase = 96;
/** Attributes of tools count in hundredths of a percent. */
const wholeBonus = 10_000;

/** What the server told about the digging, with what follows from it and the tables. */
export abstract class FishState extends FishTables {
  readonly ResultData = CreateSMD(FishResultData);
  /** The tool that was chosen on the main screen. */
  readonly FishViewInfo = { itemSeq: 0 };

  // ---- what the server tells

  SetWaBaoInfo(message: PB_SCWaBaoInfo): void {
    this.ResultData.WaBaoInfo = message;
  }
  SetWaBaoMapInfo(message: PB_SCWaBaoMapInfo): void {
    this.ResultData.WaBaoMapInfo = message;
  }
  SetWaBaoToolInfo(message: PB_SCWaBaoToolInfo): void {
    this.ResultData.WaBaoToolInfo = message;
  }
  SetWaBaoTaskInfo(message: PB_SCWaBaoTaskInfo): void {
    this.ResultData.WaBaoTaskInfo = message;
  }
  SetWaBaoSetingInfo(message: PB_SCWaBaoSetingInfo): void {
    this.ResultData.WaBaoSetingInfo = message;
  }
  SetWaBaoCollectionBookInfo(message: PB_SCWaBaoCollectionBookInfo): void {
    this.ResultData.WaBaoCollectionBookInfo = message;
  }
  SetWaBaoBookListInfo(message: PB_SCWaBaoBookListInfo): void {
    this.ResultData.WaBaoBookListInfo = message;
  }

  /** The largest finds: all of them after a login, later those that are new. */
  SetWaBaoIntegrityInfo({ isLogin, dataList }: PB_SCWaBaoIntegrityInfo): void {
    const { ResultData } = this;
    if (isLogin === 1) ResultData.WaBaoIntegrityInfo = new Map();
    for (const record of dataList) ResultData.WaBaoIntegrityInfo.set(record.itemId, record);
    ResultData.WaBaoIntegrityFlush++;
  }

  /** The showcase: all of it after a login, later the slots that changed. */
  SetWaBaoCollectionListInfo({ isLogin, dataList }: PB_SCWaBaoCollectionListInfo): void {
    const { ResultData } = this;
    if (isLogin === 1) ResultData.WaBaoCollectionListInfo = new Map();
    const showcase = ResultData.WaBaoCollectionListInfo;
    for (const node of dataList) {
      const row = showcase.get(node.itemType) ?? new Map<number, PB_WaBaoCollectionNode>();
      showcase.set(node.itemType, row.set(node.index, node));
    }
    ResultData.WaBaoCollectionFlush++;
  }

  /** Everything that watches the digging counts anew after the bag has changed. */
  BagNumChange(): void {
    SMDTriggerNotify(this.ResultData, 'WaBaoCollectionBookInfo');
  }

  WaBaoSellEffect(itemId: number): void {
    this.ResultData.WaBaoSellEffect = { itemId };
  }

  /** Has the find fly into a slot; see `WaBaoPlacement`. */
  SetWabaoGetAnim(
    itemData: PB_WaBaoItemData | undefined,
    pos: Readonly<{ x: number; y: number }>,
    cbe: () => void,
    cbs: () => void,
  ): void {
    this.ResultData.WaBaoGetAnim = { itemData, pos, cbe, cbs };
  }

  // ---- what it told

  GetWaBaoInfoTiLiTime(): number {
    return this.ResultData.WaBaoInfo.tiLiItme;
  }
  GetWaBaoInfoCollectionLevel(): number {
    return this.ResultData.WaBaoInfo.collectionLevel;
  }
  GetWaBaoMapInfoCurMap(): number {
    return this.ResultData.WaBaoMapInfo.curMap;
  }
  GetWaBaoMapInfoUnlockedMap(): number {
    return this.ResultData.WaBaoMapInfo.unlockedMap;
  }
  GetWaBaoMapInfoCurMapResource(map = this.GetWaBaoMapInfoCurMap()): number {
    return this.CfgMap(map)?.resources ?? 1;
  }
  GetWaBaoMapInfoMapConditionNum(index: number): number {
    return this.ResultData.WaBaoMapInfo.mapConditionNum[index] ?? 0;
  }
  GetWaBaoCollectionListInfoItem(type: number, index: number): PB_WaBaoCollectionNode | undefined {
    return this.ResultData.WaBaoCollectionListInfo.get(type)?.get(index);
  }
  /** None for what was never dug up. */
  GetWaBaoIntegrityInfoItem(itemId: number): PB_WaBaoIntegrityNode | undefined {
    return this.ResultData.WaBaoIntegrityInfo.get(itemId);
  }
  /** The level of a collectible's picture; 0 until the player has it. */
  GetWaBaoCollectionBookInfoItem(type: number): number {
    return this.ResultData.WaBaoCollectionBookInfo.level[type] ?? 0;
  }
  GetWaBaoCollectionBookActived(map: number, type: number): boolean {
    return bit.hasflag(this.ResultData.WaBaoBookListInfo.activateFlag[map] ?? 0, type);
  }
  /** The settings of automatic digging; none before the server has told them. */
  GetWaBaoSetingInfo(): PB_WaBaoSet | undefined {
    return this.ResultData.WaBaoSetingInfo.boxSet ?? undefined;
  }

  // ---- orders, tools and attributes

  GetWaBaoTaskListShow(): FishOrder[] {
    const { taskList, taskTypeNum, taskFlag } = this.ResultData.WaBaoTaskInfo;
    return taskList.flatMap((seq, index) => {
      const co = this.CfgTask(seq);
      const flag = bit.hasflag(taskFlag, index);
      return co === undefined ? [] : [{ index, flag, progress: taskTypeNum[index] ?? 0, co }];
    });
  }

  GetWaBaoToolsShow(): OrbUpgradeRow[] {
    return this.ResultData.WaBaoToolInfo.toolLevel.flatMap(
      (level, seq) => this.CfgUpgradInfo(seq, level) ?? [],
    );
  }

  GetEquipAttrListShow(): FishAttr[] {
    const { toolGrade } = this.ResultData.WaBaoToolInfo;
    return this.GetWaBaoToolsShow().map(({ item_seq, item_type, item_att_num }) => ({
      attrType: item_type + BATTLE_ATTR.FISH_ATTR_1,
      attrValue: item_att_num + (this.CfgAdvanceInfo(item_seq, toolGrade[item_seq] ?? 0)?.item_att_num ?? 0),
      attrDesc: this.CfgAttTxt(item_type)?.att_txt ?? '',
    }));
  }

  /** What the player gets for a find: the gloves raise its price. */
  GetSellPrice(itemId: number): number {
    const gloves = this.GetEquipAttrListShow().find(({ attrType }) => attrType === BATTLE_ATTR.FISH_ATTR_5);
    return Math.round(Item.GetSfbPrice(itemId) * (1 + (gloves?.attrValue ?? 0) / wholeBonus));
  }

  /** What a tool's attribute is good for. */
  GetArrTipByType(type: number): string | undefined {
    const row = this.CfgAttTxt(type);
    return row && `${Language.Fish.ZhuShi}${row.att_txt}`;
  }

  // ---- handbook

  /** Everything that the picture shows was dug up, or the collectible is the player's. */
  IsPictureComplete(picture: OrbPictureRow): boolean {
    if (picture.orb_map === 0) return this.GetWaBaoCollectionBookInfoItem(picture.handbook_type) > 0;
    return this.PictureItems(picture).every((id) => this.GetWaBaoIntegrityInfoItem(id) !== undefined);
  }

  /** What all complete pictures add, whether they are activated or not. */
  GetCollectAttrListShow(): FishAttr[] {
    const totals = new Map<number, number>();
    const add = (grants: readonly AttrAmount[] = []) => {
      for (const grant of grants) totals.set(grant.type, (totals.get(grant.type) ?? 0) + grant.add);
    };
    for (const picture of Cfg.CfgOrbData?.picture ?? []) {
      if (!this.IsPictureComplete(picture)) continue;
      const { orb_map, handbook_type, jihuo_att } = picture;
      add(jihuo_att);
      const level = this.GetWaBaoCollectionBookInfoItem(handbook_type);
      if (orb_map === 0) add(this.CfgCollectibleHandbookInfo(handbook_type, level)?.up_att);
    }
    return [...totals].map(([attrType, attrValue]) => ({ attrType, attrValue }));
  }

  /** The pictures of a page that the player has. */
  GetWaBaoCollectNums(map: number): number {
    return this.CfgPictureInfo(map).filter(({ handbook_type }) =>
      map > 0
        ? this.GetWaBaoCollectionBookActived(map, handbook_type)
        : this.GetWaBaoCollectionBookInfoItem(handbook_type) !== 0,
    ).length;
  }

  // ---- maps and showcase

  GetMapIsLock(map: number): { is_lock: boolean; can_unlock: boolean } {
    const conditions = this.CfgMapConditions(this.CfgMap(map)?.condition_id ?? 0);
    return {
      is_lock: map > this.GetWaBaoMapInfoUnlockedMap(),
      can_unlock:
        this.IsMapMade(map) &&
        conditions.every(({ param }, index) => this.GetWaBaoMapInfoMapConditionNum(index) >= param),
    };
  }

  /** The first map that waits to be opened; 0 for none. */
  GetMapToUnlock(): number {
    const isWaiting = ({ orb_map }: { orb_map: number }) => {
      const { is_lock, can_unlock } = this.GetMapIsLock(orb_map);
      return is_lock && can_unlock;
    };
    return Cfg.CfgOrbData?.map_cfg.find(isWaiting)?.orb_map ?? 0;
  }

  GetFishBoxUpPro({ up_num }: OrbGatherRow): { max: number; val: number } {
    const { collectionBuyTimes } = this.ResultData.WaBaoInfo;
    return { max: progressPerPurchase * up_num, val: progressPerPurchase * Math.max(0, collectionBuyTimes) };
  }

  GetFishBoxUpReward({ reward }: OrbGatherRow): StepReward[] {
    const { collectionBuyTimes, collectionLevelFetchFlag } = this.ResultData.WaBaoInfo;
    return stepRewards(reward, collectionBuyTimes, collectionLevelFetchFlag);
  }

  /** The best colour in the showcase, at least 1. */
  GetWabaoBoxMaxColor(): number {
    const rows = [...this.ResultData.WaBaoCollectionListInfo.values()];
    const colors = rows.flatMap((row) =>
      [...row.values()].map((node) => Item.GetColor(node.itemData?.itemId ?? 0)),
    );
    return Math.max(1, ...colors);
  }

  /** How often a day an advert shortens the showcase's upgrade. */
  GetAdvertTimes(): number {
    const times = Number(RoleData.Inst().CfgAdTypeSeq(AdType.fish_speed_up)?.ad_param ?? 0);
    return times + PrivilegeData.Inst().ActiveParam(PRIVILEGE_TYPE.FISH_ADVERT_TIMES);
  }
}
