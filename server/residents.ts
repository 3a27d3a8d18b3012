import { Cfg } from '#config/tables/index';
import { PB_Appearance } from '#proto';
import { putOn, rollEquip, slots } from './features/equip';
import { newPet, pets } from './features/pets';
import { role } from './features/role';
import { Player } from './Player';

/** Their role ids lie far above those of accounts. */
const firstId = 0x8000;

/** Residents of this level have a pet at their side. */
const petsFrom = 30;

const residents = [
  { name: '晨曦骑士', level: 58, quality: 6, costume: 8 },
  { name: '风语者', level: 52, quality: 6, costume: 6 },
  { name: '糖果小熊', level: 47, quality: 5, costume: 5 },
  { name: '星河旅人', level: 41, quality: 5, costume: 4 },
  { name: '夜雨声', level: 36, quality: 4, costume: 3 },
  { name: '大橘为重', level: 33, quality: 4, costume: 2 },
  { name: '青柠汽水', level: 28, quality: 4, costume: 1 },
  { name: '北岛南风', level: 24, quality: 3, costume: 0 },
  { name: '麦田守望', level: 20, quality: 3, costume: 0 },
  { name: '小鹿乱撞', level: 16, quality: 3, costume: 0 },
  { name: '云上的猫', level: 11, quality: 2, costume: 0 },
  { name: '新手阿呆', level: 4, quality: 1, costume: 0 },
];

export const isResident = ({ roleId }: Player): boolean => (roleId & 0xffff) >= firstId;

/** Players who are always there, so that a lonely player has somebody to look at and to measure up to. */
export function createResidents(
  serverId: number,
  now: () => number,
  everybody: () => readonly Player[],
): Player[] {
  const titles = Cfg.CfgTitleCfgData!.titile;
  return residents.map(({ name, level, quality, costume }, index) => {
    const roleId = serverId * 0x10000 + firstId + index;
    const player = new Player(`resident-${index}`, serverId, roleId, now, everybody);
    const title = titles[titles.length - 1 - 2 * index]?.for_item_id ?? 0;
    Object.assign(role.of(player), { name, level, title, head: String(index + 1) });
    role.of(player).appearance = dressed(costume, index);
    if (level >= petsFrom) {
      const { petIndex } = newPet(player, { petId: 1 + (index % 3), petLevel: level });
      pets.of(player).fightPetIndex[0] = petIndex;
    }
    for (let slot = 0; slot < slots; slot++) putOn(player, rollEquip(player, quality, slot));
    return player;
  });
}

/** In so many pieces of the costume at a place in the table; who has more of them has a circle and a mount, too. */
export function dressed(costume: number, index: number): PB_Appearance {
  const { clothes } = Cfg.CfgFashion!;
  const part = (type: number) =>
    costume > type
      ? (clothes.filter(({ clothes_type }) => clothes_type === type)[index]?.clothes_id ?? 0)
      : 0;
  const mounts = Cfg.CfgMountData!.mount_jihuo.filter(({ level }) => level === 1);
  return PB_Appearance.create({
    surfaceShield: part(0),
    surfaceBody: part(1),
    surfaceWeapon: part(2),
    surfaceHead: part(3),
    surfaceMount: costume > 4 ? (mounts[index]?.mount_id ?? -1) : -1,
    surfaceAngel: costume > 2 ? index : -1,
  });
}
