import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { GiftItemRow } from '#config/tables/items';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { eventSources } from '#game/dialogs/GetWayData';
import { ItemInfoUseView } from '#game/dialogs/ItemInfoUseView';
import { ItemOptionalGiftView } from '#game/dialogs/ItemOptionalGiftView';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ViewManager } from '#ui/ViewManager';
import { Item } from './Item';

/** The `gift_type` of gifts of which the player chooses the content. */
const optionalGift = 3;

/** Opens the window in which an item is used; the player is told when there is none. */
export function useItem(itemId: number): void {
  if (Item.GetBigType(itemId) === ITEM_BIG_TYPE.Gift) {
    const isOptional = Item.GetConfig<GiftItemRow>(itemId)?.gift_type === optionalGift;
    ViewManager.Inst().OpenView(isOptional ? ItemOptionalGiftView : ItemInfoUseView, { itemId });
    return;
  }
  const way = Cfg.CfgGetWayData?.get_way[Item.GetConfig(itemId)?.use_msg ?? ''];
  if (way?.act_type && !eventSources.isActivityOpen(way.act_type)) {
    PublicPopupCtrl.Inst().Center(Language.Territory.ActNoOpen);
  } else if (way?.open_panel) ViewManager.Inst().OpenViewByKey(way.open_panel);
  else PublicPopupCtrl.Inst().Center(Language.Common.NotOpenTips1);
}
