import type { ClothesRow } from '#config/tables/advance';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { Item } from '#game/main/bag/Item';
import { RoleData } from '#game/role/RoleData';
import { CommGetData, CommGetType } from '#ui/dialogs/CommGetData';
import { GetAppearanceRes, type ResAppearance } from '../battle/bodies/looks';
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

/** The costume pieces and the one that is being shown. */
export class FashionData extends DataBase {
  private fashion_show_data: CommGetData | undefined;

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
    const halo = Cfg.CfgAngelData?.angel_res.find(({ jihuo_item_id }) => jihuo_item_id === itemId);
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
  }
}
