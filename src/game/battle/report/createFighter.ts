/*
 * Builds the fighters of a battle and changes their looks. createFighter turns a position into a
 * place, a facing and a drawing order, and takes the model from the monster or pet tables. The
 * other functions then overwrite parts of the drawer of a fighter that exists already; an id
 * without a table row leaves that part as it was.
 */
import { Cfg } from '#config/tables/index';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import type { TYPE_APPEARANCE } from '#game/role/CommonStruct';
import { GetCFGFashionClothesId, GetCfgMountApp } from '../bodies/looks';
import { role_prefab } from '../bodies/SceneObjSpine';
import { ENUM_BATTLE_CHARACTER, SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import { MonsterData } from '../MonsterData';
import { isLeft } from './BattleEventData';

/** Where fighters stand, by position; those with a higher place in the drawing order stand in front. */
const places = [
  { x: -170, y: -220, order: 2 },
  { x: -280, y: -390, order: 4 },
  { x: -280, y: -60, order: 0 },
  { x: 170, y: -220, order: 3 },
  { x: 280, y: -390, order: 5 },
  { x: 280, y: -60, order: 1 },
];

/** Nothing for a position that the field lacks. Who is not in the tables looks like a role. */
export function createFighter(
  position: number,
  kind: ENUM_BATTLE_CHARACTER,
  id: number,
): SceneObjVoFightSpine | undefined {
  // The table has six places, so position 7, for example, yields no fighter.
  const place = places[position];
  if (place === undefined) return undefined;
  // Roles have no model here, so they take the same fallback as monsters and pets without a row:
  // role_prefab and the kind ROLE.
  const model = modelOf(kind, id);
  const vo = SceneObjVoFightSpine.CreateById(
    id,
    String(model ?? role_prefab),
    model === undefined ? ENUM_BATTLE_CHARACTER.ROLE : kind,
    { x: place.x, y: place.y },
    isLeft(position) ? SpineObjDirX.LEFT : SpineObjDirX.RIGHT,
  );
  // index stays the logical position, which side checks use, while index_show just orders the
  // drawing: position 1 has order 4 and so covers position 0 with order 2.
  vo.index = position;
  vo.index_show = place.order;
  return vo;
}

function modelOf(kind: ENUM_BATTLE_CHARACTER, id: number): number | undefined {
  if (kind === ENUM_BATTLE_CHARACTER.MONSTER) return MonsterData.Inst().CfgMonster(id)?.res_id;
  // Pets are found by row order, not by a search: id 1 is the first row, and id 0 finds none.
  if (kind === ENUM_BATTLE_CHARACTER.PET) return Cfg.CfgPetData?.pet[id - 1]?.pet_res;
  return undefined;
}

/** Puts on the costume pieces that there are. */
export function dress({ drawer }: SceneObjVoFightSpine, clothes: Partial<TYPE_APPEARANCE>): void {
  for (const [field, id] of Object.entries(clothes) as [keyof TYPE_APPEARANCE, number][]) {
    // An id of 0 or less means no piece, and an unknown id finds no row; both keep the field
    // untouched.
    const row = id > 0 ? GetCFGFashionClothesId(id) : undefined;
    if (row !== undefined) drawer.Appearance[field] = row.res_id;
  }
}

export function ride({ drawer }: SceneObjVoFightSpine, mountId: number, angelId: number): void {
  const halo = Cfg.CfgAngelData?.angel_res[angelId];
  // Mount 0 counts as a mount; a negative id means none.
  if (mountId >= 0) drawer.Appearance.surfaceMount = GetCfgMountApp(mountId);
  if (halo !== undefined) drawer.Appearance.surfaceAngel = halo.angle_res_id;
}

export function dressPet({ drawer }: SceneObjVoFightSpine, skinId: number): void {
  const skin = Cfg.CfgPetClothData?.all_pet_cloth.find(({ id }) => id === skinId);
  // Replaces the model name as a string, the form in which createFighter passes it too.
  if (skin !== undefined) drawer.id_arm = String(skin.res_id);
}
