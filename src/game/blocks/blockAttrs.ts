import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { BlockModelRow } from '#config/tables/atelier';
import type { AttrAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { Format } from '#framework/helpers/Format';
import type { PB_SCBlockNode } from '#proto';
import { countColors, isFull } from './blockGrid';

/** What the cells of one colour give. */
export interface ColorAttr extends AttrAmount {
  color: number;
}

/** The rows of a model, one per colour. */
export const CfgBlockModelByModelId = (model: number): BlockModelRow[] =>
  Cfg.CfgBlockData?.block_model.filter(({ model_id }) => model_id === model) ?? [];

/** What each colour gives for so many cells, by colour. */
export function colorAttrs(model: number, cells: (color: number) => number): ColorAttr[] {
  return CfgBlockModelByModelId(model).flatMap(({ block_type: color, block: [attr] }) =>
    attr === undefined ? [] : [{ color, type: attr.type, add: attr.add * cells(color) }],
  );
}

/** What a model with these blocks gives beside its colours. */
function bonusAttrs(model: number, blocks: readonly PB_SCBlockNode[]): AttrAmount[] {
  const row = Cfg.CfgBlockModelItemData?.[model];
  if (row === undefined) return [];
  return [
    ...(blocks.length > 0 ? row.model : []).map(({ type, add }) => ({ type, add: add * blocks.length })),
    ...(isFull(blocks) ? row.model_after : []),
  ];
}

/** All that a model with these blocks gives. */
export function modelAttrs(model: number, blocks: readonly PB_SCBlockNode[]): AttrAmount[] {
  const counts = countColors(blocks);
  const colors = colorAttrs(model, (color) => counts[color] ?? 0).filter(({ add }) => add > 0);
  return [...colors.map(({ type, add }) => ({ type, add })), ...bonusAttrs(model, blocks)];
}

/** The attribute panel of a model: its colours and the line below them. */
export function modelPanel(model: number, blocks: readonly PB_SCBlockNode[]) {
  const counts = countColors(blocks);
  const [bonus] = bonusAttrs(model, blocks);
  return { colors: colorAttrs(model, (color) => counts[color] ?? 0), bonus: attrLine(bonus) };
}

/** "攻击  +350", or that there is nothing. */
export function attrLine(attr: AttrAmount | undefined): string {
  const { AttrShow, Wu } = Language.Block.BlockFill;
  if (attr === undefined) return Wu;
  return Format(AttrShow, AttrListName[attr.type], AttrHelper.Percent(attr.type, attr.add));
}
