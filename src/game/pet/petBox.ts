/*
 * Decides whether the pet box is open and whether its free draw gets a red mark, and opens the
 * draw window with prices, a draw request and a prize list. The last two are passed as functions,
 * so prizes follow the role's level at the time of the call.
 */
import { Cfg } from '#config/tables/index';
import type { PetTreasureRow } from '#config/tables/pets';
import { AdType } from '#framework/enums/AdType';
import { Mod } from '#framework/mod/Mod';
import { advertState } from '#game/role/adverts';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { openFeature } from '#game/unlocks/openFeature';
import { PET_OP_TYPE } from './PET_OP_TYPE';
import { PetCtrl } from './PetCtrl';
import { PetData } from './PetData';
import { petOther } from './petConfig';

export const isPetBoxOpen = (): boolean => FunOpen.Inst().GetFunIsOpen(Mod.Pet.PetBox).is_open;

/** 1 while the free box of the day waits. */
export function petBoxRed(): number {
  return Number(advertState(AdType.pet_draw).isReady && isPetBoxOpen() && PetData.Inst().IsHavePet());
}

/** What a box can hold at the role's level. */
function petBoxPrizes(box: number): PetTreasureRow[] {
  const level = RoleData.Inst().GetRoleLevel();
  const rows = Cfg.CfgPetData?.pet_treasure ?? [];
  // Both level bounds are included, so a row for 10 to 20 still fits level 20. The sort works on
  // the array that filter made and leaves the table's own order alone.
  return rows
    .filter(({ type, level_min, level_max }) => type === box && level >= level_min && level <= level_max)
    .filter(({ rate }) => rate > 0)
    .sort((a, b) => a.sort - b.sort);
}

export function openPetBox(): void {
  // Before the tables are loaded both prices are empty lists.
  const { price1 = [], price2 = [] } = petOther() ?? {};
  openFeature('BoxDrawView', {
    ad_type: AdType.pet_draw,
    price: [price1, price2],
    draw_func: (box: number) => PetCtrl.Inst().SendPetReq(PET_OP_TYPE.TREASURE, box),
    rate_func: petBoxPrizes,
  });
}
