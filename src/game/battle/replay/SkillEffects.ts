import { getOrMake } from '#framework/getOrMake';
import { ResPath } from '#ui/ResPath';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import type { BattleAttackerEventData } from '../report/BattleEventData';
import { BattleBeh } from './BattleBeh';

/** Smaller numbers are icons above a fighter, the others effects on it. */
const firstEffect = 1000;

/** An effect of the skills' folder in the middle of a fighter, perhaps aimed at another one. */
export function playAtCenter(vo: SceneObjVoFightSpine, id: string, target?: SceneObjVoFightSpine): void {
  const { node } = vo;
  node?.playEffect(id, node.center ?? undefined, true, ResPath.JiNengEffect(id), target?.node?.center);
}

/** What passive skills and spirits show on the fighters, and which of it still goes on. */
export class SkillEffects {
  /** By the skill's owner and id. */
  private readonly running = new Map<string, [vo: SceneObjVoFightSpine, effect: string][]>();

  start(event: BattleAttackerEventData): void {
    const { vo, target, skill_effect: row } = event;
    if (row === undefined || vo === undefined) return;
    this.show(event, vo, row.skill_effect_id1);
    if (row.skill_effect_end && target !== undefined) playAtCenter(vo, row.skill_effect_end, target);
    for (const own of event.target_index_my) this.show(event, own, row.skill_effect_id2);
    for (const other of event.target_index) this.show(event, other, row.skill_effect_id3);
  }

  private show({ p1, p2 }: BattleAttackerEventData, vo: SceneObjVoFightSpine, ids: string): void {
    for (const id of String(ids).split(',')) {
      if (Number(id) >= firstEffect) {
        playAtCenter(vo, id);
        getOrMake(this.running, `${p1}-${p2}`, () => []).push([vo, id]);
      } else if (Number(id) > 0) {
        BattleBeh.Inst().data.passive_list[vo.index]?.push(id);
      }
    }
  }

  /** Ends what a skill has started. */
  stop({ p1, p2 }: BattleAttackerEventData): void {
    const key = `${p1}-${p2}`;
    for (const [vo, id] of this.running.get(key) ?? []) vo.node?.stopEffect(id);
    this.running.delete(key);
  }

  clear(): void {
    this.running.clear();
  }
}
