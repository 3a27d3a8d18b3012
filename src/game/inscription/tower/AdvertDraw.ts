/** What the advert for inscriptions pays for: both draws share it. */
export enum AdvertDraw {
  Box = 0,
  Turntable = 1,
}
