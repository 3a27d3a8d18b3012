import type { LingShiSkillRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';

/** A spirit that takes part in a fight, known by its owner's position and its skill. */
export class SceneObjShiVo {
  readonly dir: SpineObjDirX;
  /** The spirit's own row of the skill: its picture, name and battle cry. */
  readonly cfg: LingShiSkillRow | undefined;
  /** The energy that a cast needs. */
  readonly cfgSkill: { seq: number; energy: number } | undefined;
  /** Rounds until the skill is ready. */
  cd = 0;

  constructor(
    readonly skillId: number,
    position: number,
    public energy = 0,
  ) {
    this.key = SceneObjShiVo.keyOf(position, skillId);
    this.dir = position === 0 ? SpineObjDirX.LEFT : SpineObjDirX.RIGHT;
    this.cfg = Cfg.CfgLingShiData?.lingshi_skill.find(({ skill_seq }) => skill_seq === skillId);
    this.cfgSkill = Cfg.CfgActiveSkillData?.scroll_skill.find(({ seq }) => seq === this.cfg?.skill_seq);
  }

  readonly key: string;

  static keyOf(position: number, skillId: number): string {
    return `${position}-${skillId}`;
  }
}
