/*
 * Holds the two amounts that the artifact pages display, apart from the bag, so that the wheel can
 * count them up at its own pace. The wheel changes the numbers directly, readBag sets them back to
 * what is owned, and showAmounts writes them into a page's nodes.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ShenQiData } from './ShenQiData';

/** Energy and universal shards as both pages show them: while the wheel runs they grow stop by stop. */
export const shownAmounts = {
  energy: 0,
  chips: 0,

  // Replaces whatever a run has added or deducted, so it belongs before or after a run, not inside
  // one.
  readBag(): void {
    const data = ShenQiData.Inst();
    shownAmounts.energy = Item.GetNum(data.CfgOtherShenQiEnergyId());
    shownAmounts.chips = Item.GetNum(data.CfgOtherShenQiChip());
  },
};

/** Where a page shows the two. */
export const amountNodes = () => ({
  CurrencyIcon1: child<UILoader>(),
  CurrencyNum1: child<UIText>(),
  CurrencyIcon2: child<UILoader>(),
  CurrencyNum2: child<UIText>(),
});

/**
 * Draws the stored numbers only; a change to them stays unseen until this is called for the page.
 */
export function showAmounts(nodes: ReturnType<typeof amountNodes>): void {
  const data = ShenQiData.Inst();
  UH.SetIcon(nodes.CurrencyIcon1, Item.GetIconId(data.CfgOtherShenQiEnergyId()), ICON_TYPE.ITEM);
  UH.SetIcon(nodes.CurrencyIcon2, Item.GetIconId(data.CfgOtherShenQiChip()), ICON_TYPE.ITEM);
  UH.SetText(nodes.CurrencyNum1, DataHelper.ConverMoney(shownAmounts.energy));
  UH.SetText(nodes.CurrencyNum2, DataHelper.ConverMoney(shownAmounts.chips));
}
