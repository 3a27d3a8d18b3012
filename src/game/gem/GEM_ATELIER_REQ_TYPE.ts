/** What the player can ask of the gem atelier. */
export enum GEM_ATELIER_REQ_TYPE {
  INLAY = 1,
  REMOVE = 2,
  COMPOSE = 3,
  MOVE = 4,
  TRANSFORM = 5,
  LEVEL_UP = 6,
}
