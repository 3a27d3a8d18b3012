/*
 * Fills a shop cell for one box offer: four pictures chosen by the box index, and a buy button
 * that carries either a diamond price or an advert icon. For the advert box the button's state
 * comes from freeCoreBox, and a countdown calls FlushAdShow again when the wait ends. A tap hands
 * the stored offer to openCoreBox, which makes its own checks.
 */
import { Language } from '#config/Language';
import { TimeHelper } from '#config/time/TimeHelper';
import { COLORS } from '#framework/enums/COLORS';
import { CommonId } from '#framework/enums/CommonId';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UILoader } from '#platform/ui/UILoader';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { CoreCrisisBoxType } from './CoreCrisisBoxType';
import { type CoreBoxOffer, freeCoreBox, openCoreBox } from './coreBoxes';

/** A box of core chips and its price. Its window shows it anew when an advert was watched. */
export class ShopBoxItemCell extends BaseItem<CoreBoxOffer> {
  override viewNode = {
    Bg: child<UILoader>(),
    Title: child<UILoader>(),
    Bottom: child<UILoader>(),
    Box: child<UILoader>(),
    BtnBuy: child<CommonButtonBuy>(),
  };
  private waitTimer: TimerHandle | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnBuy.onClick(this.OnClickBuy, this);
  }

  override SetData(offer: CoreBoxOffer): void {
    super.SetData(offer);
    const { Bg, Title, Bottom, Box, BtnBuy } = this.viewNode;
    const { index, price } = offer;
    Bg.icon = `loader/limit_core/CoreBoxDiBan${index}`;
    Title.icon = `loader/limit_core/_LocCoreBoxTitle${index}`;
    Bottom.icon = `loader/limit_core/CoreBoxTuo${index}`;
    Box.icon = `loader/limit_core/CoreBox${index}`;
    // Paid boxes are finished after icon and price; only the Normal box goes on to the advert
    // styling and its countdown.
    if (index !== CoreCrisisBoxType.Normal) {
      BtnBuy.SetIcon(true, `Item${CommonId.Diamond}`);
      BtnBuy.title = String(price);
      return;
    }
    BtnBuy.SetBg('AnNiuXiao_Lv', 'CommonButton');
    BtnBuy.SetStroke(2, COLORS.Green2);
    BtnBuy.SetColor(COLORS.White);
    BtnBuy.SetIcon(true, 'GuangGaoTuBiao');
    this.FlushAdShow();
  }

  FlushAdShow(): void {
    const { BtnBuy } = this.viewNode;
    const { isReady, next } = freeCoreBox();
    BtnBuy.greyed = !isReady;
    BtnBuy.ShowRedPoint(isReady);
    // This method runs again from SetData and from the end of its own countdown, so the old timer
    // goes first; otherwise two could write the same title.
    Timer.Inst().CancelTimer(this.waitTimer);
    if (next <= gameClock.server) {
      BtnBuy.title = Language.ActCommon.Free;
      return;
    }
    const tick = () => {
      // The rest is worked out from the server clock on each tick instead of being counted down,
      // so it can't drift.
      BtnBuy.title = TimeHelper.TimeformatDHMS(next - gameClock.server);
    };
    this.waitTimer = Timer.Inst().AddCountDownCT(tick, () => this.FlushAdShow(), next);
  }

  OnClickBuy(): void {
    openCoreBox(this.GetData());
  }

  override onDestroy(): void {
    super.onDestroy();
    // A countdown still running would go on writing to the button of a destroyed cell.
    Timer.Inst().CancelTimer(this.waitTimer);
  }
}
