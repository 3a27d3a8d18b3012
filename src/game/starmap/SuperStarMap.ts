/*
 * Supplies the variant of the old talent map whose points already exist as named children of the
 * form, and answers a tap on one of them. The base form's click handler calls raise with the level
 * from the point's data, and raise ends in a centred message or in the dialog for that point; it
 * sends nothing itself.
 */
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { ViewManager } from '#ui/ViewManager';
import { StarMapPointUpView } from './StarMapPointUpView';
import type { SuperPointStar } from './SuperPointStar';
import { SuperStarForm } from './SuperStarForm';
import { SuperStarMapPointPos } from './SuperStarMapConfig';
import { highestStarLevel } from './starPoints';
import { GetSuperStarPointCanOper, GetSuperStarPointUpParam } from './superStar';

/** A line of the map's own package. */
export class SuperStarLineCell extends BaseItem {
  override viewNode = { ready: child<UIObject>(), acted: child<UIObject>() };

  ShowReady(isReady: boolean): void {
    this.viewNode.ready.visible = isReady;
  }

  ShowActed(isActed: boolean): void {
    this.viewNode.acted.visible = isActed;
  }
}

/** The form whose points are placed in its package. */
export class SuperStarMap extends SuperStarForm {
  protected createNodes(): SuperPointStar[] {
    // The array index must equal the point's number, since the base form passes it to raise and to
    // the level lookups; node_3 therefore has to be point 3.
    return SuperStarMapPointPos.map((_, index) => this.getChild<SuperPointStar>(`node_${index}`)!);
  }

  protected raise(index: number, level: number): void {
    const { LevelMax, LinkError } = Language.StarMap;
    // The level is tested first, so a finished point reports LevelMax even when its neighbours
    // would refuse it too.
    if (level >= highestStarLevel) PublicPopupCtrl.Inst().Center(LevelMax);
    else if (!GetSuperStarPointCanOper(index)) PublicPopupCtrl.Inst().Center(LinkError);
    else ViewManager.Inst().OpenView(StarMapPointUpView, GetSuperStarPointUpParam(index));
  }
}
