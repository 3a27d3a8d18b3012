/*
 * Lines up a pet's gems as one list in which the position is the slot, and sets gems or reports
 * changes by that position. SetGem finds the slot and opens a confirmation if it is taken; inlay
 * then sends the request, and the gem counts as set once PetData shows it there. Special gems are
 * looked up in PetData by their index, so results depend on what it holds at the moment of the
 * call.
 */
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { PB_SCRolePetData } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ViewManager } from '#ui/ViewManager';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { freeTsGems, tsGemData, tsGemRequest } from './gemLists';
import { GetPetGemCfg, GetTsGemId, gemAttrs, gemRows, isTsGem } from './gemRows';
import { firstTsSlot, type GemSlot, PetGemData } from './PetGemData';
import { PetGemReplaceView } from './PetGemReplaceView';
import { PetGemStoreView } from './PetGemStoreView';

/** A pet's six places with what they hold. */
export function gemSlotsOf({ petIndex, gemItemId, tsGemIndex }: PB_SCRolePetData): GemSlot[] {
  const normals = Array.from({ length: firstTsSlot }, (_, slot) => {
    const id = gemItemId[slot] ?? 0;
    return new PetGemData(id, GetPetGemCfg(id)?.level ?? 0, petIndex);
  });
  // The pet names its special gems by index only. When PetData finds no gem for an index, the slot
  // counts as empty, with item 0 and level 0.
  const specials = [0, 1].map((place) => {
    const gem = PetData.Inst().GetGemInfo(tsGemIndex[place] ?? 0);
    return new PetGemData(gem ? GetTsGemId() : 0, gem?.gemLevel ?? 0, petIndex, gem?.gemIndex);
  });
  return [...normals, ...specials].map((gem_data, pos) => ({ gem_data, pos }));
}

function shownPet(): PB_SCRolePetData | undefined {
  return PetData.Inst().GetPetInfo(PetData.Inst().CurShowPetIndex);
}

/** The places of the pet that the pet window shows. */
export function shownGemSlots(): GemSlot[] {
  const pet = shownPet();
  return pet === undefined ? [] : gemSlotsOf(pet);
}

/** The best gem that the player holds for an empty slot. */
export function GetMaxGemByType(slot: number): PetGemData | undefined {
  const gems =
    slot < firstTsSlot
      ? gemRows()
          .filter(({ gem_type, gem_id }) => gem_type === slot && Item.GetNum(gem_id) > 0)
          .map(({ gem_id, level }) => new PetGemData(gem_id, level))
      : freeTsGems().map(tsGemData);
  // Equal levels keep the earlier gem. Special gems come sorted by index, so the lowest index wins
  // among them; with no gems the result is undefined.
  return gems.reduce<PetGemData | undefined>(
    (best, gem) => (best === undefined || gem.level > best.level ? gem : best),
    undefined,
  );
}

/** Puts a gem on the shown pet, a normal one into the slot of its type. The player confirms what it replaces. */
export function SetGem(slot: number, gem: PetGemData): void {
  const pet = shownPet();
  // A normal gem ignores the slot that was passed in. One without a row has no slot, and nothing
  // happens.
  const pos = isTsGem(gem) ? slot : GetPetGemCfg(gem.item_id)?.gem_type;
  if (pet === undefined || pos === undefined) return;
  const { gem_data: current } = gemSlotsOf(pet)[pos]!;
  const call_back = () => inlay(pet.petIndex, pos, gem);
  if (current.item_id === 0) call_back();
  else ViewManager.Inst().OpenView(PetGemReplaceView, { cur_data: current, change_data: gem, call_back });
}

/** Tells whether the server was asked. */
function inlay(petIndex: number, pos: number, gem: PetGemData): boolean {
  const { ResultData } = PetData.Inst();
  // A special gem is also asked for under its own name, which freeTsGems checks, so it isn't
  // offered for another slot while the answer is due.
  const names = [`pet ${petIndex} gem ${pos}`, ...(isTsGem(gem) ? [tsGemRequest(gem.bag_index)] : [])];
  return askOnce(names, ResultData, isAnswered, () => {
    const ctrl = PetCtrl.Inst();
    // The request counts special places from 0: with four normal slots, slot 5 is sent as place 1.
    if (isTsGem(gem)) ctrl.SendPetReq(PET_OP_TYPE.INLAY_TS_GEM, petIndex, pos - firstTsSlot, gem.bag_index);
    else ctrl.SendPetReq(PET_OP_TYPE.INLAY_GEM, petIndex, pos, gem.item_id);
    AudioManager.Inst()?.Play(AudioTag.JiHuo);
    ViewManager.Inst().CloseView(PetGemStoreView);
  });

  function isAnswered(): boolean {
    const pet = PetData.Inst().GetPetInfo(petIndex);
    const now = pet && gemSlotsOf(pet)[pos]!.gem_data;
    // Special gems share one item id, so it takes the index to tell that this very gem has
    // arrived.
    return now?.item_id === gem.item_id && (!isTsGem(gem) || now.bag_index === gem.bag_index);
  }
}

/** Tells what the gem adds that a pet has got. Of several new gems the last one speaks. */
export function CheckPetGemAttrChange(before: PB_SCRolePetData, now: PB_SCRolePetData): void {
  // Both states are resolved against the current PetData, so a new special gem must be stored
  // there before this call, or its slot looks empty. One that only rises in level keeps its index
  // and counts as unchanged.
  const old = gemSlotsOf(before);
  const changed = gemSlotsOf(now).filter(
    ({ gem_data: { item_id, bag_index } }, pos) =>
      item_id !== old[pos]!.gem_data.item_id || bag_index !== old[pos]!.gem_data.bag_index,
  );
  // An emptied special slot is passed over, so that it doesn't silence a normal gem set in the
  // same update.
  const last = changed.findLast(({ gem_data, pos }) => pos < firstTsSlot || gem_data.item_id !== 0);
  for (const attr of last ? gemAttrs(last.gem_data) : []) PublicPopupCtrl.Inst().CenterAttr2(attr, 1);
}
