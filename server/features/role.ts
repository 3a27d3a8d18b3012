import { utf8Bytes } from '#framework/helpers/utf8';
import { PB_Appearance, PB_RoleInfo, PB_SCRoleInfoAck } from '#proto';
import type { Feature } from '../Feature';
import { PlayerState } from '../Player';

/** Who the player is. */
export const role = new PlayerState('role', ({ account, now }) => ({
  name: account,
  level: 1,
  createTime: now(),
  lastLogin: now(),
}));

export const roleFeature: Feature = {
  name: 'role',
  handlers: [],
  onLogin(player) {
    const state = role.of(player);
    state.lastLogin = player.now();
    player.send(
      PB_SCRoleInfoAck.create({
        createTime: state.createTime,
        roleinfo: PB_RoleInfo.create({
          roleId: player.roleId,
          name: utf8Bytes(state.name),
          level: state.level,
        }),
        appearance: PB_Appearance.create(),
      }),
    );
  },
};
