import type { ClothesRow } from '#config/tables/advance';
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

  /** What the role looks like with the costume piece or the mount skin of an item. */
  WornWith(itemId: number): ResAppearance {
    const appearance = GetAppearanceRes(RoleData.Inst().GetAppearance(), true);
    const mount = mountOfItem(itemId);
    const clothes = this.CfgClothesItem(itemId);
    if (mount !== undefined) appearance.surfaceMount = mount;
    else if (clothes !== undefined) appearance[parts[clothes.clothes_type]!] = clothes.res_id;
    return appearance;
  }

  override onSwitch(): void {
    this.fashion_show_data = undefined;
  }
}

/** The resource of the mount, or of the mount's skin, that an item activates. */
function mountOfItem(itemId: number): number | undefined {
  const { mount_jihuo = [], mount_res = [] } = Cfg.CfgMountData ?? {};
  const mount = mount_jihuo.find(({ level, up_id }) => level === 1 && up_id === itemId);
  return mount?.mount_res ?? mount_res.find(({ jihuo_item_id }) => jihuo_item_id === itemId)?.res_id;
}
