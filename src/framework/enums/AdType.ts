/** The kinds of adverts: the `seq` of their table rows and requests. */
export enum AdType {
  daily = 1,
  box_speed_up = 2,
  fish_speed_up = 3,
  weekend_rechagre = 5,
  canvas_ling = 6,
  today_share_twice = 7,
  knight_card = 8,
  pet_draw = 9,
  level_fun = 10,
  box_fun = 11,
  box_choujiang = 12,
  daily_free_gift = 13,
  inscription_tower_draw = 14,
  territory_refresh = 15,
  lingshi_draw = 16,
}

/** After one of these the advert card may be offered. */
export const CheckSeqAdCard: ReadonlySet<number> = new Set([
  AdType.box_speed_up,
  AdType.fish_speed_up,
  AdType.weekend_rechagre,
]);
