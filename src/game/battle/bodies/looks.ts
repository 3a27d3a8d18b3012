import type { ClothesRow } from '#config/tables/advance';
import { Cfg } from '#config/tables/index';
import type { TYPE_APPEARANCE } from '#game/role/CommonStruct';

/** What a character wears, as ids of resources: 0 is the usual part or no mount, -1 no halo. */
export type ResAppearance = { [Field in keyof TYPE_APPEARANCE]-?: number };

/** Mount ids from here on are skins: the rest is the skin's number. */
export const firstMountSkin = 1000;

export function GetCFGFashionClothesId(clothesId: number): ClothesRow | undefined {
  return Cfg.CfgFashion?.clothes.findLast(({ clothes_id }) => clothes_id === clothesId);
}

/** The costume piece that a resource belongs to. */
export function GetCFGFashionResId(resId: number): ClothesRow | undefined {
  return Cfg.CfgFashion?.clothes.findLast(({ res_id }) => res_id === resId);
}

/** The resource of a mount or of a mount's skin; 0 when there is none. */
export function GetCfgMountApp(id: number): number {
  const { mount_res = [], mount_jihuo = [] } = Cfg.CfgMountData ?? {};
  if (id >= firstMountSkin) {
    return mount_res.findLast(({ mount_skin_seq }) => mount_skin_seq === id - firstMountSkin)?.res_id ?? 0;
  }
  return mount_jihuo.findLast(({ mount_id }) => mount_id === id)?.mount_res ?? 0;
}

/** What the ids of costumes, mount and angel that the server sends look like. */
export function GetAppearanceRes(
  appearance: TYPE_APPEARANCE,
  withMount = false,
  withAngel = true,
): ResAppearance {
  const costume = (id = 0) => (id > 0 ? (GetCFGFashionClothesId(id)?.res_id ?? 0) : 0);
  const { surfaceMount = -1, surfaceAngel = -1 } = appearance;
  return {
    surfaceHead: costume(appearance.surfaceHead),
    surfaceBody: costume(appearance.surfaceBody),
    surfaceShield: costume(appearance.surfaceShield),
    surfaceWeapon: costume(appearance.surfaceWeapon),
    surfaceMount: withMount && surfaceMount >= 0 ? GetCfgMountApp(surfaceMount) : 0,
    surfaceAngel: withAngel ? (Cfg.CfgAngelData?.angel_res[surfaceAngel]?.angle_res_id ?? -1) : -1,
  };
}
