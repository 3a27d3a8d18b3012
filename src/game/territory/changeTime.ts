import type { PB_SCTerritoryItemNode } from '#proto';

/** When a slot changes by itself: bots bring its item to an end of the track, or a new item comes. */
export function changeTime(slot: PB_SCTerritoryItemNode): number | undefined {
  if (slot.seq === 0) return slot.refreshTime;
  return slot.endTime > 0 && slot.defenderNum + slot.attackerNum > 0 ? slot.endTime : undefined;
}
