import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askOnce } from '#ui/popups/askOnce';
import { GetLingShiAttrShow } from './attrShow';
import { LingShiConfig } from './LingShiConfig';
import { LingShiCtrl } from './LingShiCtrl';
import { LingShiData } from './LingShiData';

/** The slot whose spirit rules the field. */
const rulingSlot = 0;
const nobody = 0;

/**
 * Puts a spirit into a slot; one that is worn elsewhere changes places with the slot's own, one that is worn here is
 * taken off. Tells whether the server was asked.
 */
export function wear(id: number, slot: number): boolean {
  const data = LingShiData.Inst();
  const from = data.GetLingShiWearingIndex(id);
  const present = Math.max(nobody, data.GetLingShiWearingId(slot) ?? nobody);
  const ctrl = LingShiCtrl.Inst();
  if (from === slot) {
    return change([[slot, nobody]], () => ctrl.SendLingShiReqTakeOff(slot), [id, nobody]);
  }
  if (from < 0) return change([[slot, id]], () => ctrl.SendLingShiReqWearing(id, slot), [present, id]);
  const swap = () => {
    ctrl.SendLingShiReqTakeOff(from);
    ctrl.SendLingShiReqWearing(id, slot);
    if (present !== nobody) ctrl.SendLingShiReqWearing(present, from);
  };
  return change(
    [
      [slot, id],
      [from, present],
    ],
    swap,
  );
}

/**
 * Asks for a change of slots and tells what it has changed once it has happened: the attributes of who leaves and
 * who comes, and the field of the first slot.
 */
function change(
  wanted: readonly (readonly [slot: number, id: number])[],
  send: () => void,
  [leaves, comes]: readonly [number, number] = [nobody, nobody],
): boolean {
  const data = LingShiData.Inst();
  const field = fieldOf(data.GetLingShiWearId0());
  const isDone = () => wanted.every(([slot, id]) => data.GetLingShiWearingId(slot) === id);
  const names = wanted.map(([slot]) => `spirit slot ${slot}`);
  return askOnce(names, data.FlushData, isDone, send, (isTrue) => {
    if (!isTrue) return;
    tellAttrs(leaves, 0);
    tellAttrs(comes, 1);
    if (wanted.some(([slot]) => slot === rulingSlot)) tellField(field, fieldOf(data.GetLingShiWearId0()));
  });
}

const fieldOf = (id: number) => LingShiData.Inst().GetLingShiInfoById(id)?.att_field ?? 0;

function tellAttrs(id: number, direction: number): void {
  const data = LingShiData.Inst();
  const spirit = data.GetLingShiInfoById(id);
  if (spirit === undefined) return;
  for (const attr of GetLingShiAttrShow(spirit, data.GetLingShiInfo(id))) {
    PublicPopupCtrl.Inst().CenterAttr2(attr, direction);
  }
}

function tellField(before: number, after: number): void {
  if (before === after) return;
  const { FieldClod, FieldActive } = Language.LingShi;
  const { AttrNames } = LingShiConfig;
  if (before > 0) PublicPopupCtrl.Inst().Center(Format(FieldClod, AttrNames[before]));
  if (after > 0) PublicPopupCtrl.Inst().Center(Format(FieldActive, AttrNames[after]));
}
