import type { FuLiBiTable } from '#config/tables/events';
import { RechargeData } from '#game/orders/RechargeData';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FuLiBiCtrl } from './FuLiBiCtrl';
import { FuLiBiData } from './FuLiBiData';

/** The larger packet holds more, and says so. */
const largePacket = 1;

class HongBaoItem extends BaseItem<FuLiBiTable['gift_configuration'][number]> {
  override viewNode = { Price: child<UIText>(), DescNode: child<UIObject>(), BtnSure: child<UIButton>() };

  override SetData(packet: FuLiBiTable['gift_configuration'][number]): void {
    super.SetData(packet);
    const { Price, DescNode, BtnSure } = this.viewNode;
    const { type, reward_group, price } = packet;
    UH.SetText(Price, RechargeData.UnitStrByGold(price));
    DescNode.visible = type === largePacket;
    BtnSure.onClick(() => {
      ViewManager.Inst().CloseView(FuLiBiHongBaoView);
      FuLiBiCtrl.Inst().SendBuyHongBao(reward_group, price);
    });
  }
}

/** One red packet a day, for money. */
@registView
export class FuLiBiHongBaoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FuLiBiHongBao',
    ViewName: 'FuLiBiHongBaoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [{ ResName: 'HongBaoItem', ExtendsClass: HongBaoItem }];
  protected override viewNode = { Item1: child<HongBaoItem>(), Item2: child<HongBaoItem>() };

  override InitData(): void {
    const { Item1, Item2 } = this.viewNode;
    const [small, large] = FuLiBiData.Inst().GetHongBaoList();
    if (small !== undefined) Item1.SetData(small);
    if (large !== undefined) Item2.SetData(large);
  }
}
