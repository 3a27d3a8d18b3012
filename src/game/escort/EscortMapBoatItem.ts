/*
 * Draws ships on the sea map and decides what a tap on one does. The position follows from the
 * ship's key and its remaining time. A tap first asks the server for the ship's details, and only
 * their arrival, through decide, leads to help, a message or the interception view. At most one
 * answer is awaited per item, and the waiting ends when the item gets another ship or is
 * destroyed.
 */
import { Language } from '#config/Language';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { PB_SCEscortInterceptData, PB_SCEscortShipData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askChange } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { ESCORT_OPER_TYPE } from './ESCORT_OPER_TYPE';
import { EscortCtrl } from './EscortCtrl';
import { EscortData } from './EscortData';
import { EscortIntercept } from './EscortIntercept';
import { showShip } from './shipGrades';

/** Neighbouring keys sail in lanes that lie apart. */
const board_road = [3, 6, 4, 1, 5, 10, 8, 11, 2, 12, 9, 7];
/**
 * Lane n lies at x = 200 + 80 * n, so lanes 1 to 12 reach from 280 to 1160.
 */
const lanes = { first: 200, pitch: 80 };
const track = { start: 200, length: 900 };
const heading = 30;
const distressEffect = 4164012;

/** Where a ship is drawn now: by its key and by how far its voyage has come. */
export function placeOnMap({ shipKey, ship, overTime }: PB_SCEscortShipData): { x: number; y: number } {
  // Keys count from 1 and the lanes repeat after twelve: key 1 takes lane 3, key 2 lane 6, and key
  // 13 lane 3 again.
  const lane = board_road[(shipKey - 1) % board_road.length] ?? 0;
  // With a time of 30 the voyage lasts 1800; when 450 of it are left, y is 900 * (1 - 0.25) + 200
  // = 875. It runs from 200 at the start to 1100 at the end.
  const duration = 60 * (EscortData.Inst().GetBoatData(ship)?.time ?? 1);
  const left = overTime - gameClock.server;
  return {
    x: lanes.first + lanes.pitch * lane,
    y: track.length * (1 - left / duration) + track.start,
  };
}

/** A ship on the sea map. A tap helps it, or begins an interception. */
export class EscortMapBoatItem extends BaseItem<PB_SCEscortShipData> {
  override viewNode = { ShipSp: child<UILoader>(), EffectShow: child<UIEffectShow>(), Desc: child<UIText>() };
  /**
   * The key of the ship whose details have been asked for, or undefined when no answer is due.
   */
  private awaited: number | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.onClick(this.OnClickBoat, this);
  }

  override SetData(ship: PB_SCEscortShipData): void {
    // An answer for the former ship must not be applied to a new one. Fresh data for the same ship
    // keeps the wait alive.
    if (ship.shipKey !== this.awaited) this.stopWaiting();
    super.SetData(ship);
    const { ShipSp, EffectShow, Desc } = this.viewNode;
    const { x, y } = placeOnMap(ship);
    this.rotation = heading;
    this.setPosition(x, y);
    showShip(ShipSp, ship.ship);
    UH.SetText(Desc, `key:${ship.shipKey} count:${ship.beIntercept}`);
    if (this.waitsForHelp) EffectShow.PlayEff(distressEffect);
    else EffectShow.StopEff(distressEffect);
  }

  private get waitsForHelp(): boolean {
    const ship = this.GetData();
    return ship.isHelp === 0 && EscortData.Inst().isPlundered(ship);
  }

  OnClickBoat(): void {
    const { shipKey } = this.GetData();
    this.awaited = shipKey;
    // The wait is registered before the request goes out, so that the answer finds its listener.
    EscortData.Inst().awaitShip(shipKey, this.decide);
    EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.SHIP_INFO_REQ, shipKey);
  }

  /**
   * A bound property, so that awaitShip and stopWaiting receive the same function. The order
   * counts: a plundered ship without help is helped even if it is the player's own. Somebody
   * else's plundered ship that already has help gets no reaction.
   */
  private readonly decide = (info: PB_SCEscortInterceptData): void => {
    this.awaited = undefined;
    const ship = this.GetData();
    if (this.waitsForHelp) help(ship.shipKey);
    else if (ship.uid === RoleData.Inst().GetRoleId()) PublicPopupCtrl.Inst().Center(Language.Escort.MySelf);
    else if (!EscortData.Inst().isPlundered(ship)) ViewManager.Inst().OpenView(EscortIntercept, info);
  };

  private stopWaiting(): void {
    if (this.awaited !== undefined) EscortData.Inst().stopWaiting(this.awaited, this.decide);
    this.awaited = undefined;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Otherwise a late answer would still call decide on a destroyed item.
    this.stopWaiting();
  }
}

/**
 * The ship is looked up by key at each reading, since the list may have been replaced meanwhile;
 * if it is gone, the reading is undefined.
 */
function help(key: number): void {
  const data = EscortData.Inst();
  askChange(
    `help ship ${key}`,
    data.FlushData,
    () => data.ShipList.find(({ shipKey }) => shipKey === key)?.isHelp,
    () => EscortCtrl.Inst().SendEcsortReq(ESCORT_OPER_TYPE.HELP, key),
  );
}
