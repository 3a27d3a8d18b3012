/*
 * Lets the player choose among the bag's inscriptions that no slot wears and the items that count
 * as material, then asks for them to be decomposed. The selection of ItemList holds places in
 * resolve_list, so the two have to be renewed together. Clicks, quality switches and data changes
 * all end in flushBack, which shows the material for the present choice. Sending the request
 * doesn't alter the list; it follows when the inscription or bag data reports a change.
 */
import { Language } from '#config/Language';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BasePanel } from '#ui/BasePanel';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type DecomposeEntry, GetResolveBackList, GetResolveList, keyOf } from './decomposing';
import { InscriptionCtrl } from './InscriptionCtrl';
import { InscriptionData } from './InscriptionData';
import { qualityName } from './InscriptionSelectView';
import { RUNE_REQ_TYPE } from './RUNE_REQ_TYPE';

/** The quality of the first of the switches that choose all inscriptions of a quality. */
const lowestColor = 3;
/**
 * With 6 switches from quality 3 upwards, the last one stands for quality 8.
 */
const colors = 6;

class InscriptionResolveItem extends BaseItemGB<DecomposeEntry> {
  override viewNode = {
    ItemCell: child<ItemCell>(),
    Name: child<UIText>(),
    item_level: child<UIText>(),
    AttrShow: child<UIText>(),
  };

  override SetData(entry: DecomposeEntry): void {
    super.SetData(entry);
    const { ItemCell, Name, item_level, AttrShow } = this.viewNode;
    const { id, name, color, level, attr_str, is_item } = entry;
    // An item entry stands for all that the bag holds of it, so the amount is shown; an
    // inscription is a single piece and shows no number.
    ItemCell.SetData(
      Item.Create({ item_id: id, num: is_item ? Item.GetNum(id) : 0 }, { is_num: is_item, is_click: false }),
    );
    UH.SetText(Name, qualityName(name, color));
    UH.SetText(item_level, level > 0 ? `Lv.${level}` : '');
    UH.SetText(AttrShow, attr_str);
  }
}

class InscriptionResolveBackItem extends BaseItem<{ id: number; num: number }> {
  override viewNode = { ItemCell: child<ItemCell>(), Name: child<UIText>() };

  override SetData(back: { id: number; num: number }): void {
    super.SetData(back);
    const { id: item_id, num } = back;
    this.viewNode.ItemCell.SetData(Item.Create({ item_id, num }, { is_num: true, is_click: false }));
    UH.SetText(this.viewNode.Name, Item.GetName(item_id));
  }
}

/** Turns inscriptions that are not worn into material. */
export class InscriptionResolvePanel extends BasePanel {
  protected override extendsCfg = [
    { ResName: 'ResolveItem', ExtendsClass: InscriptionResolveItem },
    { ResName: 'ResolveBackItem', ExtendsClass: InscriptionResolveBackItem },
  ];
  protected override viewNode = {
    ItemList: child<UIList>(),
    Toggle: childList<UIButton>(colors),
    back_list: child<UIList>(),
    BtnCatch: child<UIObject>(),
    Empty: child<UIObject>(),
  };
  private resolve_list: readonly DecomposeEntry[] = [];

  override InitPanelData(): void {
    const { ItemList, Toggle, BtnCatch } = this.viewNode;
    ItemList.on(UIEvent.ClickItem, this.flushBack, this);
    BtnCatch.onClick(this.OnClickCatch, this);
    for (const [place, toggle] of Toggle.entries()) {
      toggle.on(UIEvent.Changed, () => this.choose(place + lowestColor, toggle.selected));
    }
    // GetResolveList reads both sources, worn and owned inscriptions from one and item amounts
    // from the other, so a change in either makes the list anew.
    this.AddSmartDataCare(InscriptionData.Inst().flush_info, () => this.flush(), 'flushneed');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flush(), 'OtherChange');
    // The list has to be filled first, as choose walks resolve_list. It is called directly, so
    // that the opening choice doesn't depend on whether setting selected raises Changed.
    this.flush();
    Toggle[0]!.selected = true;
    this.choose(lowestColor, true);
  }

  private get chosen(): DecomposeEntry[] {
    return this.viewNode.ItemList.selection.indices.map((place) => this.resolve_list[place]!);
  }

  /** What was chosen stays so, wherever it stands now. */
  private flush(): void {
    const { ItemList, Empty } = this.viewNode;
    // The keys are taken before resolve_list is replaced, because afterwards the same places would
    // name other entries. If the inscription with index 7 stands at place 2 and the entry at place
    // 0 goes, its key finds it again at place 1. The level is no part of the key, so a change of
    // level keeps the choice.
    const keys = new Set(this.chosen.map(keyOf));
    this.resolve_list = GetResolveList();
    ItemList.selection.clear();
    ItemList.SetData(this.resolve_list);
    for (const [place, entry] of this.resolve_list.entries()) {
      if (keys.has(keyOf(entry))) ItemList.selection.add(place);
    }
    Empty.visible = this.resolve_list.length === 0;
    this.flushBack();
  }

  /**
   * GetResolveBackList gives one entry at most, and none when the worth adds up to 0, which leaves
   * the list empty.
   */
  private flushBack(): void {
    this.viewNode.back_list.SetData(GetResolveBackList(this.chosen));
  }

  private choose(color: number, isOn: boolean): void {
    const { selection } = this.viewNode.ItemList;
    for (const [place, entry] of this.resolve_list.entries()) {
      if (entry.color !== color) continue;
      if (isOn) selection.add(place);
      else selection.remove(place);
    }
    this.flushBack();
  }

  private OnClickCatch(): void {
    const { chosen } = this;
    if (chosen.length === 0) {
      PublicPopupCtrl.Inst().Center(Language.Inscription.ResolveEmpty);
      return;
    }
    // Inscriptions go by their bag index, since several can share an id; items have no such index
    // and go by id. Choosing the inscriptions at 4 and 9 and one item sends 2, 1, [4, 9] and [id].
    const inscriptions = chosen.filter(({ is_item }) => !is_item).map(({ index }) => index);
    const items = chosen.filter(({ is_item }) => is_item).map(({ id }) => id);
    InscriptionCtrl.Inst().SendCSRuneReq(
      RUNE_REQ_TYPE.DECOMPOSE,
      inscriptions.length,
      items.length,
      inscriptions,
      items,
    );
    // Cleared without waiting for the answer: until something is chosen again, a second click only
    // shows the hint.
    this.viewNode.ItemList.selection.clear();
    this.flushBack();
  }
}
