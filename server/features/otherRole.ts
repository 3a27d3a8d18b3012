/*
 * Answers a player's request to look at another role. The role is looked up by its id among
 * everybody, and one reply is put together from what the equipment, gem, star map, pet and
 * attribute features say of it at that moment. Nothing is stored here, so each request shows the
 * present state.
 */
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import {
  PB_AttrPair,
  PB_CSGetOtherRoleInfo,
  PB_EquipData,
  PB_SCGetOtherRoleRet,
  PB_SCOtherPet,
} from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { slots, wornEquip } from './equip';
import { bestDrawing } from './gems';
import { petsInBattle, told } from './pets';
import { role, roleInfo } from './role';
import { attributesOf } from './roleGrowth';
import { starGrade } from './starMap';

enum Refusal {
  NoRole = 213,
}

/** All that players may see of each other. */
function profile(player: Player): PB_SCGetOtherRoleRet {
  // Slots and attributes go out as lists of full length: an empty slot becomes an entry with only
  // its number, a missing attribute becomes 0.
  const worn = wornEquip(player);
  // Of two entries with the same type the later one would win; they aren't added up.
  const attrs = new Map(attributesOf(player).map(({ type, add }) => [type, add]));
  const { appearance } = role.of(player);
  return PB_SCGetOtherRoleRet.create({
    uid: player.roleId,
    roleinfo: roleInfo(player),
    appearance,
    equipList: Array.from(
      { length: slots },
      (_, slot) => worn.get(slot) ?? PB_EquipData.create({ equipType: slot }),
    ),
    roleAttrList: Array.from({ length: BATTLE_ATTR.BATTLE_ATTR_MAX }, (_, attrType) =>
      PB_AttrPair.create({ attrType, attrValue: attrs.get(attrType) ?? 0 }),
    ),
    angelAppearance: appearance.surfaceAngel,
    gemLevel: bestDrawing(player),
    starMapLevel: starGrade(player),
    petList: petsInBattle(player).map((pet) => {
      const { petId, petOrder, petLevel, capability, attrList } = told(player, pet);
      // The place in attrList is the attribute's type.
      const petAttrList = attrList.map((attrValue, attrType) => PB_AttrPair.create({ attrType, attrValue }));
      return PB_SCOtherPet.create({ petId, petOrder, petLevel, petCap: capability, petAttrList });
    }),
  });
}

export const otherRoleFeature: Feature = {
  name: 'otherRole',
  handlers: [
    on(PB_CSGetOtherRoleInfo, (player, { uid }) => {
      const other = player.everybody().find(({ roleId }) => roleId === uid);
      if (other === undefined) player.refuse(Refusal.NoRole);
      else player.send(profile(other));
    }),
  ],
};
