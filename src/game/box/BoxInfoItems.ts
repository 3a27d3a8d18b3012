import { EquipQuality } from '#config/names/EquipNames';
import { QualityColor } from '#framework/enums/QualityColor';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import type { BoxUpReward } from './boxLevel';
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
    const name = EquipQuality[odds.quality]?.replace(/[【】]/g, '');
    UH.SetText(this.viewNode.TxtName, name, QualityColor[odds.quality]);
    UH.SetText(this.viewNode.TxtRate, `${Number(odds.rate) / 100}%`);
  }
}

/** What a step towards the next level brings; a tap takes it. */
export class BoxUpRewardCell extends BaseItem<BoxUpReward> {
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

  override SetData(step: BoxUpReward): void {
    super.SetData(step);
    const { Cell, Block, ObjFetched, redPoint, Pro } = this.viewNode;
    Cell.SetData(Item.Create(step.reward, { is_num: true }));
    Block.visible = step.can_fetch;
    ObjFetched.visible = step.is_fetch;
    redPoint.SetNum(step.can_fetch ? 1 : 0);
    UH.SpriteName(Pro, 'BoxInfo', step.is_fetch || step.can_fetch ? 'FenGeFuGaoLiang' : 'FenGeFu');
  }

  OnClickFetch(): void {
    const { seq, can_fetch } = this.GetData();
    if (can_fetch) fetchStepReward(seq);
  }
}

/** The steps towards the next level with what they bring; more than fit are scrolled. */
export class BoxSteps extends BaseItem {
  override viewNode = { ProBar: child<UIProgressBar>(), ListReward: child<UIList>() };

  show({ val, max }: { val: number; max: number }, rewards: readonly BoxUpReward[]): void {
    const { ProBar, ListReward } = this.viewNode;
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
