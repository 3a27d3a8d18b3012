/*
 * Shows the prizes of a finished draw and offers to draw again from the same pool. The opener
 * passes the pool and the rewards, while prices, ticket icon and the size of the larger draw are
 * read from LoopMineData. Both buy buttons go through drawPrizes and give it the closing of this
 * window as a callback, so the window leaves only when a new request is really sent.
 */
import { Language } from '#config/Language';
import { QualityColor } from '#framework/enums/QualityColor';
import { Format } from '#framework/helpers/Format';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_ItemData } from '#proto';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { drawPrizes } from './drawPrizes';
import { LoopMineData } from './LoopMineData';
import type { PrizePool } from './PrizePool';

class LoopRewardCell extends BaseItem<PB_ItemData> {
  override viewNode = { ItemCall: child<ItemCell>(), ItemName: child<UIText>() };

  override SetData(entry: PB_ItemData): void {
    super.SetData(entry);
    const { ItemCall, ItemName } = this.viewNode;
    const { itemId } = entry;
    ItemCall.SetData(Item.Create(entry, { is_num: true, is_click: false }));
    UH.SetText(ItemName, Item.GetName(itemId), QualityColor[Item.GetColor(itemId)]);
  }
}

interface ResultParam {
  show_type: PrizePool;
  reward: readonly PB_ItemData[];
}

/** What a draw has brought, and the way to the next one. */
@registView
export class LoopMineResult extends BaseView<ResultParam> {
  protected override viewRegcfg = {
    UIPackName: 'LoopMineExtra',
    ViewName: 'LoopMineResult',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'RewardShow', ExtendsClass: LoopRewardCell }];
  protected override viewNode = {
    BtnOne: child<CommonButtonBuy>(),
    BtnTen: child<CommonButtonBuy>(),
    RewardList: child<UIList>(),
    ClickJump: child<UIObject>(),
    ShowJump: child<UIObject>(),
    CostNum1: child<UIText>(),
    CostNum2: child<UIText>(),
    CostItem1: child<UILoader>(),
    CostItem2: child<UILoader>(),
  };

  override InitData({ show_type, reward }: ResultParam): void {
    const { viewNode: nodes } = this;
    const { BtnTitle } = Language.LoopMine;
    const data = LoopMineData.Inst();
    // The size of the larger draw is read once, so that the button's title, the price below it and
    // the request all use the same number.
    const count = data.GetOfferedCount(show_type);
    nodes.BtnOne.SetTitle(Format(BtnTitle, 1));
    nodes.BtnTen.SetTitle(Format(BtnTitle, count));
    for (const icon of [nodes.CostItem1, nodes.CostItem2]) UH.GoldIcon(icon, data.GetTicketId(show_type));
    UH.SetText(nodes.CostNum1, data.GetCostText(show_type, 1));
    UH.SetText(nodes.CostNum2, data.GetCostText(show_type, count));
    // drawPrizes runs the callback right after sending the request. If tickets are missing, no
    // draws are left or an earlier draw is still pending, the callback is not run and the window
    // stays open with its prizes.
    nodes.BtnOne.onClick(() => drawPrizes(show_type, 1, () => this.closeView()));
    nodes.BtnTen.onClick(() => drawPrizes(show_type, count, () => this.closeView()));
    nodes.ShowJump.visible = data.GetJumpPlay();
    // The mark is set from the stored flag after the flip, not from its own old state, so the two
    // can't drift apart. LoopMineView reads the same flag when prizes arrive, so a change made
    // here already counts for a draw started from this window.
    nodes.ClickJump.onClick(() => {
      data.SetJumpPlay(!data.GetJumpPlay());
      nodes.ShowJump.visible = data.GetJumpPlay();
    });
    nodes.RewardList.SetData(reward);
  }

  override OpenCallBack(): void {
    AudioManager.Inst()?.Play(AudioTag.HuoDeJingLi);
  }
}
