import { Cfg } from '#config/tables/index';
import type { EquipItemRow } from '#config/tables/items';
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { Item } from '#game/main/bag/Item';
import { ItemData } from '#game/main/bag/ItemData';
import { hash } from '#platform/assets/AssetIndex';
import type { PictureDescription } from '#platform/assets/pictures';
import { UIPackage } from '#platform/ui/UIPackage';

const icons = /^loader\/icon\/(item|skill)\/(\d+)/;

/** The colours of the qualities as areas. */
const qualityColors = [
  0xc2a378, 0xa9b4c0, 0x6cbd55, 0x559be6, 0xa668de, 0xf29a38, 0xe2563f, 0xee72ae, 0xf5c934, 0x6fd0c0,
];

/** What tells things of the same drawing apart. */
const colors = ['ff7a6b', 'ffab40', 'ffdf5c', '86dd70', '5fd6c4', '66b2ff', 'a58aff', 'ff8acb'];

/** The drawing of each slot's equipment. */
export const equipDrawings: Readonly<Record<number, string>> = {
  [EQUIP_TYPE.ER_HUAN]: 'earring',
  [EQUIP_TYPE.XIANG_LIAN]: 'necklace',
  [EQUIP_TYPE.TOU_KUI]: 'helmet',
  [EQUIP_TYPE.HU_WAN]: 'bracer',
  [EQUIP_TYPE.JIAN_BANG]: 'book',
  [EQUIP_TYPE.KAI_JIA]: 'armor',
  [EQUIP_TYPE.YAO_DAI]: 'belt',
  [EQUIP_TYPE.JIE_ZHI]: 'ring',
  [EQUIP_TYPE.WU_QI]: 'sword',
  [EQUIP_TYPE.KU_ZI]: 'bracelet',
  [EQUIP_TYPE.XIE_ZI]: 'boots',
  [EQUIP_TYPE.DUN_PAI]: 'shield',
};

const kindDrawings: Partial<Record<ITEM_BIG_TYPE, string>> = {
  [ITEM_BIG_TYPE.EQUIP_SHILIAN]: 'token',
  [ITEM_BIG_TYPE.EQUIP_ANGEL]: 'feather',
  [ITEM_BIG_TYPE.WA_BAO]: 'shell',
  [ITEM_BIG_TYPE.PET]: 'egg',
  [ITEM_BIG_TYPE.GEM]: 'gem',
  [ITEM_BIG_TYPE.GEMDRAW]: 'blueprint',
  [ITEM_BIG_TYPE.DEBRIS]: 'shard',
  [ITEM_BIG_TYPE.TITLE_ITEM]: 'badge',
  [ITEM_BIG_TYPE.Gift]: 'gift',
  [ITEM_BIG_TYPE.Inscription]: 'rune',
  [ITEM_BIG_TYPE.Harness]: 'horseshoe',
  [ITEM_BIG_TYPE.Scroll]: 'scroll',
  [ITEM_BIG_TYPE.BlockModel]: 'house',
  [ITEM_BIG_TYPE.Block]: 'puzzle',
  [ITEM_BIG_TYPE.LingShi]: 'flame',
};

/** Materials look like what they are called; the first that fits counts, the rest are creatures. */
const materialDrawings: readonly (readonly [name: RegExp, drawing: string, color?: string])[] = [
  [/^金币/, 'coin', 'ffc93c'],
  [/^钻石/, 'diamond', '5cd0ff'],
  [/^宝箱/, 'chest', 'c9824a'],
  [/币|积分/, 'coin'],
  [/箱/, 'chest'],
  [/券|契/, 'ticket'],
  [/卡|特权/, 'card'],
  [/沙漏|钟/, 'hourglass'],
  [/核/, 'core'],
  [/碎片|残片|魄/, 'shard'],
  [/粉|尘|补给|饲料/, 'pouch'],
  [/饼干|肉|大餐|果/, 'food'],
  [/书|手册/, 'book'],
  [/丹/, 'pill'],
  [/药|水|剂/, 'potion'],
  [/图纸/, 'blueprint'],
  [/^生命/, 'gem', 'ff7a9a'],
  [/宝石|晶|石/, 'gem'],
  [/徽章|贡献/, 'badge'],
  [/印玺/, 'crown'],
  [/符|令/, 'token'],
  [/羽/, 'feather'],
  [/能量|体力/, 'flame'],
  [/经验|天赋|星/, 'star'],
  [/工具/, 'tool'],
  [/护盾/, 'shield'],
  [/铠甲/, 'armor'],
  [/武器/, 'sword'],
  [/头盔/, 'helmet'],
  [/法阵|光环|之心/, 'circle'],
  [/鞭/, 'horseshoe'],
  [/./, 'paw'],
];

/** A name without its grade or level, which cells show themselves. */
const plain = (name: string) => name.replace(/^\d+级|^[初中高]级|^[小大]|【.*】|\(.*\)/g, '');

const pale = (color: number) =>
  [16, 8, 0]
    .map((shift) => (((color >> shift) & 255) + 255) >> 1)
    .map((part) => part.toString(16).padStart(2, '0'));

/** Describes the icons of items and skills, for those whose picture the bundle lacks. */
export function describeIcon(path: string): PictureDescription | undefined {
  const [, kind, icon = ''] = icons.exec(path) ?? [];
  if (kind === 'skill') return describeSkill(Number(icon));
  const id = kind === 'item' ? ItemData.Inst().findByIcon(icon) : undefined;
  return id === undefined ? undefined : describeItem(id);
}

function describeSkill(icon: number): PictureDescription | undefined {
  const skill = Cfg.CfgPassiveSkillData?.passive_cfg.find(({ skill_icon }) => skill_icon === icon);
  return skill && { label: plain(skill.skill_name), color: qualityColors[skill.skill_color]! };
}

function describeItem(id: number): PictureDescription {
  const name = plain(Item.GetConfig(id)!.name);
  const quality = qualityColors[Item.GetColor(id)]!;
  const picture = UIPackage.picture(`CommonItem/icon_${drawingOf(id, name, quality)}`);
  return { label: name, color: quality, source: picture?.source ?? null };
}

/** The drawing's name with the colour in which it is drawn. */
function drawingOf(id: number, name: string, quality: number): string {
  const kind = Item.GetBigType(id)!;
  if (kind === ITEM_BIG_TYPE.EQUIP) {
    return `${equipDrawings[Item.GetConfig<EquipItemRow>(id)!.part]}_${pale(quality).join('')}`;
  }
  const [, drawing, color] = materialDrawings.find(([words]) => words.test(name))!;
  return `${kindDrawings[kind] ?? drawing}_${color ?? colors[hash(name) % colors.length]}`;
}
