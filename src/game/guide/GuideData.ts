import { Cfg } from '#config/tables/index';
import type { GuideListRow, GuideRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { getOrMake } from '#framework/getOrMake';
import type { Point } from '#platform/scene/Affine';
import { GuideCtrl } from './GuideCtrl';

/** What the tutorial has on the screen: its finger at a point, or its character with a text. */
export type GuideShow = { finger: Point } | { leader: string };

export class GuideData extends DataBase {
  private readonly steps = new Map<number, readonly GuideRow[]>();

  GetGuideCfg(guideId: number): GuideListRow | undefined {
    return Cfg.CfgGuideData?.guide_list.find(({ id }) => id === guideId);
  }

  GetStepCfg(guideId: number): readonly GuideRow[] {
    const rows = Cfg.CfgGuideData?.guide ?? [];
    return getOrMake(this.steps, guideId, () => rows.filter(({ step_id }) => step_id === guideId));
  }

  /** Another role begins at its own beginning. */
  override onSwitch(): void {
    GuideCtrl.Inst().Forget();
  }
}
