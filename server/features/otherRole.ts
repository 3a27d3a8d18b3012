import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { PB_AttrPair, PB_CSGetOtherRoleInfo, PB_EquipData, PB_SCGetOtherRoleRet } from '#proto';
import { type Feature, on } from '../Feature';
import type { Player } from '../Player';
import { slots, wornEquip } from './equip';
import { role, roleInfo } from './role';
import { attributesOf } from './roleGrowth';

enum Refusal {
  NoRole = 213,
}

/** All that players may see of each other. */
function profile(player: Player): PB_SCGetOtherRoleRet {
  const worn = wornEquip(player);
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
