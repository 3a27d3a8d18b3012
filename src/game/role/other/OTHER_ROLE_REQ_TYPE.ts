import { RANK_TYPE } from '#framework/enums/RANK_TYPE';

/** Where the player met the other one. */
export enum OTHER_ROLE_REQ_TYPE {
  ARENA = 1,
  TRIAL = 2,
  Escort = 3,
  CrossArena = 4,
}

/** The rankings whose rows tell about their players. */
export const RANK_TO_OTHER: Readonly<Partial<Record<RANK_TYPE, OTHER_ROLE_REQ_TYPE>>> = {
  [RANK_TYPE.Arena]: OTHER_ROLE_REQ_TYPE.ARENA,
  [RANK_TYPE.TRIAL]: OTHER_ROLE_REQ_TYPE.TRIAL,
  [RANK_TYPE.CrossArena]: OTHER_ROLE_REQ_TYPE.CrossArena,
};
