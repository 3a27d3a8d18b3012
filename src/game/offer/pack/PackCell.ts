/*
 * Draws a pack in a list row and passes a tap on its button to the pack's own offer, which decides
 * how it is bought. SetData redraws every part, so the cell can be given one pack after another.
 */
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import { effectPlayer } from '#game/widgets/EffectPlayer';
import type { UILabel } from '#platform/ui/UILabel';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { isSoldOut, type Pack, packsLeft } from './Pack';
import { showPrice } from './showPrice';

export const packNodes = () => ({
  Box: child<UILoader>(),
  TxtName: child<UIText>(),
  TxtValue: child<UIText>(),
  LbDis: child<UIText | UILabel>(),
  ListReward: child<UIList>(),
  TxtLimit: child<UIText>(),
  BtnBuy: child<CommonButtonBuy>(),
});

/** A pack for sale: what it brings, what is left of it, and the button that buys it. */
export class PackCell extends BaseItem<Pack> {
  override viewNode = packNodes();

  override onConstruct(): void {
    super.onConstruct();
    // Reads the pack at the tap, so a reused cell buys the one it shows now.
    this.viewNode.BtnBuy.onClick(() => this.GetData().offer.Buy(this.GetData()));
  }

  override SetData(pack: Pack): void {
    super.SetData(pack);
    const { Box, TxtName, TxtValue, LbDis, ListReward, TxtLimit, BtnBuy } = this.viewNode;
    const { offer, name, rewards, value = '', discount = '', limit, limitText = '', look = 1 } = pack;
    const is_gray = isSoldOut(pack);
    UH.SpriteName(Box, 'CommonItem', `GiftBox${look}`);
    UH.SetText(TxtName, name);
    UH.SetText(TxtValue, value);
    LbDis.text = discount;
    LbDis.visible = discount !== '';
    // With a limit of 3 and 1 bought, the text gets 2 and 3. A limit of 0 leaves it empty, which
    // also keeps the infinite remainder out of it.
    UH.SetText(TxtLimit, limit > 0 ? Format(limitText, packsLeft(pack), limit) : '');
    ListReward.SetData(Item.DefaultCreateListItem(rewards, { is_num: true, is_gray }));
    showPrice(BtnBuy, pack);
    // A sold-out pack, or an offer without effects, leaves both undefined.
    const { box, button } = (!is_gray && offer.effects) || {};
    BtnBuy.playEffect(button);
    const onBox = effectPlayer(this, 'BoxEffect');
    // Stops what an earlier pack may have left playing in this cell.
    if (box === undefined) onBox?.StopAllEff();
    else onBox?.PlayEff(box);
  }
}
