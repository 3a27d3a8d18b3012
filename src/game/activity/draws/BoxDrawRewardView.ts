import type { CfgItem } from '#game/bag/CfgItem';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BoxDrawData } from './BoxDrawData';
import { BoxDrawType } from './BoxDrawType';
import { BoxShowView, boxShowNodes } from './BoxShowView';

/** A card out of the box: its item stays hidden until `ShowItem`. */
class BoxDrawRewardtem extends BaseItem<CfgItem> {
  override viewNode = { Cell: child<ItemCell>(), TxtName: child<UIText>() };

  override SetData(item: CfgItem): void {
    super.SetData(item);
    const { Cell, TxtName } = this.viewNode;
    Cell.SetData(Item.Create(item, { is_num: true }));
    UH.SetText(TxtName, Item.GetName(item.item_id));
    this.ShowItem(false);
  }

  ShowItem(isShown = true): void {
    this.viewNode.Cell.visible = isShown;
    this.viewNode.TxtName.visible = isShown;
  }
}

/** A box of the pets or with inscriptions opens. */
@registView
export class BoxDrawRewardView extends BoxShowView {
  protected override viewRegcfg = {
    UIPackName: 'BoxDrawReward',
    ViewName: 'BoxDrawRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.Block,
  };
  protected override extendsCfg = [
    { ResName: 'BoxDrawRewardItem', ExtendsClass: BoxDrawRewardtem },
    { ResName: 'BoxDrawRewardItem2', ExtendsClass: BoxDrawRewardtem },
  ];
  protected override viewNode = {
    ...boxShowNodes(),
    Card: child<BoxDrawRewardtem>(),
    Card0: child<BoxDrawRewardtem>(),
    Card1: child<BoxDrawRewardtem>(),
    Card2: child<BoxDrawRewardtem>(),
  };
  protected override readonly effects = { burst: 4164121, card: 4164122 };

  protected override get puppetName(): string {
    const { BoxGetType, BoxQuality = BoxDrawType.Normal } = BoxDrawData.Inst();
    return BoxGetType === GET_TYPE.PUT_REASON_INSCRIPTION_BOX ? `MingWen_Box${BoxQuality}` : 'sp_pet_box0';
  }

  protected override get card(): BoxDrawRewardtem {
    return this.viewNode.Card;
  }

  protected override fillCard(index: number): void {
    this.card.SetData(BoxDrawData.Inst().GetBoxRet(index)!);
    this.card.ShowItem();
  }

  protected override fillCards(): void {
    const { Card0, Card1, Card2 } = this.viewNode;
    const movement = this.view!.getTransition('FinalRetShow')!;
    const hooks = ['One', 'Two', 'Three'];
    for (const [index, card] of [Card0, Card1, Card2].entries()) {
      card.SetData(BoxDrawData.Inst().GetBoxRet(index)!);
      movement.setHook(hooks[index]!, () => card.ShowItem());
    }
  }
}
