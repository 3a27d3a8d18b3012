import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Item } from '#game/bag/Item';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';
import { WaBaoResultType } from '../FishConfig';
import { FishData } from '../FishData';

/** A find's picture and the plate of its quality beneath it. */
export function showFindIcon(plate: UILoader, icon: UILoader, itemId: number): void {
  UH.SpriteName(plate, 'CommonAtlas', `PinZhi${Item.GetColor(itemId)}`);
  UH.SetIcon(icon, Item.GetIconId(itemId), ICON_TYPE.KaoGu);
}

interface FindNodes {
  NameShow: UIText;
  SellNum: UIText;
  SellIcon: UILoader;
  NewObj: UIObject;
  GpRecord: UIObject;
}

/** What both result windows tell of the find that waits: its name, its price, and whether it is a first or a record. */
export function showFind({ NameShow, SellNum, SellIcon, NewObj, GpRecord }: FindNodes): void {
  const data = FishData.Inst();
  const { result, itemData } = data.ResultData.WaBaoItemInfo;
  const itemId = itemData?.itemId ?? 0;
  UH.SetText(NameShow, Item.GetName(itemId), Item.QuaColor(itemId));
  UH.SetText(SellNum, Item.GetSfbPrice(itemId));
  UH.SetIcon(SellIcon, Item.GetIconId(data.CfgOtherBoxUpItem()), ICON_TYPE.ITEM);
  NewObj.visible = result === WaBaoResultType.yes_new_get;
  GpRecord.visible = result === WaBaoResultType.yes_new_record;
}
