import { Cfg } from '#config/tables/index';
import { Item } from '#game/main/bag/Item';
import { ItemData } from '#game/main/bag/ItemData';
import type { PictureDescription } from '#platform/assets/pictures';

const icons = /^loader\/icon\/(item|skill)\/(\d+)/;

/** The colours of the qualities as areas. */
const tileColors = [
  0xc2a378, 0xa9b4c0, 0x6cbd55, 0x559be6, 0xa668de, 0xf29a38, 0xe2563f, 0xee72ae, 0xf5c934, 0x6fd0c0,
];

/** What a tile says: neither grades nor levels, which the cell shows. */
const short = (name: string) => name.replace(/^\d+级|^[初中高]级|【.*】|\(.*\)/g, '').slice(0, 6);

/** Describes the icons of items and skills, for those whose picture the bundle lacks. */
export function describeIcon(path: string): PictureDescription | undefined {
  const [, kind, icon = ''] = icons.exec(path) ?? [];
  if (kind === 'skill') {
    const skill = Cfg.CfgPassiveSkillData?.passive_cfg.find(({ skill_icon }) => skill_icon === Number(icon));
    return skill && { label: short(skill.skill_name), color: tileColors[skill.skill_color]! };
  }
  const id = kind === 'item' ? ItemData.Inst().findByIcon(icon) : undefined;
  return id === undefined
    ? undefined
    : { label: short(Item.GetConfig(id)!.name), color: tileColors[Item.GetColor(id)]! };
}
