/*
 * Announces a ship grade with its picture, badge, name and rewards. The topic is the bare grade
 * number, and show derives everything else from it through the shared grade helpers and the boat
 * data, so whoever opens the view has to pass nothing more.
 */
import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { TopicView } from '#ui/TopicView';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { EscortData } from './EscortData';
import { showBadge, showShip, showShipName } from './shipGrades';

/** The prepared ship has risen to the grade. */
@registView
export class EscortQualityUp extends TopicView<number> {
  protected override viewRegcfg = {
    UIPackName: 'EscortQualityUp,Escort',
    ViewName: 'EscortQualityUp',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Boat: child<UILoader>(),
    NameSp: child<UILoader>(),
    BoatName: child<UIText>(),
    List: child<UIList>(),
  };

  protected show(grade: number): void {
    const { Board, Boat, NameSp, BoatName, List } = this.viewNode;
    Board.SetData(new BoardData(this, Language.Escort.Title2));
    showShipName(BoatName, grade);
    showBadge(NameSp, grade);
    showShip(Boat, grade);
    // These are the rewards under escort_reward, not the intercept_reward that the interception
    // view lists for the same grade. A grade without boat data leaves the list empty.
    List.SetData(Item.DefaultCreateListItem(EscortData.Inst().GetBoatData(grade)?.escort_reward ?? []));
  }
}
