import type { ClothesRow, ClothesUpRow } from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { ItemColor } from '#framework/enums/ItemColor';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { AngelData } from '#game/angel/AngelData';
import { Item } from '#game/bag/Item';
import { CommGetData, CommGetType } from '#game/dialogs/CommGetData';
import { RoleData } from '#game/role/RoleData';
import type { PB_ShiZhuangData } from '#proto';
import {
  GetAppearanceRes,
  GetCFGFashionClothesId,
  GetCFGFashionResId,
  type ResAppearance,
} from '../battle/bodies/looks';
import { FASHION_TYPE } from './FASHION_TYPE';

const parts: Readonly<Record<number, keyof ResAppearance>> = {
  [FASHION_TYPE.HU_DUN]: 'surfaceShield',
  [FASHION_TYPE.KAI_JIA]: 'surfaceBody',
  [FASHION_TYPE.WU_QI]: 'surfaceWeapon',
  [FASHION_TYPE.TOU_KUI]: 'surfaceHead',
};

/** What an activated item changes in the role's looks, and the attributes that come with it. */
export interface Skin {
  looks: Partial<ResAppearance>;
  attr: readonly AttrAmount[];
}

/** Each grows when what it is named after has changed. */
export class SFashionFlush {
  /** All pieces. */
  @smartdata flush_all = 0;
  /** One piece. */
  @smartdata flush_single = 0;
  /** What the bag holds, or whether costumes are unlocked. */
  @smartdata flush_cost = 0;
}

/** The costume pieces: those that the player owns, and what the tables say of them. */
export class FashionData extends DataBase {
  readonly FlushData = CreateSMD(SFashionFlush);
  FashionList: readonly PB_ShiZhuangData[] = [];
  /** Levels of the pieces that the player has seen or worn: one that is missing is new. */
  readonly active_info = new Map<number, number>();
  /** The piece chosen in the costume window, and its place in its suit, which stays for the next suit. */
  select_clothes: ClothesRow | undefined;
  clothes_index = 0;
  /** The piece that the player is activating, for the effect on its cell. */
  click_jihuo = 0;
  private fashion_show_data: CommGetData | undefined;

  readonly GetCFGFashionClothesId = GetCFGFashionClothesId;
  readonly GetCFGFashionResId = GetCFGFashionResId;

  // ---- what the player owns

  setAllInfo(list: readonly PB_ShiZhuangData[]): void {
    this.FashionList = list;
    for (const { id, level } of list) this.active_info.set(id, level);
    this.FlushData.flush_all++;
  }

  /** Answers whether the piece is new. */
  setInfo(piece: PB_ShiZhuangData): boolean {
    const isNew = this.GetClothesInfo(piece.id) === undefined;
    this.FashionList = [...this.FashionList.filter(({ id }) => id !== piece.id), piece];
    this.FlushData.flush_single++;
    return isNew;
  }

  GetClothesInfo(clothesId: number): PB_ShiZhuangData | undefined {
    return this.FashionList.findLast(({ id }) => id === clothesId);
  }

  /** Whether the role wears the piece. */
  GetClothesOnBody(type: FASHION_TYPE, clothesId: number): boolean {
    const part = parts[type];
    return part !== undefined && RoleData.Inst().GetAppearance()[part] === clothesId;
  }

  /** The best quality among the pieces; the usual clothes count as blue. */
  GetMaxQua(): ItemColor {
    const qualities = this.FashionList.map(({ id }) => Item.GetQuality(this.GetFashionItemId(id)));
    return Math.max(ItemColor.Blue, ...qualities);
  }

  ClothesTotalLevel(): number {
    return this.FashionList.reduce((sum, { level }) => sum + level, 0);
  }

  // ---- the tables

  GetClothesData(type: FASHION_TYPE): ClothesRow[] {
    return Cfg.CfgFashion?.clothes.filter(({ clothes_type }) => clothes_type === type) ?? [];
  }

  /** The suits, each with its pieces. */
  GetClothesData2(): ClothesRow[][] {
    const suits: ClothesRow[][] = [];
    for (const row of Cfg.CfgFashion?.clothes ?? []) {
      suits[row.suit_id - 1] ??= [];
      suits[row.suit_id - 1]!.push(row);
    }
    return suits;
  }

