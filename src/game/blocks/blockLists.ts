import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { COLORSTR } from '#framework/enums/COLORS';
import { ItemColor } from '#framework/enums/ItemColor';
import { QualityColorStr } from '#framework/enums/QualityColor';
import { Item } from '#game/bag/Item';
import type { CommonComboBox } from '#game/widgets/CommonComboBox';
import { UIEvent } from '#platform/ui/UIEvent';
import type { PB_SCBlockNode } from '#proto';
import { BlockConfig } from './BlockConfig';
import { BlockData } from './BlockData';
import { patternOf } from './blockGrid';

/** The filters' values for no filter. */
export const anyQuality: number = ItemColor.Pink + 1;
export const anyColor = BlockConfig.Block_COLOR_NUM + 1;

interface Choice {
  title: string;
  color: string | undefined;
  value: number;
}

/** The qualities that blocks have, then all together. */
function qualityChoices(): Choice[] {
  const { QuaDesc, All } = Language.Block;
  const qualities = Object.entries(QuaDesc).map(([place, title]): Choice => {
    const value = ItemColor.Green + Number(place);
    return { title: title!, color: QualityColorStr[value], value };
  });
  return [...qualities, { title: All, color: COLORSTR.Black, value: anyQuality }];
}

function colorChoices(): Choice[] {
  const { QuaColor, All } = Language.Block;
  const titles = Array.from({ length: BlockConfig.Block_COLOR_NUM }, (_, index) => QuaColor[index + 1]!);
  return [...titles, All].map((title, index) => ({ title, color: COLORSTR.Black, value: index + 1 }));
}

/** Fills the two filters of a list of blocks; they begin with everything. */
export function initFilters(qualities: CommonComboBox, colors: CommonComboBox, changed: () => void): void {
  const boxes = [
    [qualities, qualityChoices(), anyQuality],
    [colors, colorChoices(), anyColor],
  ] as const;
  for (const [box, choices, value] of boxes) {
    box.items = choices.map(({ title }) => title);
    box.items_rich = choices.map(({ color }) => color && `#${color}`);
    box.values = choices.map((choice) => choice.value);
    box.value = value;
    box.on(UIEvent.Changed, changed);
  }
}

/** The blocks that pass both filters: the best first, and among them those with most of the colour. */
export function GetBlockBagList(quality: number, color: number): PB_SCBlockNode[] {
  const cellsOf = (block: PB_SCBlockNode) =>
    color === anyColor ? 0 : patternOf(block.color).filter((digit) => digit === color).length;
  return BlockData.Inst()
    .InfoBlockList.map((block) => ({
      block,
      quality: Item.GetQuality(block.blockId) as number,
      cells: cellsOf(block),
    }))
    .filter((entry) => quality === anyQuality || entry.quality === quality)
    .filter(({ cells }) => color === anyColor || cells > 0)
    .sort((a, b) => b.quality - a.quality || b.cells - a.cells)
    .map(({ block }) => block);
}

export const IsBlockSameQua = (one: number, other: number): boolean =>
  Item.GetQuality(one) === Item.GetQuality(other);

/** What composing blocks of a quality leads to; the best ones can't be composed. */
export const CfgBlockUpByColor = (quality: number) =>
  Cfg.CfgBlockData?.block_up.find(({ block_type }) => block_type === quality);
