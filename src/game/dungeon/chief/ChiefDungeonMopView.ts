/*
 * Puts a sweep offer before the player and sends the request once it is confirmed. Callers enter
 * through askSweep, which opens the window only if no sweep of that stage still waits for its
 * answer. InitData shows the offer and ties it to the stage's record, and OnClickSure checks it
 * again before anything is sent.
 */
import { Language } from '#config/Language';
import { CommonId } from '#framework/enums/CommonId';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard3 } from '#ui/frames/CommonBoard3';
import { child } from '#ui/nodes';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { holdOffer, offerOf } from '#ui/popups/holdOffer';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { DungeonCtrl } from './DungeonCtrl';
import { DungeonData, type SweepOffer } from './DungeonData';
import { LINGZHU_OP_TYPE } from './LINGZHU_OP_TYPE';

/**
 * The key holds only the stage, so a single sweep and a one-key sweep of the same stage block each
 * other.
 */
const requestOf = ({ param_seq }: SweepOffer) => `sweep ${param_seq}`;

/** Asks the player, unless the last sweep there is unanswered: the next one has another price. */
export function askSweep(offer: SweepOffer): void {
  if (!isUnanswered(requestOf(offer))) ViewManager.Inst().OpenView(ChiefDungeonMopView, offer);
}

/** Asks before chiefs are swept: what it brings and what it costs. */
@registView
export class ChiefDungeonMopView extends BaseView<SweepOffer> {
  protected override viewRegcfg = {
    UIPackName: 'DungeonExtra',
    ViewName: 'ChiefDungeonMopView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<CommonBoard3>(),
    RewardList: child<UIList>(),
    Cost: child<UIObject>(),
    CostImage: child<UILoader>(),
    Num: child<UIText>(),
    BtnSure: child<UIButton>(),
    TimeShow: child<UIText>(),
  };
  /**
   * Stands in until InitData puts the real check of the offer here.
   */
  private holds = () => true;

  override InitData(offer: SweepOffer): void {
    const { Board, RewardList, Cost, CostImage, Num, BtnSure, TimeShow } = this.viewNode;
    Board.SetData(new BoardData(this, offer.name));
    RewardList.SetData(Item.DefaultCreateListItem(offer.item_list));
    Cost.visible = !offer.is_free;
    UH.GoldIcon(CostImage, CommonId.Diamond);
    UH.SetText(Num, offer.cost_num);
    UH.SetText(TimeShow, Format(Language.Dungeon.TodayLastTime, offer.last_time));
    // The handler keeps the offer that was shown, so the price and count sent are those the player
    // has read.
    BtnSure.onClick(() => this.OnClickSure(offer));
    const data = DungeonData.Inst();
    this.holds = holdOffer(
      this,
      offerOf(data.chief_flush_info, () => data.GetSCLingZhuInfo(offer.param_seq)),
    );
  }

  private OnClickSure(offer: SweepOffer): void {
    const { cost_num, param_seq, count } = offer;
    if (!this.holds()) return;
    // A free offer costs 0 and passes with any balance. For several sweeps cost_num is already the
    // sum, so it is not multiplied by count here.
    if (BagData.Inst().getItemNum(CommonId.Diamond) < cost_num) {
      PublicPopupCtrl.Inst().Center(Language.Dungeon.DiamondLack);
      return;
    }
    const data = DungeonData.Inst();
    // The sweep_count of the stage is the value that a sweep changes, so it is what the request is
    // watched by.
    const isAsked = askChange(
      requestOf(offer),
      data.chief_flush_info,
      () => data.GetSCLingZhuInfo(param_seq)?.sweep_count,
      () => DungeonCtrl.Inst().SendCSLingZhuReq(LINGZHU_OP_TYPE.Mop, param_seq, count),
    );
    // The window stays open when the request was not made, as it does after the two early returns.
    if (isAsked) this.closeView();
  }
}
