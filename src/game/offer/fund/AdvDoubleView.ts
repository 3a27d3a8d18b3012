/*
 * Lets the player choose between two ways of taking one reward and leaves the effect of each to
 * the caller. `InitData` fills the window and ties each button to one of the caller's callbacks;
 * both go through `choose`. The view itself claims nothing and starts no advert, and it passes the
 * item on with the amount it was given.
 */
import type { ItemAmount } from '#config/tables/cells';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';

export interface AdvDoubleViewData {
  title: string;
  desc: string;
  show_item: ItemAmount;
  /** Runs when the player chooses the advert. */
  adv_func: () => void;
  /** Runs when the player takes the plain reward. */
  get_func: () => void;
  /** The text's alignment, if not the package's. */
  align?: UIText['align'];
}

/** Offers a reward plainly, or doubled for an advert. */
@registView
export class AdvDoubleView extends BaseView<AdvDoubleViewData> {
  protected override viewRegcfg = {
    UIPackName: 'AdvDoubleReward',
    ViewName: 'AdvDoubleRewardView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Desc: child<UIText>(),
    Cell: child<ItemCell>(),
    BtnAdv: child<UIObject>(),
    BtnGet: child<UIObject>(),
  };

  override InitData({ title, desc, show_item, adv_func, get_func, align }: AdvDoubleViewData): void {
    const { Board, Desc, Cell, BtnAdv, BtnGet } = this.viewNode;
    Board.SetData(new BoardData(this, title));
    UH.SetText(Desc, desc);
    if (align !== undefined) Desc.align = align;
    Cell.SetData(Item.Create(show_item, { is_num: true }));
    BtnAdv.onClick(() => this.choose(adv_func));
    BtnGet.onClick(() => this.choose(get_func));
  }

  private choose(act: () => void): void {
    // The window is told to close before the callback runs, so a callback may open another window
    // or throw without leaving this one waiting for a second choice. Closing by any way other than
    // the two buttons runs neither callback.
    this.closeView();
    act();
  }
}
