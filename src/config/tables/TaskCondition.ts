/** What a main-quest task asks for; counts run from the moment when the task becomes current. */
export enum TaskCondition {
  OpenBoxes = 1,
  RoleLevel = 2,
  /** `param` worn pieces of at least the quality `param_1`. */
  WearEquipment = 3,
  /** The adventure stage `param` is cleared. */
  AdventureStage = 4,
  BoxLevel = 5,
  SellEquipment = 6,
  Enchant = 7,
  FightArena = 8,
  MountLevel = 9,
  AngelLevel = 10,
  PlaceBlocks = 11,
  ClearChiefs = 12,
  SendShips = 13,
  Dig = 14,
  /** Only the battle pass asks. */
  DrawArtifact = 15,
}
