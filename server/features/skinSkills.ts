import { Cfg } from '#config/tables/index';
import type { PB_SCRoleClothData } from '#proto';
import type { Traits } from '../battle/Fighter';

/** What the skills of pet skins do, by the type in their rows. */
enum SkinSkill {
  Rage = 2,
  Care = 27,
  Force = 28,
  Guard = 29,
}

/** What a skin gives to the pet that fights in it. The skills' texts promise how much, between "-" marks. */
export function skinSkills({ itemId, level }: PB_SCRoleClothData): Traits {
  const rows = Cfg.CfgPetClothData!.pet_skill_level.filter(
    ({ id, cloth_skill_level }) => id === itemId && cloth_skill_level === level,
  );
  const share = (skill: SkinSkill) => {
    const text = rows.find(({ skill_type }) => skill_type === skill)?.skill_txt ?? '';
    return Number(/-([\d.]+)%-/.exec(text)?.[1] ?? 0) / 100;
  };
  const { Rage, Care, Force, Guard } = SkinSkill;
  return { rage: share(Rage), care: share(Care), force: share(Force), guard: share(Guard) };
}
