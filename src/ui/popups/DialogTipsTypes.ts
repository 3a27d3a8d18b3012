/** The questions that the player may have answered once for all: keys of the answers. */
export enum DialogTipsTypes {
  Invalid = -1,
  login = 0,
  box_sell = 1,
  guild_create = 2,
  guild_train_reset = 3,
  guild_fight = 4,
  guild_dismiss = 5,
  fashion_active = 6,
  block_compose = 7,
  lingshi_draw = 8,
}
