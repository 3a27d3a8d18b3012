import { DataHelper } from '#config/helpers/DataHelper';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { ItemCellShiLian, type TrialSlot } from '#game/widgets/ItemCellShiLian';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import type { BaseView } from '#ui/BaseView';
import { UH } from '#ui/UH';
import { CfgShiLianOtherShiLianCoinId, GetTrialBagList, GetTrialInfoUseItemShow, tapSlot } from './spoils';
import { TrialSlotState } from './TrialConfig';
import { TrialData } from './TrialData';

/** A spoil to select; a tap does not open its description. */
export class SpoilCell extends ItemCellShiLian {
  override SetData(slot: TrialSlot): void {
    super.SetData(slot, { is_click: false });
  }
}

interface SpoilNodes {
  slots: UIList;
  BagList: UIList;
  CurrencyIcon: UILoader;
  CurrencyNum: UIText;
}

/** The slots, the bag of spoils and the tower's currency, as two windows show them. */
export class SpoilSlots {
  /** The spoil that is selected in the bag; it stays selected while the list changes. */
  private chosen: number | undefined;
  private bag: readonly TrialSlot[] = [];
  /** What the selected slot has held since it was selected. */
  private held: number | undefined;

  constructor(
    view: BaseView,
    private readonly nodes: SpoilNodes,
    onChange: () => void = () => {},
  ) {
    const { slots, BagList } = nodes;
    slots.on(UIEvent.ClickItem, () => {
      this.held = this.worn;
      tapSlot(slots.selectedIndex);
    });
    BagList.on(UIEvent.ClickItem, () => {
      this.chosen = this.bag[BagList.selectedIndex]?.itemId;
    });
    const refresh = () => {
      this.Flush();
      onChange();
    };
    const { BagItemData } = BagData.Inst();
    view.AddSmartDataCare(TrialData.Inst().ResultData, refresh, 'TrialInfo');
    view.AddSmartDataCare(BagItemData, refresh, 'EquipShiLianChange');
    view.AddSmartDataCare(BagItemData, () => this.FlushCoin(), 'OtherChange');
    refresh();
    this.FlushCoin();
  }

  /** What is in the selected slot. */
  private get worn(): number | undefined {
    return TrialData.Inst().ResultData.TrialInfo.useItem[this.nodes.slots.selectedIndex];
  }

  /** The selected slot and the spoil selected in the bag, 0 for a free place; nothing while the lists are empty. */
  get selected(): { slot: number; worn: number; itemId: number } | undefined {
    const { slots, BagList } = this.nodes;
    const { worn } = this;
    const spoil = this.bag[BagList.selectedIndex];
    return worn === undefined || spoil === undefined
      ? undefined
      : { slot: slots.selectedIndex, worn, itemId: spoil.itemId };
  }

  private Flush(): void {
    const { slots, BagList } = this.nodes;
    const shown = GetTrialInfoUseItemShow();
    slots.SetData(shown);
    // The next spoil goes into the first free slot, unless the player has chosen another one.
    if (this.worn === undefined || this.worn !== this.held) {
      const free = shown.findIndex(({ itemId }) => itemId === TrialSlotState.Empty);
      slots.selectedIndex = Math.max(0, free);
      this.held = this.worn;
    }
    this.bag = GetTrialBagList();
    BagList.SetData(this.bag);
    const place = this.bag.findIndex(({ itemId }) => itemId === this.chosen);
    BagList.selectedIndex = Math.max(0, place);
    this.chosen = this.bag[BagList.selectedIndex]?.itemId;
  }

  private FlushCoin(): void {
    const coin = CfgShiLianOtherShiLianCoinId();
    UH.GoldIcon(this.nodes.CurrencyIcon, coin);
    UH.SetText(this.nodes.CurrencyNum, DataHelper.ConverMoney(Item.GetNum(coin)));
  }
}
