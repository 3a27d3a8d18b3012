/** The animations of every character. */
export enum SPINE_ANI_STATE {
  /** Nothing to play once. */
  None = '',
  IDLE = 'idle',
  ATTACK = 'attack',
  RUN = 'run',
  HIT = 'hit',
  /** The body stays on its last frame. */
  DIE = 'die',
}

export enum SPINE_ANI_EVENT_STATE {
  /** Inside "attack": the blow lands. */
  ATTACK = 'e_attack',
}

/** Children of a character's node that others stand on. */
export enum SPINE_ANI_POINT {
  TOP = 'top',
  CENTER = 'center',
}

/** Parts and bones as the puppets name them. */
export enum SPINE_ANI_SLOT {
  /** The node that holds the parts. */
  SKIN = 'skin',
  WEAPON = 'wuQi',
  HEAD = 'tou',
  SHIELD = 'dun',
  Body = 'body',
  rHand = 'rHand',
  /** A part while riding, else a slot, as the right leg always is. */
  zuoTui = 'zuoTui',
  youTui = 'youTui',
  /** A mount's bone that carries the rider. */
  ZUOQI = 'zhujueguadian',
  ROOT = 'root',
  HIP = 'hip',
}

/** What a character wears without a costume. */
export enum SPINE_DEFAUT_SKIN {
  MOUNT = 0,
  HEAD = 1000,
  BODY = 2000,
  SHIELD = 3000,
  WEAPON = 4000,
}

export enum SPINE_OBJ_STATE {
  NORMAL = 0,
  /** Being revived. */
  ALIVE = 1,
}
