/*
 * Draws one line of a piece, both in the wash view and, without its lock, in the detail view. A
 * line is closed when ex_attr has no entry for it, open but empty when its add is 0, and filled
 * above that. Clicks are handed to toggleLock and unlockLine; the cell itself redraws only when
 * SetData is called again. After a wash the view calls flash on its cells.
 */
import { attrText } from '#config/helpers/attrText';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { bit } from '#framework/helpers/bit';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { GetEquipExColor, MountEquipAttrColor } from './harnessLines';
import type { HarnessDetail } from './harnessPieces';
import { toggleLock, unlockLine } from './harnessWash';

const washEffect = 4164130;

export interface HarnessLine {
  detail: HarnessDetail;
  /**
   * The place in ex_attr and also the number of the line's flag in lockFlag. It may lie past the
   * end of ex_attr, which means a closed line.
   */
  line: number;
  /** Off: the line is only looked at. */
  mayChange: boolean;
}

/** A line of a piece: open, with its value and its lock, or closed with what opens it. */
export class MountEquipWashAttrShow extends BaseItem<HarnessLine> {
  override viewNode = {
    show_attr: child<UIObject>(),
    show_lock: child<UIObject>(),
    attr_color: child<UILoader>(),
    attr_str: child<UIText>(),
    select_bg: child<UIObject>(),
    is_select: child<UIObject>(),
    lock_area: child<UIObject>(),
    need_icon: child<UILoader>(),
    need_num: child<UIText>(),
    unlock_area: child<UIObject>(),
    eff: child<UIEffectShow>(),
  };

  /**
   * Clicks are bound once per cell and read the data when they happen, so they act on the line the
   * cell holds at that moment.
   */
  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.lock_area.onClick(() => toggleLock(this.GetData().detail, this.GetData().line));
    this.viewNode.unlock_area.onClick(() => unlockLine(this.GetData().detail));
  }

  override SetData(data: HarnessLine): void {
    super.SetData(data);
    const nodes = this.viewNode;
    const { detail, line, mayChange } = data;
    const attr = detail.ex_attr[line];
    const isFilled = attr !== undefined && attr.add > 0;
    nodes.show_attr.visible = attr !== undefined;
    nodes.show_lock.visible = attr === undefined;
    const color = attr && GetEquipExColor(detail.row.id, attr.type, attr.add);
    // The colour number is the index of the value's range. A value in the fifth range gives 4 and
    // the frame 'CiTiaoJin'; the first range, like no colour at all, gives none.
    const frame = MountEquipAttrColor[color ?? 0] ?? '';
    nodes.attr_color.visible = frame !== '';
    if (frame !== '') UH.SpriteName(nodes.attr_color, 'MountMain', frame);
    UH.SetText(nodes.attr_str, isFilled ? attrText(attr) : Language.Mount.EmptyExAttr);
    // Only a filled line can be locked, since an empty one has no value to keep.
    nodes.select_bg.visible = isFilled && mayChange;
    nodes.lock_area.visible = isFilled && mayChange;
    nodes.is_select.visible = mayChange && this.isLocked;
    // Without the config both values are undefined, and the price nodes are still set, only with
    // nothing in them.
    const { unlock_item_id, unlock_item_num } = Cfg.CfgMountData?.other[0] ?? {};
    UH.SetIcon(nodes.need_icon, unlock_item_id && Item.GetIconId(unlock_item_id), ICON_TYPE.ITEM);
    UH.SetText(nodes.need_num, unlock_item_num);
  }

  private get isLocked(): boolean {
    const { detail, line } = this.GetData();
    return bit.hasflag(detail.piece.lockFlag, line);
  }

  /** The line has a new value. */
  flash(): void {
    // A closed line has no value and a locked one kept its own, so neither lights up.
    if (this.GetData().detail.ex_attr[this.GetData().line] !== undefined && !this.isLocked)
      this.viewNode.eff.PlayEff(washEffect);
  }
}
