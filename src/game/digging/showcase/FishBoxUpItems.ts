/*
 * Provides two cells for the showcase upgrade: one compares a digging type's open slots at this
 * level and the next, the other claims a level reward.
 */
import { Language } from '#config/Language';
import { bit } from '#framework/helpers/bit';
import { StepRewardCell } from '#game/widgets/StepRewardCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';

/** The open slots of a digging type, now and at the next level. */
export interface SlotCounts {
  type: number;
  current: number;
  next: number | undefined;
}

export class FishBoxUpViewAttrItem extends BaseItem<SlotCounts> {
  override viewNode = { AttrCur: child<UIText>(), AttrNext: child<UIText>() };

  override SetData({ type, current, next }: SlotCounts): void {
    const { AttrShows, unit } = Language.Fish.FishBoxUp;
    // Types count from 0 but their labels are read one further on: type 0 takes AttrShows[1].
    UH.SetText(this.viewNode.AttrCur, `${AttrShows[type + 1]}${current}${unit}`);
    // The test is for undefined, not for a falsy value, so a count of 0 is still printed.
    UH.SetText(this.viewNode.AttrNext, next === undefined ? '' : `${next}${unit}`);
  }
}

export class FishBoxUpRewardCell extends StepRewardCell {
  protected override fetch(seq: number): void {
    const data = FishData.Inst();
    // A function rather than a stored result, so each call reads bit seq of the flag as it stands
    // then.
    const isFetched = () => bit.hasflag(data.ResultData.WaBaoInfo.collectionLevelFetchFlag, seq);
    askOnce(`showcase reward ${seq}`, data.ResultData, isFetched, () => {
      FishCtrl.Inst().SendWaBaoReqFetchCollectionLevelReward(seq);
    });
  }
}
