import type { Feature } from './Feature';
import { activityFeature } from './features/activity';
import { advertsFeature } from './features/adverts';
import { bagFeature } from './features/bag';
import { boxFeature } from './features/box';
import { equipFeature } from './features/equip';
import { rechargeFeature } from './features/recharge';
import { roleFeature } from './features/role';

/** What the game servers offer, in the order in which a player who logs in is told of it. */
export const features: readonly Feature[] = [
  roleFeature,
  bagFeature,
  equipFeature,
  boxFeature,
  advertsFeature,
  rechargeFeature,
  activityFeature,
];
