/*
 * Shows the name, level, attributes and spirit field of one piece, and for a worn one the panel of
 * its enchantment. `InitData` first brings whatever it is given into the form of a `PB_EquipData`,
 * and all parts are then drawn from that piece or the item made of it. The size of the window
 * follows from whether the enchanting panel shows. Later changes of enchantments redraw the cell
 * here, while the panel keeps itself up to date.
 */
import { EQUIP_TYPE } from '#framework/enums/EQUIP_TYPE';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { type Equip, Item } from '#game/bag/Item';
import { EnChantData } from '#game/enchant/EnChantData';
import { LingShiConfig } from '#game/spirits/LingShiConfig';
import type { AttrItem } from '#game/widgets/AttrItem';
import type { ItemCellEquip } from '#game/widgets/ItemCellEquip';
import { levelText } from '#game/widgets/levelText';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIRichText } from '#platform/ui/UIRichText';
import type { UIText } from '#platform/ui/UIText';
import { PB_EquipData } from '#proto';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { EquipEnchantShow } from './EquipEnchantShow';

const spiritEffect = 4163002;
/** Heights of the window and its list of attributes, with the panel of enchanting and without. */
const heights = { enchant: { bg: 934, attrs: 586 }, plain: { bg: 676, attrs: 414 } };

/** Tells all about a piece of equipment; a worn one can be enchanted. */
@registView
export class EquipInfoView extends BaseView<Equip> {
  protected override viewRegcfg = {
    UIPackName: 'ItemInfo',
    ViewName: 'EquipInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'EquipEnchantShow', ExtendsClass: EquipEnchantShow }];
  protected override viewNode = {
    bg: child<UIObject>(),
    BtnClose: child<UIObject>(),
    NameShow: child<UIRichText>(),
    LevelShow: child<UIText>(),
    CellShow: child<ItemCellEquip>(),
    AttrShow: child<AttrItem>(),
    EnchantShow: child<EquipEnchantShow>(),
    GpLingShi: child<UIObject>(),
    LingShiAttrSp: child<UILoader>(),
    LingShiAttr: child<UIText>(),
    UIEffectShowLingShi: child<UIEffectShow>(),
  };

  /**
   * Accepts items with equipment data and items with only an id. For the latter a piece is made up
   * with that id and the slot `INVALID`, so the rest needs no second path.
   */
  override InitData({ vo, item_id }: Equip): void {
    // Holy attire is known by its id alone and has no slot among the equipment.
    const piece =
      vo instanceof PB_EquipData
        ? vo
        : PB_EquipData.create({ itemId: item_id, equipType: EQUIP_TYPE.INVALID });
    // Made from the piece and not taken from the argument, so name, level and attributes come from
    // the same data as the cell. The enchanting panel later reads the slot from this item.
    const item = Item.Create(piece) as Equip;
    const { BtnClose, NameShow, LevelShow, AttrShow } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    UH.SetText(NameShow, item.QuaNameOL());
    UH.SetText(LevelShow, levelText(item.Level()));
    AttrShow.SetData(item.GetAttrList());
    this.showCell(piece);
    this.showEnchant(piece, item);
    this.showField(piece.scrollEqBuff);
    const { ResultData } = EnChantData.Inst();
    // Only the cell is drawn again: name, level and attributes are not taken from the enchantment
    // data.
    this.AddSmartDataCare(ResultData, () => this.showCell(piece), 'ChantOneInfo', 'ChantAllInfo');
  }

  private showCell(piece: PB_EquipData): void {
    this.viewNode.CellShow.SetData(piece, { is_click: false });
  }

  private showEnchant(piece: PB_EquipData, item: Equip): void {
    const { bg, AttrShow, EnchantShow } = this.viewNode;
    // Slot and id are both compared, so a piece still waiting in the bag gets no panel unless the
    // same id is worn in its slot.
    const isWorn = BagData.Inst().GetEquipIsSelf(piece.equipType, piece.itemId);
    // The panel needs both a worn piece and the opened function; one alone leaves it hidden.
    EnchantShow.visible = isWorn && hooks.isFunctionOpen(Mod.EquipEnchant.Main).isOpen;
    // The visibility set above decides the layout, so it must come first. With the panel the
    // window is 934 high and the list 586, without it 676 and 414.
    const { bg: height, attrs } = EnchantShow.visible ? heights.enchant : heights.plain;
    bg.height = height;
    AttrShow.height = attrs;
    // A hidden panel gets no piece; its own `refresh` then returns at once when enchantments
    // change.
    if (EnchantShow.visible) EnchantShow.SetData(item);
  }

  /** The spirit's field of the piece; it shines while the worn spirit makes the piece stronger. */
  private showField(field: number): void {
    const { GpLingShi, LingShiAttrSp, LingShiAttr, UIEffectShowLingShi } = this.viewNode;
    // A field of 0 means that the piece has none. The group also stays hidden until the spirits
    // are open to the player.
    GpLingShi.visible = field > 0 && hooks.isFunctionOpen(Mod.LingShi.View).isOpen;
    // Stopped before the early return, so an effect from an earlier piece can't go on when this
    // one has no field.
    UIEffectShowLingShi.StopEff(spiritEffect);
    if (!GpLingShi.visible) return;
    UH.SpriteName(LingShiAttrSp, 'ItemInfo', LingShiConfig.CellAttrBg[field] ?? '');
    UH.SetText(LingShiAttr, LingShiConfig.AttrNames[field], LingShiConfig.AttrColors[field]);
    // Plays only if the worn spirit has the very field of the piece. With no spirit worn the
    // comparison fails, as the field is above 0 here.
    if (hooks.wornSpirit()?.field === field) UIEffectShowLingShi.PlayEff(spiritEffect);
  }
}
