import type { Feature } from './Feature';
import { bagFeature } from './features/bag';
import { roleFeature } from './features/role';

/** What the game servers offer, in the order in which a player who logs in is told of it. */
export const features: readonly Feature[] = [roleFeature, bagFeature];
