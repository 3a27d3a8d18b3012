import type { Feature } from './Feature';
import { activityFeature } from './features/activity';
import { advertsFeature } from './features/adverts';
import { bagFeature } from './features/bag';
import { boxFeature } from './features/box';
import { commandsFeature } from './features/commands';
import { enchantFeature } from './features/enchant';
import { equipFeature } from './features/equip';
import { equipBagFeature } from './features/equipBag';
import { mailFeature } from './features/mail';
import { otherRoleFeature } from './features/otherRole';
import { privilegeFeature } from './features/privilege';
import { rankFeature } from './features/rank';
import { rechargeFeature } from './features/recharge';
import { roleFeature } from './features/role';
import { taskFeature } from './features/task';
import { vipFeature } from './features/vip';

/** What the game servers offer, in the order in which a player who logs in is told of it. */
export const features: readonly Feature[] = [
  roleFeature,
  bagFeature,
  equipFeature,
  equipBagFeature,
  enchantFeature,
  boxFeature,
  advertsFeature,
  rechargeFeature,
  activityFeature,
  taskFeature,
  mailFeature,
  privilegeFeature,
  vipFeature,
  otherRoleFeature,
  rankFeature,
  commandsFeature,
];
