import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { QualityColorOL } from '#framework/enums/QualityColor';
import { Item } from '#game/bag/Item';
import type { UIButton } from '#platform/ui/UIButton';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { PB_WaBaoItemData } from '#proto';
import { BaseView } from '#ui/BaseView';
import type { NodeMap } from '#ui/nodes';
import { UH } from '#ui/UH';
import { WaBaoResultType } from '../FishConfig';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';

const outlineWidth = 2;

interface FindNodes extends NodeMap {
  BtnSell: UIButton;
  NameShow: UIText;
  SellNum: UIText;
  SellIcon: UILoader;
  NewObj: UIObject;
  GpRecord: UIObject;
}

/** Offers the find that waits, always the one that the server told of last: its name, its price, and how rare it is. */
export abstract class FindView extends BaseView {
  protected abstract override viewNode: FindNodes;

  override InitData(): void {
    this.viewNode.BtnSell.onClick(this.OnClickSell, this);
    this.AddSmartDataCare(FishData.Inst().ResultData, () => this.follow(), 'WaBaoItemInfo');
    this.Flush();
  }

  protected get find(): PB_WaBaoItemData | undefined {
    return FishData.Inst().ResultData.WaBaoItemInfo.itemData ?? undefined;
  }

  private follow(): void {
    if (this.find === undefined) this.closeView();
    else this.Flush();
  }

  protected Flush(): void {
    const { NameShow, SellNum, SellIcon, NewObj, GpRecord } = this.viewNode;
    const { find } = this;
    if (find === undefined) return;
    const data = FishData.Inst();
    const { result } = data.ResultData.WaBaoItemInfo;
    UH.SetText(NameShow, Item.GetName(find.itemId), Item.QuaColor(find.itemId));
    NameShow.outline = { color: QualityColorOL[Item.GetColor(find.itemId)] ?? 0, width: outlineWidth };
    UH.SetText(SellNum, data.GetSellPrice(find.itemId));
    UH.SetIcon(SellIcon, Item.GetIconId(data.CfgOtherBoxUpItem()), ICON_TYPE.ITEM);
    NewObj.visible = result === WaBaoResultType.yes_new_get;
    GpRecord.visible = result === WaBaoResultType.yes_new_record;
    this.showFind(find);
  }

  protected abstract showFind(find: PB_WaBaoItemData): void;

  private OnClickSell(): void {
    FishCtrl.Inst().SendWaBaoReqSell();
    this.closeView();
  }

  override CloseCallBack(): void {
    FishData.Inst().IsAutoWabao();
  }
}
