import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import { Format } from '#framework/helpers/Format';
import type { PB_WaBaoItemData } from '#proto';
import { FishConfig } from '../FishConfig';
import { FishData } from '../FishData';

/** A place of the showcase. */
export interface ShowcaseSlot {
  /** The digging type that its row takes. */
  type: number;
  index: number;
  is_open: boolean;
  /** The showcase level that opens the row's next slot; 0 for none. */
  level: number;
}

export function showcaseSlots(type: number): ShowcaseSlot[] {
  const data = FishData.Inst();
  const open = data.OpenSlots(data.GetWaBaoInfoCollectionLevel(), type);
  const level = data.CfgGatherInfoNext(type + 1, open + 1)?.level ?? 0;
  return Array.from({ length: FishConfig.BOX_ITEMS_MAX }, (_, index) => {
    return { type, index, is_open: index < open, level };
  });
}

/** What opens a closed slot. */
export function slotHint({ level }: ShowcaseSlot): string {
  return level > 0 ? Format(Language.Fish.FishBox.NextTips, level) : Language.Common.NextTips;
}

/** The one or two attributes of a find. */
export function findAttrs(find: PB_WaBaoItemData): AttrAmount[] {
  return [
    { type: find.attrType1, add: find.attrValue1 },
    { type: find.attrType2, add: find.attrValue2 },
  ].filter(({ type }) => type > 0);
}
