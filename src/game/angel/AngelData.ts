import type { AttChangeData } from '#config/helpers/AttrEntry';
import { Language } from '#config/Language';
import type { AngelCfgRow, AngelResRow, AngelResUpRow, AngelUpRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import type { AngelEquipItemRow } from '#config/tables/items';
import { DataBase } from '#framework/DataBase';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { CfgItem } from '#game/bag/CfgItem';
import { Item } from '#game/bag/Item';
import { CommGetData, CommGetType } from '#game/dialogs/CommGetData';
import { CommonGetView } from '#game/dialogs/CommonGetView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PB_AngelAppearanceData, PB_SCAngelInfo, PB_SCAngelOpRet } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { AngelCtrl } from './AngelCtrl';
import { AngelReqType } from './AngelReqType';
import { AngelRetType } from './AngelRetType';
import {
  angelAttrs,
  appearanceAttrs,
  appearanceLevels,
  attrChanges,
  gradeAttrs,
  levelAttrs,
  pieceAttrs,
} from './angelAttrs';

/** The appearance that everybody has. */
export const usualAppearance = 0;
const noAppearance = -1;
const slotCount = 4;

/** What is shown before the first message. */
const nothing = PB_SCAngelInfo.create({ angelEquipId: [0, 0, 0, 0], useAppearance: noAppearance });

export class AngelResultData {
  /** The last full information, changed in place by the results. */
  @smartdata angel_info: PB_SCAngelInfo | undefined;
  /** Grows with every message about the angel. */
  @smartdata is_change = 0;
  /** Grows with everything that the red dots look at. */
  @smartdata is_red_change = 0;
  /** Grows when the angel has gained several levels at once. */
  @smartdata FlushBaoJi = 0;
}

/** A step of the progress inside a shown level. */
export interface AngelPip {
  val: 0 | 1;
  is_effect: boolean;
}

/** The magic circle beneath the role: its level and grade, the holy attire in its slots and its appearances. */
export class AngelData extends DataBase {
  readonly result_info = CreateSMD(AngelResultData);
  /** Levels gained at once that do not count yet: the level panel lets them land one by one. */
  baoji = 0;
  /** What was asked for the usual appearance: a refusal would only come again, and a late answer be paid twice. */
  private readonly asked = new Set<AngelReqType>();

  get Info(): PB_SCAngelInfo {
    return this.result_info.angel_info ?? nothing;
  }

  // ---- messages

  setAngelInfo(info: PB_SCAngelInfo): void {
    this.baoji = 0;
    this.asked.clear();
    this.result_info.angel_info = info;
    this.tellChange();
  }

  setAngelOpRet({ retType, param1, param2 }: PB_SCAngelOpRet): void {
    const { angel_info } = this.result_info;
    if (angel_info === undefined) return;
    if (retType === AngelRetType.LEVEL) this.onLevel(angel_info, param1);
    else if (retType === AngelRetType.GRADE) angel_info.angelGrade = param1;
    else if (retType === AngelRetType.EQUIP_LEVEL) this.onPiece(angel_info, param2, param1);
    else if (retType === AngelRetType.APPEAEANCE_LEVEL) this.onAppearance(angel_info, param1, param2);
    else if (retType === AngelRetType.USED_APPEARANCE) {
      angel_info.useAppearance = param1;
      this.asked.delete(AngelReqType.USE_APPEARANCE);
    }
    this.tellChange();
  }

  private tellChange(): void {
    this.result_info.is_change++;
    this.BagNumChange();
    this.checkResActive();
  }

  BagNumChange(): void {
    this.result_info.is_red_change++;
  }

  private onLevel(info: PB_SCAngelInfo, level: number): void {
    const gained = level - info.angelLevel;
    this.baoji = gained > 1 ? gained : 0;
    if (gained > 1) this.result_info.FlushBaoJi++;
    else info.angelLevel = level;
  }

  /** The next one of the levels gained at once counts now. */
  RaiseLevel(): void {
    const { angelLevel } = this.Info;
    this.setAngelOpRet(PB_SCAngelOpRet.create({ retType: AngelRetType.LEVEL, param1: angelLevel + 1 }));
  }

  /** All levels gained at once count now: nobody looks on as they land. */
  SkipBaoJi(): void {
    for (let left = this.baoji; left > 0; left--) this.RaiseLevel();
  }

  private onPiece(info: PB_SCAngelInfo, slot: number, itemId: number): void {
    if (slot >= slotCount) return;
    if (!this.IsEquip(slot)) AudioManager.Inst()?.Play(AudioTag.JiHuo);
    info.angelEquipId[slot] = itemId;
  }

  private onAppearance(info: PB_SCAngelInfo, id: number, level: number): void {
    const owned = info.appearanceData.find((appearance) => appearance.id === id);
    if (owned !== undefined) {
      owned.level = level;
      return;
    }
    info.appearanceData.push(PB_AngelAppearanceData.create({ id, level }));
    const row = this.GetCfgRes(id);
    if (id === usualAppearance || row === undefined) return;
    const { name, jihuo_att, jihuo_item_id, fazhen_show } = row;
    const color = Item.GetColor(jihuo_item_id);
    const gain = new CommGetData(name, jihuo_att, color, fazhen_show, CommGetType.FazhenIcon);
    ViewManager.Inst().OpenView(CommonGetView, gain);
  }

  /** Wears an appearance; the usual one in place of another takes that off. */
  sendHuanHua(appearance: number): void {
    const { tip2, tip3, HuanHuaTip } = Language.Angel;
    const popups = PublicPopupCtrl.Inst();
    const isWorn = () => this.Info.useAppearance === appearance;
    const done = appearance === usualAppearance ? HuanHuaTip : tip3;
    if (this.GetResLevel(appearance) === 0) popups.Center(tip2);
    else if (!isWorn()) {
      askOnce(
        `wear angel ${appearance}`,
        this.result_info,
        isWorn,
        () => AngelCtrl.Inst().SendAngelReq(AngelReqType.USE_APPEARANCE, appearance),
        (isTrue) => isTrue && popups.Center(done),
      );
    } else if (appearance === usualAppearance) popups.Center(done);
  }

  /** Everybody has and wears the usual appearance from the moment when the angel is unlocked. */
  checkResActive(): void {
    if (this.result_info.angel_info === undefined || !this.isUnlocked) return;
    if (this.GetResLevel(usualAppearance) === 0) this.askUsual(AngelReqType.APPEARANCE_LEVEL_UP);
    if (this.Info.useAppearance === noAppearance) this.askUsual(AngelReqType.USE_APPEARANCE);
  }

  private askUsual(reqType: AngelReqType): void {
    if (this.asked.has(reqType)) return;
    this.asked.add(reqType);
    AngelCtrl.Inst().SendAngelReq(reqType, usualAppearance);
  }

  private get isUnlocked(): boolean {
    return hooks.isFunctionOpen(Mod.Angel.View).isOpen;
  }

  // ---- level and grade

  /** The row of the level that the angel has, or of the next one. */
  private levelRow(ahead = 0): AngelCfgRow | undefined {
    return Cfg.CfgAngelData?.angel_cfg[this.Info.angelLevel - 1 + ahead];
  }

  /** The grade that has to be bought before the level can rise further. */
  GetIsJinJie(): AngelUpRow | undefined {
    const { angelLevel, angelGrade } = this.Info;
    const gate = Cfg.CfgAngelData?.angel_up.find(({ angle_level }) => angle_level === angelLevel);
    return gate?.angle_stage === angelGrade ? undefined : gate;
  }

  /** What the next step takes; nothing at the highest level. */
  GetAngelUpCostData(): CfgItem | undefined {
    const grade = this.GetIsJinJie();
    if (grade !== undefined) return new CfgItem(grade.stage_item_id, grade.stage_item_num);
    const next = this.levelRow(1);
    return next && new CfgItem(next.up_item_id, next.up_item_num);
  }

  IsMaxLevel(): boolean {
    return this.Info.angelLevel === Cfg.CfgAngelData?.angel_cfg.length;
  }

  /** The level as the player knows it: each has ten steps. */
  GetAngelLevel(): number {
    return this.levelRow()?.show_angle_level ?? 1;
  }

  GetAngelNextLevel(): number {
    if (this.result_info.angel_info === undefined) return 1;
    return (this.levelRow(1) ?? this.levelRow())?.show_angle_level ?? 1;
  }

  /** The steps of the shown level; the last one that was reached gets an effect when asked. */
  GetAngelUpPro(withEffect: boolean): AngelPip[] {
    const { angelLevel } = this.Info;
    const shown = this.GetAngelLevel();
    const rows = Cfg.CfgAngelData?.angel_cfg.filter((row) => row.show_angle_level === shown) ?? [];
    return rows.map(({ level }) => ({
      val: angelLevel >= level ? 1 : 0,
      is_effect: withEffect && angelLevel === level,
    }));
  }

  /** 1 before the first message. */
  GetFaZhenLevel(): number {
    return this.result_info.angel_info?.angelLevel ?? 1;
  }

  // ---- attributes

  GetNextLvAttList(): AttChangeData[] {
    const { angelLevel, angelGrade } = this.Info;
    const grade = this.GetIsJinJie();
    const next = this.levelRow(1);
    const current = [...levelAttrs(angelLevel), ...gradeAttrs(angelGrade)];
    if (grade !== undefined) return attrChanges(current, [...levelAttrs(angelLevel), ...grade.stage_att]);
    return attrChanges(current, next && [...next.up_att, ...gradeAttrs(angelGrade)]);
  }

  GetNextEquipAttList(slot: number): AttChangeData[] {
    const next = this.pieceRow(slot)?.up;
    return attrChanges(pieceAttrs(this.Info.angelEquipId[slot] ?? 0), next ? pieceAttrs(next) : undefined);
  }

  GetNextAppearanceAtt(appearance: number): AttChangeData[] {
    const current = appearanceAttrs(appearance, this.GetResLevel(appearance));
    return attrChanges(current, this.GetResNextLvCfg(appearance)?.jihuo_att);
  }

  /** All that the angel gives, with an entry for every attribute. */
  GetAllAttr2(): { attrType: number; attrValue: number }[] {
    const sums = new Map(angelAttrs(this.Info).map(({ type, add }) => [type, add]));
    return Array.from({ length: BATTLE_ATTR.BATTLE_ATTR_MAX - 1 }, (_, index) => {
      return { attrType: index + 1, attrValue: sums.get(index + 1) ?? 0 };
    });
  }

  // ---- appearances

  GetCfgRes(appearance: number): AngelResRow | undefined {
    return Cfg.CfgAngelData?.angel_res[appearance];
  }

  /** The appearance that an item activates. */
  GetAngelResCfgItem(itemId: number): AngelResRow | undefined {
    return Cfg.CfgAngelData?.angel_res.find(({ jihuo_item_id }) => jihuo_item_id === itemId);
  }

  /** The row of an appearance, the usual one for none. */
  GetUseResActiveItemData(appearance = this.Info.useAppearance): AngelResRow | undefined {
    return this.GetCfgRes(Math.max(usualAppearance, appearance));
  }

  GetAngelResCfg(): AngelResRow | undefined {
    return this.GetUseResActiveItemData();
  }

  GetAngelName(): string {
    return this.GetAngelResCfg()?.name ?? '';
  }

  /** The appearances that the player may see. */
  GetResList(): AngelResRow[] {
    return Cfg.CfgAngelData?.angel_res.filter(({ is_show }) => Boolean(is_show)) ?? [];
  }

  /** 0 while it is not owned. */
  GetResLevel(appearance: number): number {
    return this.Info.appearanceData.find(({ id }) => id === appearance)?.level ?? 0;
  }

  GetResNextLvCfg(
    appearance: number,
    level = this.GetResLevel(appearance),
  ): AngelResRow | AngelResUpRow | undefined {
    return level === 0 ? this.GetCfgRes(appearance) : appearanceLevels(appearance)[level];
  }

  /** What the next level takes; one item activates the appearance. */
  GetResUpCost(appearance: number): CfgItem | undefined {
    const next = this.GetResNextLvCfg(appearance);
    if (next === undefined) return undefined;
    return 'up_item_id' in next
      ? new CfgItem(next.up_item_id, next.up_item_num)
      : new CfgItem(next.jihuo_item_id, 1);
  }

  IsResMax(appearance: number): boolean {
    return this.GetResLevel(appearance) >= appearanceLevels(appearance).length;
  }

  // ---- holy attire

  private pieceRow(slot: number): AngelEquipItemRow | undefined {
    return Cfg.CfgEquipAngleData?.[this.Info.angelEquipId[slot] ?? 0];
  }

  GetEquipCellData(slot: number): Item {
    return Item.Create({ item_id: this.Info.angelEquipId[slot] ?? 0 }, { is_click: false });
  }

  IsEquip(slot: number): boolean {
    return Boolean(this.Info.angelEquipId[slot]);
  }

  IsEquipMax(slot: number): boolean {
    return this.pieceRow(slot)?.up === 0;
  }

  /** The two costs of a piece's next step; the second may have no item. */
  GetEquipUpCost(slot: number): CfgItem[] {
    const row = this.pieceRow(slot);
    if (row === undefined) return [];
    return [
      new CfgItem(row.up_item_id_0, row.up_item_num_0),
      new CfgItem(row.up_item_id_1, row.up_item_num_1),
    ];
  }

  /** The levels of all pieces together. */
  GetAllEquipLevel(): number {
    return this.Info.angelEquipId.reduce((sum, _, slot) => sum + (this.pieceRow(slot)?.level ?? 0), 0);
  }

  // ---- costs and red dots

  GetAngelUpRed(): number {
    return Number(isHeld(this.GetAngelUpCostData()));
  }

  GetAngelEquipUpRed(slot: number): number {
    const canRise = this.IsEquip(slot) && !this.IsEquipMax(slot);
    return Number(canRise && this.GetEquipUpCost(slot).every(isHeld));
  }

  GetAngelResUpRed(appearance: number): number {
    return Number(!this.IsResMax(appearance) && isHeld(this.GetResUpCost(appearance)));
  }

  GetAngelUpAllRed(): number {
    if (this.result_info.angel_info === undefined || !this.isUnlocked) return 0;
    const slots = this.Info.angelEquipId.keys();
    return Number(this.GetAngelUpRed() > 0 || [...slots].some((slot) => this.GetAngelEquipUpRed(slot) > 0));
  }

  GetAngelResAllRed(): number {
    if (this.result_info.angel_info === undefined || !this.isUnlocked) return 0;
    return Number(this.GetResList().some((row) => this.GetAngelResUpRed(row.angle_skin_seq) > 0));
  }

  override onSwitch(): void {
    this.baoji = 0;
    this.asked.clear();
    ResetSMD(this.result_info);
  }
}

/** Whether the bag has what a step takes; there is no step without a cost. */
function isHeld(cost: CfgItem | undefined): boolean {
  return cost !== undefined && Item.GetNum(cost.item_id) >= cost.num;
}
