/*
 * Offers a full day's idle boxes at once for a price that depends on how many such collections
 * were already made. The offer getter derives price and limit from the current stage row and the
 * server's count; Flush draws them and OnClickFetch checks them again before sending. The window
 * does not count a collection itself: it redraws when main_fb_info or the privilege data changes.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { mayPay } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { PrivilegeData } from '#game/offer/privilege/PrivilegeData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { ADVENTURE_OP_TYPE } from './ADVENTURE_OP_TYPE';
import { AdventureData } from './AdventureData';
import { askStages } from './askStages';
import { dailyBoxes, quickPrice } from './idleIncome';

/** A whole day's idle boxes at once, a few times a day at rising prices. */
@registView
export class MingXiangFastFetchView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'MingXiangFastFetch',
    ViewName: 'MingXiangFastFetchView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    Cell: child<ItemCell>(),
    TxtNum: child<UIText>(),
    UpperLimit: child<UIObject>(),
    BtnFetch: child<CommonButtonBuy>(),
    redPoint: child<RedPoint>(),
    GPcur: child<UIObject>(),
  };

  override InitData(): void {
    const { Board, BtnFetch } = this.viewNode;
    Board.SetData(new BoardData(this));
    BtnFetch.onClick(this.OnClickFetch, this);
    this.AddSmartDataCare(AdventureData.Inst().ResultData, () => this.Flush(), 'main_fb_info');
    // The privilege bonus is part of the number of boxes shown, so a change to the player's cards
    // must redraw the cell too.
    this.AddSmartDataCare(PrivilegeData.Inst().FlushData, () => this.Flush(), 'flush');
    this.Flush();
  }

  /** What the next collection costs and how many there are a day; nothing before the server has told. */
  private get offer() {
    // Computed on each access and not kept, so a click uses the count and stage known at that
    // moment even if Flush ran earlier.
    const { main_fb_info } = AdventureData.Inst().ResultData;
    const row = AdventureData.Inst().GetCurLvCfg();
    if (main_fb_info === undefined || row === undefined) return undefined;
    const { diaFetchNum } = main_fb_info;
    // diaFetchNum counts collections already made, so the price is that of the next one. With a
    // quick_num of 3, a count of 2 still allows one more and a count of 3 is used up.
    return { row, price: quickPrice(row, diaFetchNum), isUsedUp: diaFetchNum >= row.quick_num };
  }

  private Flush(): void {
    const { offer } = this;
    // Without an offer the window keeps what it shows; the first server message triggers
    // main_fb_info and brings the redraw.
    if (offer === undefined) return;
    const { Cell, TxtNum, UpperLimit, BtnFetch, redPoint, GPcur } = this.viewNode;
    const { row, price, isUsedUp } = offer;
    // The amount for the current stage, including the percentage the player's cards add.
    const num = dailyBoxes(row, AdventureData.Inst().GetGuajiRewardAdd());
    Cell.SetData(Item.Create({ item_id: CommonId.Box, num }, { is_num: true }));
    GPcur.visible = price > 0;
    // The dot marks a free collection, the price group above one that costs something, so the two
    // are not shown together.
    redPoint.SetNum(price === 0 ? 1 : 0);
    UpperLimit.visible = isUsedUp;
    // The click handler stays attached to the grey button; OnClickFetch answers with MaxTip when
    // the day's collections are used up.
    BtnFetch.greyed = isUsedUp;
    UH.SetText(TxtNum, price);
  }

  private OnClickFetch(): void {
    const { offer } = this;
    if (offer === undefined) return;
    const popups = PublicPopupCtrl.Inst();
    // The limit is tested before the price, so mayPay is not called for a collection that can't be
    // had. The request goes out only if mayPay agrees to the diamonds.
    if (offer.isUsedUp) popups.Center(Language.MingXiang.MaxTip);
    else if (mayPay(CommonId.Diamond, offer.price)) askStages(ADVENTURE_OP_TYPE.QUICK_FETCH_GUAJI);
  }
}
