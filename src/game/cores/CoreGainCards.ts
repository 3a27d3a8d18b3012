/*
 * Draws the gains of a core box, as a single card with a progress bar and as a row of cards side
 * by side. CoreGainCard keeps its gain so that showCounted can be called again and again with a
 * rising count, and so needs SetData first. Levels and needs come from CoreCrisisData, the number
 * owned from the bag, which is expected to hold the box's chips already.
 */
import { cardsPerBox } from '#game/activity/draws/OpenedBox';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { CoreBoxGain } from './CoreCrisisBoxData';
import type { CoreCrisisCard } from './CoreCrisisCard';
import { CoreCrisisData } from './CoreCrisisData';

/**
 * The picture's name ends in the number of the kind, such as HuiZhang1 for Mount.
 */
const badge = (loader: UILoader, { type }: CoreBoxGain) =>
  UH.SpriteName(loader, 'CoreCrisisBox', `HuiZhang${type}`);

/** One card out of the box, with the chips on the way to the core's next level. */
export class CoreGainCard extends BaseItem<CoreBoxGain> {
  override viewNode = {
    CcMainCard: child<CoreCrisisCard>(),
    LrIconSmall: child<UILoader>(),
    LrIcon: child<UILoader>(),
    LblNum: child<UIText>(),
    PbCore: child<UIProgressBar>(),
    RtProg: child<UIText>(),
  };

  /** Shows the chips as they were before the box. */
  override SetData(gain: CoreBoxGain): void {
    super.SetData(gain);
    const { CcMainCard, LrIconSmall, LrIcon, LblNum } = this.viewNode;
    CcMainCard.SetType(gain.type);
    CcMainCard.SetLv(CoreCrisisData.Inst().GetCoreLevel(gain.type));
    badge(LrIconSmall, gain);
    badge(LrIcon, gain);
    UH.SetText(LblNum, `+${gain.num}`);
    this.showCounted(0);
  }

  /** Shows so many chips of the gain as counted. */
  showCounted(count: number): void {
    const { PbCore, RtProg } = this.viewNode;
    const { type, num } = this.GetData();
    const { need_item, need_num } = CoreCrisisData.Inst().GetCCparam(type);
    // The gain is taken off the bag's number and given back as it is counted. With 50 in the bag
    // and a gain of 10, a count of 4 shows 44; a count beyond 10 stays at 50.
    const value = Item.GetNum(need_item) - num + Math.min(count, num);
    const isHighest = need_num === 0;
    // The highest level has no need to measure against, so the bar is full and the text shows the
    // number alone.
    PbCore.max = isHighest ? 1 : need_num;
    PbCore.value = isHighest ? 1 : value;
    UH.SetText(RtProg, `<size=36>${value}</size>${isHighest ? '' : `/${need_num}`}`);
  }
}

/** All cards of a box side by side. */
export class CoreGainCards extends BaseItem<readonly CoreBoxGain[]> {
  override viewNode = {
    CcRetCard1: child<CoreCrisisCard>(),
    CcRetCard2: child<CoreCrisisCard>(),
    CcRetCard3: child<CoreCrisisCard>(),
    LrRetIcon1: child<UILoader>(),
    LrRetIcon2: child<UILoader>(),
    LrRetIcon3: child<UILoader>(),
    LblRetNum1: child<UIText>(),
    LblRetNum2: child<UIText>(),
    LblRetNum3: child<UIText>(),
  };

  override SetData(gains: readonly CoreBoxGain[]): void {
    const { viewNode } = this;
    const cards = [viewNode.CcRetCard1, viewNode.CcRetCard2, viewNode.CcRetCard3];
    const icons = [viewNode.LrRetIcon1, viewNode.LrRetIcon2, viewNode.LrRetIcon3];
    const labels = [viewNode.LblRetNum1, viewNode.LblRetNum2, viewNode.LblRetNum3];
    // Runs over all places, not just the gains: unused ones are hidden, and shown again if a later
    // call fills them. The three lists must hold at least cardsPerBox parts.
    for (let index = 0; index < cardsPerBox; index++) {
      const gain = gains[index];
      for (const part of [cards[index]!, icons[index]!, labels[index]!]) part.visible = gain !== undefined;
      if (gain === undefined) continue;
      cards[index]!.SetType(gain.type);
      cards[index]!.SetLv(CoreCrisisData.Inst().GetCoreLevel(gain.type));
      badge(icons[index]!, gain);
      UH.SetText(labels[index], `+${gain.num}`);
    }
  }
}
