/*
 * Shows the channel's gifts as a list of buttons with the details of the selected one beside it.
 * The rows and their state come from ShouQActData, and both action buttons pass the selected type
 * to ShouQActCtrl. Every change of the data's flush counter fetches the gifts again and refills
 * the list, with OnChangeAct as its selection callback. The gifts array and the list on screen
 * have to be replaced together, because the selected index is looked up in that array.
 */
import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import type { ChannelGiftRow } from '#config/tables/events';
import { Cfg } from '#config/tables/index';
import { Item } from '#game/bag/Item';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem, BaseItemGB } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ShouQActCtrl } from './ShouQActCtrl';
import { SHARE_GIFT, ShouQActData } from './ShouQActData';

/** The gift for asking the customer service. */
const serviceGift = 5;
const packageName = 'ShouQAct';

class ShouQButtonTitle extends BaseItemGB<ChannelGiftRow> {
  override viewNode = { Title: child<UIText>(), TitleSelect: child<UIText>(), RedPoint: child<RedPoint>() };

  override SetData(gift: ChannelGiftRow): void {
    super.SetData(gift);
    const { Title, TitleSelect, RedPoint } = this.viewNode;
    UH.SetText(Title, gift.title);
    UH.SetText(TitleSelect, gift.title);
    RedPoint.SetNum(ShouQActData.Inst().GetRemind(gift.type));
  }
}

class ShouQRewardCell extends BaseItem<ItemAmount> {
  override viewNode = { Cell: child<ItemCell>(), Num: child<UIText>() };

  override SetData(reward: ItemAmount): void {
    super.SetData(reward);
    this.viewNode.Cell.SetData(Item.Create(reward));
    UH.SetText(this.viewNode.Num, reward.num);
  }
}

/** The gifts that the channel grants for what players do there. Without any it closes at once. */
@registView
export class ShouQActView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: packageName,
    ViewName: 'ShouQActView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ButtonTitle', ExtendsClass: ShouQButtonTitle },
    { ResName: 'RewardCell', ExtendsClass: ShouQRewardCell },
  ];
  protected override viewNode = {
    Title: child<UILoader>(),
    Desc: child<UIText>(),
    Desc2: child<UIText>(),
    BtnClose: child<UIObject>(),
    BtnList: child<UIList>(),
    RewardList: child<UIList>(),
    BtnFetch: child<UIObject>(),
    BtnGoto: child<CommonButtonBuy>(),
  };
  private gifts: readonly ChannelGiftRow[] = [];
  /**
   * A type, not an index. No gift on offer can have -1, so the first fill falls back to the first
   * gift.
   */
  private sel_type = -1;

  override InitData(): void {
    const { BtnClose, BtnGoto, BtnFetch } = this.viewNode;
    BtnClose.onClick(this.closeView, this);
    // sel_type is read at the click, so both buttons act on the gift that is selected then and not
    // on the one from the start.
    BtnGoto.onClick(() => ShouQActCtrl.Inst().SendShouQMessageToSdk(this.sel_type));
    BtnFetch.onClick(() => ShouQActCtrl.Inst().SendFetch(this.sel_type));
    this.AddSmartDataCare(ShouQActData.Inst().flush_info, () => this.FlushBtnList(), 'flush');
    this.FlushBtnList();
  }

  private FlushBtnList(): void {
    const { BtnList } = this.viewNode;
    this.gifts = ShouQActData.Inst().GetShouQActList();
    if (this.gifts.length === 0) {
      this.closeEmpty();
      return;
    }
    // The selection is found again by type because positions move: with types 0, 1, 2, 3 and type
    // 2 selected, using up type 1 moves type 2 from index 2 to 1. A selected gift that has left
    // the list gives -1, which becomes 0.
    const shown = this.gifts.findIndex(({ type }) => type === this.sel_type);
    BtnList.SetData(this.gifts, () => this.OnChangeAct(), Math.max(0, shown));
  }

  private OnChangeAct(): void {
    const { Title, Desc, Desc2, RewardList, BtnFetch, BtnGoto } = this.viewNode;
    // The row exists because FlushBtnList leaves before filling the list when there are no gifts,
    // and fills it from this same array.
    const gift = this.gifts[this.viewNode.BtnList.selectedIndex]!;
    const { type, show, is_open, reward } = gift;
    const data = ShouQActData.Inst();
    this.sel_type = type;
    UH.SpriteName(Title, packageName, `_LocShouQAct${type}`);
    UH.SetText(Desc, show);
    RewardList.visible = is_open === 1;
    Desc2.visible = !RewardList.visible;
    RewardList.SetData(reward);
    if (type === serviceGift)
      UH.SetText(Desc2, Language.ShouQAct.Desc2_5 + (Cfg.CfgLingFuliData?.other[0]?.kefu_qq ?? ''));
    // One of the two buttons shows at a time. With 2 done, 1 taken and a limit of 3, the gift can
    // be fetched; once 2 are taken, BtnGoto is back.
    BtnFetch.visible = data.GetRemind(type) > 0;
    BtnGoto.visible = !BtnFetch.visible;
    // Other limited gifts leave the list when they are used up, while the one for sharing stays
    // and has to say that it was taken.
    const isTaken = type === SHARE_GIFT && data.IsUsedUp(type);
    BtnGoto.SetTitle(isTaken ? Language.ActCommon.YiLingQu : (Language.ShouQAct.BtnTest[type] ?? ''));
  }
}
