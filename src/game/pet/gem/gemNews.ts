import Long from 'long';
import { openRewards } from '#game/bag/BagNoticeFun';
import { PB_ItemData, type PB_SCGetItemNotice, type PB_SCRolePetData, type PB_SCRoleTSGemData } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { PetData } from '../PetData';
import { GemOnceGetView } from './GemOnceGetView';
import { tsGemRow } from './gemRows';
import { CheckPetGemAttrChange } from './gemSlots';

/** The special gems that a compose has made so far; nothing while none runs. */
let made: PB_ItemData[] | undefined;

/** The item that stands for a special gem of a level. */
function itemOf(level: number): PB_ItemData[] {
  const row = tsGemRow(level);
  return row === undefined ? [] : [PB_ItemData.create({ itemId: row.to_item_id, num: Long.ONE })];
}

/** Shows what a pet is about to gain from its gems. */
export function tellPetGems(pet: PB_SCRolePetData | null | undefined): void {
  const before = pet && PetData.Inst().GetPetInfo(pet.petIndex);
  if (before) CheckPetGemAttrChange(before, pet);
}

/** Shows a special gem that is about to come or to rise. */
export function tellTsGem(gem: PB_SCRoleTSGemData | null | undefined): void {
  if (!gem) return;
  const { gemIndex, gemLevel } = gem;
  const before = PetData.Inst().GetGemInfo(gemIndex);
  const items = itemOf(gemLevel);
  made?.push(...items);
  if (before !== undefined && before.gemLevel !== gemLevel && items.length > 0) {
    openRewards({ reward_data: items });
  }
}

/** From now on new special gems are shown together. */
export function beginCompose(): void {
  made = [];
}

export function endCompose(): void {
  if (made !== undefined && made.length > 0) openRewards({ reward_data: made });
  made = undefined;
}

/** Gems that were composed all at once have a window of their own. */
export function showComposedAtOnce({ itemList }: Pick<PB_SCGetItemNotice, 'itemList'>): void {
  if (itemList.length === 0) return;
  ViewManager.Inst().OpenView(GemOnceGetView, { reward_data: itemList });
  PetData.Inst().raise('flush_gem_red');
}
