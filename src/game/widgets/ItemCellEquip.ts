/*
 * Shows an equipment slot that holds a piece, a lock or nothing. SetData first stops the spirit
 * effect, then goes through showEmpty or showPiece, and last sets the empty-slot icon and the
 * spirit mark for either case. The string of the former piece is kept between calls, so that
 * markChange can tell a replacement from the first fill. The change effect also depends on a flag
 * in BoxData that all these cells share: the cell that plays the effect clears it.
 */
import type { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { type Equip, Item, type ItemShow } from '#game/bag/Item';
import { BoxData } from '#game/box/BoxData';
import { EnChantData } from '#game/enchant/EnChantData';
import { LingShiConfig } from '#game/spirits/LingShiConfig';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_EquipData } from '#proto';
import { BaseItemGL } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { effectPlayer } from './EffectPlayer';
import type { ItemCell } from './ItemCell';
import { levelText } from './levelText';

/** A slot that is still locked, with the text that says so. */
export interface LockedSlot {
  notOpen: true;
  name: string;
}

type Piece = PB_EquipData | LockedSlot | null | undefined;

const changeEffect = 4164015;
const spiritEffect = 4163001;

/** A slot of equipment with its piece: level, enchantment and the mark of the spirit's field. */
export class ItemCellEquip extends BaseItemGL<Piece> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    icon: child<UIObject>(),
    NotOpen: child<UIText>(),
    LevelShow: child<UIText>(),
    Shuang: child<UIObject>(),
    Dan: child<UIObject>(),
    EnchantNum1: child<UILoader>(),
    EnchantNum2: child<UILoader>(),
    EnchantNum3: child<UILoader>(),
    LingShiAttrSp: child<UILoader>(),
    arrow1: child<UIObject>(),
    arrow2: child<UIObject>(),
  };
  /** The piece shown last; nothing before the first one, so that it never counts as a change. */
  private equip_compare: string | undefined;
  /**
   * Off, changes are still recorded but no longer marked.
   */
  private effect_show = true;

  override onDisable(): void {
    super.onDisable();
    // Only the change effect ends here; the spirit effect is ended by the next SetData.
    effectPlayer(this)?.StopEff(changeEffect);
  }

  /** Whether another piece in the slot is marked by an effect. */
  EffectShow(show: boolean): void {
    this.effect_show = show;
  }

  override SetData(data: Piece, show?: ItemShow): void {
    super.SetData(data);
    // showSpirit only ever starts this effect, so it has to be stopped before each new piece.
    effectPlayer(this, 'UIEffectShowLingShi')?.StopEff(spiritEffect);
    // A lock is known by having the key `notOpen`, whatever its value; null, undefined and locks
    // all leave `piece` null.
    const piece = data && !('notOpen' in data) ? data : null;
    if (piece === null) this.showEmpty(data as LockedSlot | null | undefined);
    else this.showPiece(piece, show);
    this.viewNode.icon.visible = piece === null;
    this.showSpirit(piece?.scrollEqBuff ?? 0);
  }

  private showEmpty(slot: LockedSlot | null | undefined): void {
    const { ItemCell, LevelShow, NotOpen, Dan, Shuang } = this.viewNode;
    ItemCell.SetData(null);
    UH.SetText(LevelShow, '');
    UH.SetText(NotOpen, slot?.name);
    NotOpen.visible = slot?.notOpen ?? false;
    Dan.visible = false;
    Shuang.visible = false;
    // An empty string, unlike undefined, counts as a former state, so a piece that fills this slot
    // later is marked as a change.
    this.equip_compare = '';
  }

  private showPiece(piece: PB_EquipData, show?: ItemShow): void {
    const { ItemCell, LevelShow, NotOpen, Dan, Shuang } = this.viewNode;
    const item = Item.Create(piece, show) as Equip;
    // Must run once per shown piece, as it replaces the string that the next piece is compared
    // with.
    this.markChange(item.ItemCompare());
    ItemCell.SetData(item);
    UH.SetText(LevelShow, levelText(item.Level()));
    NotOpen.visible = false;
    // The enchant level is looked up by slot alone, not by piece, so it is asked for only when the
    // piece passes this check. Otherwise another piece of the same type would show the level of
    // that slot.
    if (BagData.Inst().GetEquipIsSelf(piece.equipType, piece.itemId)) {
      this.FLushEnchantLevel(piece.equipType);
    } else {
      Dan.visible = false;
      Shuang.visible = false;
    }
  }

  private markChange(compare: string): void {
    // From undefined to "a" is no change; from "a" to "b" is one, and so is "" to "a".
    const isOther = this.equip_compare !== undefined && this.equip_compare !== compare;
    // Stored before the early return, so that a change that went unmarked is not marked by a later
    // call with the same piece.
    this.equip_compare = compare;
    if (!this.effect_show || !isOther || !BoxData.Inst().ShowEquipEff) return;
    // Uses up the shared flag: further changes in any slot stay unmarked until it is set again.
    BoxData.Inst().ShowEquipEff = false;
    const player = effectPlayer(this);
    player?.StopEff(changeEffect);
    player?.PlayEff(changeEffect);
  }

  /** The slot's enchant level, while the enchantment runs. */
  FLushEnchantLevel(slot: EQUIP_TYPE): void {
    const { Dan, Shuang, EnchantNum1, EnchantNum2, EnchantNum3, arrow1, arrow2 } = this.viewNode;
    const { level, endTime } = EnChantData.Inst().GetEquipEnchantLevel(slot);
    // The clock is read only on a call, so the marks do not vanish by themselves at `endTime`;
    // someone has to call again.
    const isRunning = endTime > gameClock.server;
    // Level 7 gives tens 0 and units 7 and shows Dan; level 23 gives 2 and 3 and shows Shuang.
    const tens = Math.floor(level / 10);
    const units = level % 10;
    Dan.visible = isRunning && tens === 0;
    Shuang.visible = isRunning && tens > 0;
    UH.SpriteName(EnchantNum1, 'CommonAtlas', `Enchant${tens}`);
    for (const digit of [EnchantNum2, EnchantNum3]) UH.SpriteName(digit, 'CommonAtlas', `Enchant${units}`);
    // With no units, as at level 20, this digit is hidden, while EnchantNum2 still gets its 0.
    EnchantNum3.visible = units > 0;
    for (const arrow of [arrow1, arrow2]) arrow.visible = isRunning;
  }

  /** The mark of the piece's field, which shines when the worn spirit is of the same. */
  private showSpirit(field: number): void {
    const { LingShiAttrSp } = this.viewNode;
    LingShiAttrSp.visible = field > 0 && hooks.isFunctionOpen(Mod.LingShi.View).isOpen;
    const sprite = LingShiConfig.CellAttr[field];
    if (sprite !== undefined) UH.SpriteName(LingShiAttrSp, 'CommonAtlas', sprite);
    // Field 0 stands for no field, so the test for above 0 keeps it from ever matching a worn
    // spirit.
    if (field > 0 && hooks.wornSpirit()?.field === field) {
      effectPlayer(this, 'UIEffectShowLingShi')?.PlayEff(spiritEffect);
    }
  }
}
