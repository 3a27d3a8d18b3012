/*
 * Holds the small parts of the box level window: a cell for the odds of a quality, a cell for a
 * step's reward, and the bar that sets the steps under their rewards.
 */
import { EquipQuality } from '#config/names/EquipNames';
import { QualityColor } from '#framework/enums/QualityColor';
import { StepRewardCell } from '#game/widgets/StepRewardCell';
import type { StepReward } from '#game/widgets/stepRewards';
import type { UIList } from '#platform/ui/UIList';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { fetchStepReward } from './boxLevel';

/** How likely a quality is. */
export interface QualityOdds {
  quality: number;
  /** In hundredths of a percent. */
  rate: string;
}

export class BoxCurColorCell extends BaseItem<QualityOdds> {
  override viewNode = { TxtName: child<UIText>(), TxtRate: child<UIText>() };

  override SetData(odds: QualityOdds): void {
    super.SetData(odds);
    // The quality names carry full-width brackets, which are stripped here. A quality without a
    // name gives undefined.
    const name = EquipQuality[odds.quality]?.replace(/[【】]/g, '');
    UH.SetText(this.viewNode.TxtName, name, QualityColor[odds.quality]);
    // A rate of "1250" becomes 12.5%.
    UH.SetText(this.viewNode.TxtRate, `${Number(odds.rate) / 100}%`);
  }
}

export class BoxUpRewardCell extends StepRewardCell {
  protected override fetch = fetchStepReward;
}

/** The steps towards the next level with what they bring; more than fit are scrolled. */
export class BoxSteps extends BaseItem {
  override viewNode = { ProBar: child<UIProgressBar>(), ListReward: child<UIList>() };

  /**
   * `max` serves both as the number of steps on the bar's scale and as its width, so one unit of
   * `val` covers one unit of width and the reward list, equally wide, lines up with the bar.
   */
  show({ val, max }: { val: number; max: number }, rewards: readonly StepReward[]): void {
    const { ProBar, ListReward } = this.viewNode;
    // Centres the bar: in a width of 600 a `max` of 400 starts at 100. A `max` of 800 would give
    // -100 and is held at 0, so the surplus runs out on the right.
    const left = Math.max((this.width - max) / 2, 0);
    ProBar.x = left;
    ListReward.x = left;
    ProBar.width = max;
    ProBar.max = max;
    ProBar.value = val;
    ListReward.width = max;
    ListReward.SetData(rewards);
  }
}
