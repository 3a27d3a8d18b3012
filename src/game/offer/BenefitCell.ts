import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';

/** What a card or a VIP level grants, in words. */
export class BenefitCell extends BaseItem<{ describe: string }> {
  override viewNode = { Desc: child<UIText>() };

  override SetData(benefit: { describe: string }): void {
    super.SetData(benefit);
    UH.SetText(this.viewNode.Desc, benefit.describe);
  }
}
