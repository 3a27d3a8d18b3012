/*
 * Draws the slots and handles the taps on them. One numbering runs through everything: item_ holds
 * the slots below firstCoreSlot, core_item_ those from there up to slotCount, and the same number
 * finds the entry in GetMainEquipList and is stored as the chosen slot in InscriptionData. A tap
 * stores the number and then redraws all slots, which moves the mark from the old one to the new.
 * In a SlotEntry, is_lock is true for a slot that is open.
 */
import { Language } from '#config/Language';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { InscriptionData } from './InscriptionData';
import { GetSlotRed } from './redDots';
import { GetMainEquipList, type SlotEntry } from './slotPage';
import { firstCoreSlot, slotCount } from './slots';

const wornEffect = 4164076;
const wornCoreEffect = 4164075;

/** The frames in "InscriptionMain", by quality. */
const InscriptionQuaBgName: Readonly<Record<number, string | undefined>> = {
  3: 'MingWenKuangLan',
  4: 'MingWenKuangZi',
  5: 'MingWenKuangJin',
  6: 'MingWenKuangCheng',
  7: 'MingWenKuangHong',
  8: 'MingWenKuangCai',
};

/** A slot. */
export class InscriptionEquipShow extends BaseItemGB<SlotEntry> {
  override viewNode = {
    lock_bg: child<UIObject>(),
    nomal_bg: child<UIObject>(),
    Chosen: child<UIObject>(),
    ItemIcon: child<UILoader>(),
    ItemQua: child<UILoader>(),
    item_level: child<UIText>(),
    RedPoint: child<RedPoint>(),
    EffectShow: child<UIEffectShow>(),
  };

  override SetData(slot: SlotEntry): void {
    super.SetData(slot);
    const { lock_bg, nomal_bg, Chosen, ItemIcon, ItemQua, item_level, RedPoint } = this.viewNode;
    const { index, id, level, is_lock } = slot;
    const isWorn = id > 0;
    // A true is_lock means open, so the closed background shows when it is false, and a closed
    // slot gets no red dot.
    lock_bg.visible = !is_lock;
    nomal_bg.visible = is_lock;
    Chosen.visible = index === InscriptionData.Inst().GetOperPos();
    ItemIcon.visible = isWorn;
    ItemQua.visible = isWorn;
    UH.SetText(item_level, isWorn ? `Lv.${level}` : '');
    RedPoint.SetNum(is_lock ? GetSlotRed(index) : 0);
    // An empty slot has id 0. Its icon and frame are hidden above, so they can keep their old
    // pictures.
    if (!isWorn) return;
    UH.SetIcon(ItemIcon, Item.GetIconId(id), ICON_TYPE.ITEM);
    // A quality outside the table, such as 2, gives an empty name in place of undefined.
    UH.SpriteName(ItemQua, 'InscriptionMain', InscriptionQuaBgName[Item.GetColor(id)] ?? '');
  }

  ShowEffectItem(): void {
    // Reads the slot's number from its data, so SetData must have run before. The slot at
    // firstCoreSlot itself already counts as a core.
    this.viewNode.EffectShow.PlayEff(this.GetData().index >= firstCoreSlot ? wornCoreEffect : wornEffect);
  }
}

/** Tells which floor opens a slot. */
export function tellLocked({ lock_level }: SlotEntry): void {
  PublicPopupCtrl.Inst().Center(Format(Language.Inscription.UnLockPopTips, lock_level));
}

/** All slots. Beneath them stands the way to the tower while the slot on show is still closed. */
export class InscriptionEquip extends BaseItem {
  override viewNode = {
    item_: childList<InscriptionEquipShow>(firstCoreSlot),
    core_item_: childList<InscriptionEquipShow>(slotCount - firstCoreSlot),
    LockTips: child<UIObject>(),
    GoStr: child<UIText>(),
    GoBtn: child<UIObject>(),
  };

  /**
   * The ordinary slots must come first: the place in this array is the slot's number.
   */
  private get slots(): InscriptionEquipShow[] {
    return [...this.viewNode.item_, ...this.viewNode.core_item_];
  }

  override onConstruct(): void {
    super.onConstruct();
    // The number is bound once, when the view is built; later redraws change only the data of a
    // slot.
    for (const [index, slot] of this.slots.entries()) slot.onClick(() => this.OnClickSlot(index));
    this.viewNode.GoBtn.onClick(() => {
      ViewManager.Inst().OpenView('InscriptionTowerView');
      ViewManager.Inst().CloseView('InscriptionView');
    });
  }

  /**
   * A closed slot can be chosen too: the text tells its floor, and the redraw then brings up the
   * way to the tower. The number is stored first because flushPanelInfo reads it for the mark and
   * for the tip.
   */
  private OnClickSlot(index: number): void {
    InscriptionData.Inst().SetOperPos(index);
    const slot = this.slots[index]!.GetData();
    if (!slot.is_lock) tellLocked(slot);
    this.flushPanelInfo();
  }

  /**
   * GetMainEquipList must have an entry for each slot. If no slot is chosen, the number is -1,
   * shown is undefined and the tip stays hidden.
   */
  flushPanelInfo(): void {
    const entries = GetMainEquipList();
    for (const [index, slot] of this.slots.entries()) slot.SetData(entries[index]!);
    const { LockTips, GoStr } = this.viewNode;
    const shown = entries[InscriptionData.Inst().GetOperPos()];
    LockTips.visible = shown !== undefined && !shown.is_lock;
    UH.SetText(GoStr, Format(Language.Inscription.UnLockTips, shown?.lock_level ?? 0));
  }

  ShowEffect(): void {
    // With -1 for no slot the lookup finds nothing, and no effect plays.
    this.slots[InscriptionData.Inst().GetOperPos()]?.ShowEffectItem();
  }
}
