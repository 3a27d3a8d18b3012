import { Language } from '#config/Language';
import { ViewManager } from '#ui/ViewManager';
import { GetAllGemInfo, GetGemByType } from './gemLists';
import { SetGem } from './gemSlots';
import type { GemSlot, PetGemData } from './PetGemData';
import { PetGemInfoView } from './PetGemInfoView';
import { PetGemStoreView } from './PetGemStoreView';

/** Every gem that the player has; a tap tells about it. */
export function openAllGems(): void {
  ViewManager.Inst().OpenView(PetGemStoreView, {
    title: Language.Pet.GemStore,
    func_show: GetAllGemInfo,
    func_select_call: (gem: PetGemData) => ViewManager.Inst().OpenView(PetGemInfoView, gem),
  });
}

/** What can take the place of a slot's gem; a tap puts it there. */
export function openGemsFor({ gem_data, pos }: GemSlot): void {
  ViewManager.Inst().OpenView(PetGemStoreView, {
    title: Language.Pet.GemSet,
    func_show: () => GetGemByType(gem_data, pos),
    func_select_call: (gem: PetGemData) => SetGem(pos, gem),
  });
}