  GetClothesLevel(clothesId: number, level: number): ClothesUpRow | undefined {
    return Cfg.CfgFashion?.clothes_up.find((row) => row.clothes_id === clothesId && row.level === level);
  }

  /** What a piece gives at a level, at least the first. */
  GetClothesAttr({ clothes_id, jihuo_att }: ClothesRow, level = 1): readonly AttrAmount[] {
    return level > 1 ? (this.GetClothesLevel(clothes_id, level)?.dangqian_att ?? []) : jihuo_att;
  }

  GetFashionItemId(clothesId: number): number {
    return GetCFGFashionClothesId(clothesId)?.clothes_item ?? 0;
  }

  // ---- red dots

  /** Whether a piece can be activated or raised. */
  GetClothesRedPoint({ clothes_id, clothes_item }: ClothesRow): number {
    const level = this.GetClothesInfo(clothes_id)?.level ?? 0;
    if (level === 0) return Number(Item.GetNum(clothes_item) > 0);
    const next = this.GetClothesLevel(clothes_id, level + 1);
    const material = this.GetClothesLevel(clothes_id, level)?.up_item ?? 0;
    return Number(next !== undefined && Item.GetNum(material) >= next.up_item_num);
  }

  GetRedPointByClothesType(type: FASHION_TYPE): number {
    return Number(this.GetClothesData(type).some((row) => this.GetClothesRedPoint(row) > 0));
  }

  GetActiveRedPoint(): number {
    return Number(Cfg.CfgFashion?.clothes.some((row) => this.GetClothesRedPoint(row) > 0) ?? false);
  }

  GetRedPoint(): number {
    return hooks.isFunctionOpen(Mod.Fashion.View).isOpen ? this.GetActiveRedPoint() : 0;
  }

  // ---- looks

  /** The piece that an item activates. */
  CfgClothesItem(itemId: number): ClothesRow | undefined {
    return Cfg.CfgFashion?.clothes.find(({ clothes_item }) => clothes_item === itemId);
  }

  /** Prepares the showcase of a piece; `call_back` runs when the player has seen it. */
  SetFashionShowData(itemId: number, call_back?: () => void): void {
    const attr = this.CfgClothesItem(itemId)?.jihuo_att ?? [];
    const name = Item.GetName(itemId);
    this.fashion_show_data = new CommGetData(
      name,
      attr,
      Item.GetColor(itemId),
      1,
      CommGetType.Fashion,
      1,
      itemId,
      call_back,
    );
  }

  GetFashionShowData(): CommGetData | undefined {
    return this.fashion_show_data;
  }

  /** What an item changes in the role's looks, if it is a halo, a mount or a costume piece. */
  GetSkin(itemId: number): Skin | undefined {
    const { mount_jihuo = [], mount_res = [] } = Cfg.CfgMountData ?? {};
    const halo = AngelData.Inst().GetAngelResCfgItem(itemId);
    if (halo !== undefined) return { looks: { surfaceAngel: halo.angle_res_id }, attr: halo.jihuo_att };
    const mount = mount_jihuo.find(({ level, up_id }) => level === 1 && up_id === itemId);
    if (mount !== undefined) return { looks: { surfaceMount: mount.mount_res }, attr: mount.up_att };
    const mountSkin = mount_res.find(({ jihuo_item_id }) => jihuo_item_id === itemId);
    if (mountSkin !== undefined)
      return { looks: { surfaceMount: mountSkin.res_id }, attr: mountSkin.jihuo_att };
    const piece = this.CfgClothesItem(itemId);
    return piece && { looks: { [parts[piece.clothes_type]!]: piece.res_id }, attr: piece.jihuo_att };
  }

  /** What the role looks like with the skins of some items. */
  WornWith(...itemIds: number[]): ResAppearance {
    const looks = itemIds.map((itemId) => this.GetSkin(itemId)?.looks);
    return Object.assign(GetAppearanceRes(RoleData.Inst().GetAppearance(), true), ...looks);
  }

  override onSwitch(): void {
    this.fashion_show_data = undefined;
    this.select_clothes = undefined;
    this.clothes_index = 0;
    this.click_jihuo = 0;
    this.active_info.clear();
    this.setAllInfo([]);
  }
}
