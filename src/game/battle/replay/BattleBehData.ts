import { smartdata } from '#framework/smartdata/smartdata';
import type { BattleEventData } from '../report/BattleEventData';
import type { SceneObjShiVo } from '../report/SceneObjShiVo';

const positions = 6;

/** What the replay shows beside the fighters themselves; the battle window follows it. */
export class BattleBehData {
  /** The round that plays. */
  @smartdata round: number | undefined;
  /** Notices only: `hp_list` has entries. Who shows them empties the list. */
  @smartdata val_hp: undefined;
  /** Notices only: `passive_list` has icons. */
  @smartdata val_passive: undefined;
  /** The passive skill that works now; noticed each time, also when the same one works again. */
  @smartdata val_skill_name = '';
  /** Grows when a report has loaded, or has failed to. */
  @smartdata val_load_end = 0;
  /** The key of the spirit whose energy or waiting time changed last; `shi_list` has all of them. */
  @smartdata val_shi: string | undefined;
  /** The key of the spirit that cast last. */
  @smartdata val_shi_skill = '';
  /** Who shows them empties the list. */
  readonly shi_list: SceneObjShiVo[] = [];
  /** What floats up from the fighters: blows, dodges, healing and heavy strikes, each at its `p1`. */
  readonly hp_list: BattleEventData[] = [];
  /** By position, the numbers of the icons to show above the fighter. */
  readonly passive_list: readonly string[][] = Array.from({ length: positions }, () => []);
}
