import { Cfg } from '#config/tables/index';

/** What the hub shows of a feature, and the smart record whose changes show it anew. */
export interface HubSource<T> {
  get(): T;
  record?: object;
}

const source = <T>(get: () => T): HubSource<T> => ({ get });

export interface RealmStand {
  name: string;
  /** Every task of the realm is done: the role may rise. */
  mayRise: boolean;
  isHighest: boolean;
}

export interface SpiritStand {
  /** Without a spirit the id is not above 0. */
  worn: readonly { slot: number; id: number }[];
  dots: number;
}

/** The item that stands for a worn mount or angel, and its quality. */
export interface WornItem {
  icon: number;
  quality: number;
}

/** What the hub shows of features that stand beside it. Each fills in its own answer when its controller starts. */
export const hubSources = {
  vipLevel: source(() => 0),
  realm: source<RealmStand>(() => ({
    name: Cfg.CfgRealm?.realm_promotion[0]?.name ?? '',
    mayRise: false,
    isHighest: false,
  })),
  mount: source<WornItem | undefined>(() => undefined),
  angel: source<WornItem | undefined>(() => undefined),
  /** Who stands in the places of the worn spirits, and their red dots. */
  spirits: source<SpiritStand>(() => ({ worn: [], dots: 0 })),
  pelletDots: source(() => 0),
  /** Ships that have come home. */
  escortDots: source(() => 0),
};
