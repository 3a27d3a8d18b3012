import { Language } from '#config/Language';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { askOnce } from '#ui/popups/askOnce';
import { PET_OP_TYPE } from '../PET_OP_TYPE';
import { PetCtrl } from '../PetCtrl';
import { PetData } from '../PetData';
import { GetWearableTsGemByLevel } from './gemLists';
import { tsGemType } from './gemReds';
import { GetGemCfgByLevel, gemRows, tsGemRow } from './gemRows';

/** A gem that can be made. */
export interface ComposeLeaf {
  /** The item that stands for it. */
  id: number;
  level: number;
  gem_type: number;
  attr: readonly AttrAmount[];
  /** Gems of the level below that make one. */
  gem_num: number;
}

/** The gems of one type that can be made. */
export interface ComposeFolder {
  name: string;
  type: number;
  children: ComposeLeaf[];
}

export function GetGemComposeTreeList(): ComposeFolder[] {
  const normals = gemRows().map(({ gem_id, up_att, ...row }) => ({ ...row, id: gem_id, attr: up_att }));
  const specials = (Cfg.CfgPetData?.pet_ts_gem ?? []).map((row) => {
    const { to_item_id, ts_gem_level, up_att, gem_num } = row;
    return { id: to_item_id, level: ts_gem_level, gem_type: tsGemType, attr: up_att, gem_num };
  });
  const leaves = [...normals, ...specials].filter(({ level }) => level > 1);
  return Language.Pet.GemList.map((name, type) => {
    return { name, type, children: leaves.filter(({ gem_type }) => gem_type === type) };
  });
}

/** What a gem is made of, and how many of that the player can give. */
export function composeSource({ gem_type, level }: ComposeLeaf): {
  id: number;
  attr: readonly AttrAmount[];
  held: number;
} {
  if (gem_type === tsGemType) {
    const row = tsGemRow(level - 1);
    const held = GetWearableTsGemByLevel(level - 1).length;
    return { id: row?.to_item_id ?? 0, attr: row?.up_att ?? [], held };
  }
  const row = GetGemCfgByLevel(gem_type, level - 1);
  return { id: row?.gem_id ?? 0, attr: row?.up_att ?? [], held: Item.GetNum(row?.gem_id ?? 0) };
}

/** The special gems to give up: those with the fewest affixes, so that the best ones stay. */
function leastGems(level: number, count: number): number[] {
  const gems = GetWearableTsGemByLevel(level).sort((a, b) => a.attrType.length - b.attrType.length);
  return gems.slice(0, count).map(({ gemIndex }) => gemIndex);
}

/** Makes so many gems, if the player holds what they are made of. */
export function composeGems(leaf: ComposeLeaf, count: number): void {
  const need = leaf.gem_num * count;
  const { id, held } = composeSource(leaf);
  if (need > held) {
    PublicPopupCtrl.Inst().Center(Language.Pet.CoomposeTip);
    return;
  }
  const data = PetData.Inst();
  const given = leaf.gem_type === tsGemType ? leastGems(leaf.level - 1, need) : [];
  const isMade = () => (given.length > 0 ? data.GetGemInfo(given[0]!) === undefined : Item.GetNum(id) < held);
  askOnce(`compose gem ${leaf.id}`, data.ResultData, isMade, () => {
    const ctrl = PetCtrl.Inst();
    if (given.length === 0) ctrl.SendPetReq(PET_OP_TYPE.GEM_LEVEL_UP_BAG, leaf.id, count);
    else ctrl.SendPetReq(PET_OP_TYPE.TS_GEM_LEVEL_UP, leaf.id, count, 0, given);
  });
}
