/**
 * Builds the paths of resources by joining strings, so a wrong id shows only when the resource is
 * asked for; `ResManager` loads packages through `UIPackage`.
 */
const actors = (path: string | number): string => `actors/${path}`;

/** Where the resources lie in the bundle. */
export const ResPath = {
  Actors: actors,
  ActorRole: (id: string | number) => actors(`role/${id}`),
  ActorWeapon: (id: string | number) => actors(`weapon/${id}`),
  ActorShiled: (id: string | number) => actors(`shiled/${id}`),
  ActorHelmet: (id: string | number) => actors(`helmet/${id}`),
  // The id names the folder and the file: 12 without a variant gives `actors/armor/12/12_1`.
  ActorBody: (id: string | number, variant = 1) => actors(`armor/${id}/${id}_${variant}`),
  Npc: (id: string | number) => actors(`npc/${id}`),
  Ride: (id: string | number) => actors(`ride/${id}`),
  Fazheng: (id: string | number) => `effect/Uitexiao/${id}`,
  UIEffect: (id: string | number) => `effect/Uitexiao/${id}`,
  JiNengEffect: (id: string | number) => `effect/jineng/${id}`,
  Shizhuang: (id: string | number) => `effect/Shizhuang/${id}`,
  // The name is folder and file at once, so `Bag` gives `ui/Bag/Bag`.
  UIPackage: (name: string) => `ui/${name}/${name}`,
  Box: () => 'box/sp_box10',
  Spine: (id: string | number) => `spine/${id}`,
  /** Remote avatars: the addition makes the address end like a picture's. */
  WxAvatar: (address: string) => `${address}?aaa=aa.jpg`,
  BattleBuff: (id: string | number) => `loader/battle_buff/${id}`,
};
