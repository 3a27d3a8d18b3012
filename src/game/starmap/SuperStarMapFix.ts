/*
 * Builds the talent map's points at run time from the table of places and opens the extended
 * dialog when one is tapped. The points must be made while the base form constructs itself,
 * because it attaches the tap handlers right afterwards. The first point is also offered to the
 * guide, and that link lasts until the form is destroyed.
 */
import { Language } from '#config/Language';
import { hooks } from '#framework/hooks';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { isHeldByCore } from '#game/cores/isHeldByCore';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { UIPackage } from '#platform/ui/UIPackage';
import { ViewManager } from '#ui/ViewManager';
import { ExStarMapPointUp } from './ExStarMapPointUp';
import type { SuperPointStar } from './SuperPointStar';
import { node_offset, SuperStarForm } from './SuperStarForm';
import { SuperStarMapPointPos } from './SuperStarMapConfig';
import { highestStarLevel } from './starPoints';
import { GetStarMapSuperStar, GetSuperStarPointUpParam } from './superStar';

const firstPointAnchor = 'SuperStarMapNode0';

/** The form that makes its points from the table of places. */
export class SuperStarMapFix extends SuperStarForm {
  protected createNodes(): SuperPointStar[] {
    const points = SuperStarMapPointPos.map(({ x, y }, index) => {
      const point = this.addChild(UIPackage.create('StarMapSuper/N_Star', this.bindings) as SuperPointStar);
      // A larger point grows around its middle.
      const scale = Math.max(1, GetStarMapSuperStar(index, 1)?.icon_size ?? 1);
      // The lines end at place plus node_offset, so the middle must stay there at any scale. With
      // icon_size 1.5 the shift is 50 * 0.5 = 25: a point placed at x 200 moves to 175, and its
      // middle, now 75 from the corner, is still at 250.
      const shift = node_offset * (scale - 1);
      point.name = `node_${index}`;
      point.setScale(scale);
      point.setPosition(x - shift, y - shift);
      return point;
    });
    // onDestroy clears this same name with null, so that the guide keeps no hold on a destroyed
    // point.
    hooks.guideAnchor(firstPointAnchor, points[0]!);
    return points;
  }

  protected raise(index: number, level: number): void {
    if (level >= highestStarLevel) PublicPopupCtrl.Inst().Center(Language.StarMap.LevelMax);
    else if (!isHeldByCore(CoreCrisisType.StarMap, level + 1)) {
      AudioManager.Inst()?.Play(AudioTag.TongYongClick);
      ViewManager.Inst().OpenView(ExStarMapPointUp, GetSuperStarPointUpParam(index));
    }
  }

  override onDestroy(): void {
    super.onDestroy();
    hooks.guideAnchor(firstPointAnchor, null);
    GuideCtrl.Inst().ForceStop();
  }
}
