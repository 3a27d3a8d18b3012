/*
 * Shows up to two monthly cards and redraws both when the card message or the role's level
 * changes. Looking at the page also marks the current period as seen, which ends its red dot.
 */
import { HubPanel } from '#game/activity/hub/HubPanel';
import { RoleData } from '#game/role/RoleData';
import type { PB_RaMonthCardData } from '#proto';
import type { ExtendCfg } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { MonthlyCardCell } from './MonthlyCardCell';
import { MonthlyCardData } from './MonthlyCardData';

/** The welfare hub's page of the monthly cards. */
export class MonthlyCardView extends HubPanel {
  override viewNode = { Value: child<MonthlyCardCell>(), Fish: child<MonthlyCardCell>() };

  protected override InitPanel(): void {
    this.AddSmartDataCare(MonthlyCardData.Inst().ResultData, () => this.Flush(), 'info');
    // The level decides which row an unsold card offers and whether the digging card is locked, so
    // it matters without any new message.
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.Flush(), 'roleLevel');
    this.Flush();
  }

  override OnShow(): void {
    MonthlyCardData.Inst().ClearFirstRemind();
  }

  private Flush(): void {
    const data = MonthlyCardData.Inst();
    const cards = data.ResultData.info?.cardList ?? [];
    const [value, fish] = cards.filter(({ cardType }) => data.GetMonthlyCardInfo(cardType) !== undefined);
    show(this.viewNode.Value, value);
    show(this.viewNode.Fish, fish);
    // A hidden page also redraws on messages; marking the period then would remove the dot before
    // the player has looked.
    if (this.visible) data.ClearFirstRemind();
  }
}

function show(cell: MonthlyCardCell, card: PB_RaMonthCardData | undefined): void {
  // A cell without a card is hidden and keeps its old content.
  cell.visible = card !== undefined;
  if (card !== undefined) cell.SetData(card);
}

/** For the hub that shows the page. */
export const monthlyCardComponents: ExtendCfg[] = [
  { ResName: 'MonthlyCardView', ExtendsClass: MonthlyCardView },
  { ResName: 'MonthlyValueCardCell', ExtendsClass: MonthlyCardCell },
  { ResName: 'MonthlyFishCardCell', ExtendsClass: MonthlyCardCell },
];
