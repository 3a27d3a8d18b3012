/*
 * Shows the daily counts of interceptions, sailings and help, and a row with a countdown for each
 * own ship. The two parts are refreshed separately: OnRoleInfoChange rewrites the counts, while
 * OnShipListChange passes MyShip to the list and fits the backdrop to it. Both read EscortData
 * when called, and a row then counts down by itself against the server clock.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCEscortShipData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { EscortData } from './EscortData';

/** The backdrop's height without ships, and what each ship adds. */
const height = { empty: 176, row: 52 };

/** One own ship: the time until it arrives. */
export class BoatTimeItem extends BaseItem<PB_SCEscortShipData> {
  override viewNode = { Time: child<UIText>() };
  private timer: TimerHandle | undefined;

  override SetData(ship: PB_SCEscortShipData): void {
    super.SetData(ship);
    // A row may be given another ship while its countdown runs; the old timer would go on writing
    // to the same text.
    this.cancel();
    const end = () => UH.SetText(this.viewNode.Time, '-:-');
    // A ship that has already arrived gets no timer and shows the dashes at once. Otherwise the
    // same function runs when the countdown is over.
    if (ship.overTime <= gameClock.server) end();
    else this.timer = Timer.Inst().AddCountDownCT(() => this.showTime(), end, ship.overTime);
  }

  private showTime(): void {
    // With overTime 1000 and a server time of 874.5, 125 whole seconds are left, shown as 2 and 5.
    // Max keeps a late tick from showing a negative time.
    const left = Math.max(0, Math.floor(this.GetData().overTime - gameClock.server));
    UH.SetText(this.viewNode.Time, Format(Language.Escort.Time2, Math.floor(left / 60), left % 60));
  }

  private cancel(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }

  override onDestroy(): void {
    super.onDestroy();
    this.cancel();
  }
}

/** What is left of today's voyages, and the own ships at sea. */
export class EscortBoatInfo extends BaseItem {
  override viewNode = {
    BeiJing: child<UIObject>(),
    Count1: child<UIText>(),
    Count2: child<UIText>(),
    Count3: child<UIText>(),
    List: child<UIList>(),
  };

  OnRoleInfoChange(): void {
    const { Count1, Count2, Count3 } = this.viewNode;
    const data = EscortData.Inst();
    const show = (field: UIText, count: number, of: number) =>
      UH.SetText(field, Format(Language.Escort.Count, count, of));
    show(Count1, data.interceptionsLeft, data.GetInterceptTime());
    show(Count2, data.sailingsLeft, data.GetEscortTime());
    show(Count3, data.RoleData?.helpCount ?? 0, data.GetHelpTime());
  }

  OnShipListChange(): void {
    const { List, BeiJing } = this.viewNode;
    const { MyShip } = EscortData.Inst();
    List.SetData(MyShip);
    // No ships leave 176, one makes 228 and three make 332.
    BeiJing.height = height.empty + height.row * MyShip.length;
  }
}
