import { Language } from '#config/Language';
import { bit } from '#framework/helpers/bit';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import type { FishBoxReward } from '../FishState';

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
    UH.SetText(this.viewNode.AttrCur, `${AttrShows[type + 1]}${current}${unit}`);
    UH.SetText(this.viewNode.AttrNext, next === undefined ? '' : `${next}${unit}`);
  }
}

/** What a purchase brings on top; a tap takes it. */
export class FishBoxUpRewardCell extends BaseItem<FishBoxReward> {
  override viewNode = {
    Cell: child<ItemCell>(),
    Block: child<UIObject>(),
    ObjFetched: child<UIObject>(),
    redPoint: child<RedPoint>(),
    Pro: child<UILoader>(),
  };

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.Block.onClick(this.OnClickFetch, this);
  }

  override SetData(reward: FishBoxReward): void {
    super.SetData(reward);
    const { Cell, Block, ObjFetched, redPoint, Pro } = this.viewNode;
    const { item, is_fetch, can_fetch } = reward;
    Cell.SetData(Item.Create(item, { is_num: true }));
    Block.visible = can_fetch;
    ObjFetched.visible = is_fetch;
    redPoint.SetNum(can_fetch);
    UH.SpriteName(Pro, 'FishBoxUp', is_fetch || can_fetch ? 'FenGeFuGaoLiang' : 'FenGeFu');
  }

  private OnClickFetch(): void {
    const { seq, can_fetch } = this.GetData();
    if (!can_fetch) return;
    const data = FishData.Inst();
    const isFetched = () => bit.hasflag(data.ResultData.WaBaoInfo.collectionLevelFetchFlag, seq);
    askOnce(`showcase reward ${seq}`, data.ResultData, isFetched, () => {
      FishCtrl.Inst().SendWaBaoReqFetchCollectionLevelReward(seq);
    });
  }
}
