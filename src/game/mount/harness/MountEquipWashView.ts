/*
 * Lets the player wash one piece for either of two prices and lock the lines that should stay.
 * InitData keeps the piece's index, binds the buttons and subscribes to the mount data; each mark
 * runs flush, which looks the piece up again and redraws card, lines and prices. A button passes
 * its price's item to wash, whose callback makes the changed lines flash. Locks and costs live in
 * harnessWash, so the view asks for them anew and stores neither.
 */
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_HarnessData } from '#proto';
import { BaseView } from '#ui/BaseView';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { MountData } from '../MountData';
import { GetDetailHarnessInfo, type HarnessDetail } from './harnessPieces';
import { takeLocks, wash, washCost } from './harnessWash';
import { MountEquipPosShow } from './MountEquipPosShow';
import { type HarnessLine, MountEquipWashAttrShow } from './MountEquipWashAttrShow';
import { MountEquipWashPreView } from './MountEquipWashPreView';

/** Gives a piece's lines new values; those under a lock stay. */
@registView
export class MountEquipWashView extends BaseView<{ bag_index: number }> {
  protected override viewRegcfg = {
    UIPackName: 'MountEquipWash,MountEquipSure,MountMain',
    ViewName: 'MountEquipWashView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { PkgName: 'MountEquipSure', ResName: 'WashViewShow', ExtendsClass: MountEquipWashAttrShow },
    { PkgName: 'MountMain', ResName: 'EquipShow', ExtendsClass: MountEquipPosShow },
  ];
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    EquipShow: child<MountEquipPosShow>(),
    BtnWashPre: child<UIObject>(),
    attr_list: child<UIList>(),
    /** What the player has of the two prices' items, then the prices. */
    HuoBiIcon: childList<UILoader>(4),
    HuoBi: childList<UIText>(4),
    BtnWash1: child<UIObject>(),
    BtnWash2: child<UIObject>(),
  };
  /**
   * The index is kept and not the piece's detail, so each redraw and each click works on the
   * current data.
   */
  private index = 0;
  /** The piece whose locks count. */
  private piece: PB_HarnessData | undefined;

  override InitData({ bag_index }: { bag_index: number }): void {
    const { BtnClose, BtnWashPre, BtnWash1, BtnWash2 } = this.viewNode;
    this.index = bag_index;
    BtnClose.onClick(this.closeView, this);
    BtnWashPre.onClick(() => ViewManager.Inst().OpenView(MountEquipWashPreView, { bag_index }));
    BtnWash1.onClick(() => this.onWash(0));
    BtnWash2.onClick(() => this.onWash(1));
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flush(), 'needflush', 'wash_mark');
    this.flush();
  }

  private flush(): void {
    const detail = GetDetailHarnessInfo(this.index);
    if (detail === undefined) return;
    // Compared by identity: the locks are taken over at the first fill and whenever the data holds
    // another object for this piece. A redraw with the same object skips this.
    if (detail.piece !== this.piece) takeLocks(detail);
    this.piece = detail.piece;
    const { EquipShow, attr_list } = this.viewNode;
    const { row } = detail;
    // The card's slot comes from the piece's own row, so it fits a piece from the bag as well as a
    // worn one.
    EquipShow.SetData({ slot: row.harness_type, worn: detail });
    const lines = Array.from({ length: row.harness_att_num_max }, (_, line): HarnessLine => {
      return { detail, line, mayChange: true };
    });
    attr_list.SetData(lines);
    this.showPrices(detail);
  }

  private showPrices(detail: HarnessDetail): void {
    const { HuoBiIcon, HuoBi } = this.viewNode;
    const prices = pricesOf(detail);
    for (const [index, icon] of HuoBiIcon.entries()) {
      // Four icons share two prices: 0 and 2 show the first price's item, 1 and 3 the second's.
      const { id, num } = prices[index % prices.length]!;
      UH.SetIcon(icon, Item.GetIconId(id), ICON_TYPE.ITEM);
      // The first two texts tell how many the player has, the last two what a wash costs. Index 1
      // is the amount held of the second item, index 3 its price.
      UH.SetText(HuoBi[index], index < prices.length ? Item.GetNum(id) : num);
    }
  }

  private onWash(price: 0 | 1): void {
    const detail = GetDetailHarnessInfo(this.index);
    if (detail === undefined) return;
    // The costs are worked out again at the click, and wash is told the item's id, not which
    // button was pressed.
    wash(detail, pricesOf(detail)[price].id, () => {
      // The callback can run after the view has closed, so a lacking view or list simply leaves
      // nothing to flash.
      for (const row of this.view?.getChild<UIList>('attr_list')?.children ?? [])
        (row as MountEquipWashAttrShow).flash();
    });
  }
}

/**
 * Gives exactly two prices in the order of the buttons, entry 0 for BtnWash1 and entry 1 for
 * BtnWash2. The fixed length lets onWash pick one without a check for undefined.
 */
function pricesOf(detail: HarnessDetail) {
  // If washCost finds nothing, or leaves a field out, the ids and amounts become 0, so callers
  // still get two whole entries.
  const { use_item_id = 0, use_item_num = 0, use_item_id2 = 0, use_item_num2 = 0 } = washCost(detail) ?? {};
  return [
    { id: use_item_id, num: use_item_num },
    { id: use_item_id2, num: use_item_num2 },
  ] as const;
}
