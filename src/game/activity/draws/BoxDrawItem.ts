import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { TimeHelper } from '#config/time/TimeHelper';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency } from '#game/widgets/Currency';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { type BoxDrawOffer, freeBox, isPriced, openBox } from './boxDraws';

const waitFontSize = 24;

/** One of the three boxes and what it costs. Its window shows it anew when an advert was watched. */
export class BoxDrawItem extends BaseItem<BoxDrawOffer> {
  override viewNode = {
    Bg: child<UILoader>(),
    Title: child<UILoader>(),
    Bottom: child<UILoader>(),
    Box: child<UILoader>(),
    BtnBuy: child<CommonButtonBuy>(),
    Times: child<UIText>(),
    CurrencyShow: child<Currency>(),
  };
  private waitTimer: TimerHandle | undefined;
  private titleSize = 0;

  override onConstruct(): void {
    super.onConstruct();
    const { BtnBuy } = this.viewNode;
    this.titleSize = BtnBuy.GetTitle().fontSize;
    BtnBuy.onClick(() => openBox(this.GetData()));
  }

  override SetData(offer: BoxDrawOffer): void {
    super.SetData(offer);
    const { Bg, Title, Bottom, Box } = this.viewNode;
    const { index } = offer;
    const kind = offer.AdType === AdType.inscription_tower_draw ? offer.AdType : '';
    Bg.icon = `loader/limit_core/CoreBoxDiBan${index}`;
    Title.icon = `loader/limit_core/_LocCoreBoxTitle${index}`;
    Bottom.icon = `loader/limit_core/CoreBoxTuo${index}`;
    UH.SpriteName(Box, 'BoxDraw', `Box${index}${kind}`);
    this.flush();
  }

  private flush(): void {
    const offer = this.GetData();
    Timer.Inst().CancelTimer(this.waitTimer);
    this.viewNode.BtnBuy.GetTitle().fontSize = this.titleSize;
    if (offer.price !== undefined && isPriced(offer)) this.showPrice(offer.price);
    else this.showAdvert(offer.AdType);
  }

  private showPrice({ item_id, num }: ItemAmount): void {
    const { BtnBuy, Times, CurrencyShow } = this.viewNode;
    BtnBuy.SetBg('AnNiuZhong_Lv', 'CommonButton');
    BtnBuy.greyed = false;
    BtnBuy.ShowRedPoint(false);
    BtnBuy.SetIcon2(true, item_id);
    BtnBuy.title = String(num);
    CurrencyShow.visible = true;
    CurrencyShow.SetCurrencyId(item_id, true);
    CurrencyShow.BtnAddShow(false);
    UH.SetText(Times, '');
  }

  private showAdvert(type: AdType): void {
    const { BtnBuy, Times, CurrencyShow } = this.viewNode;
    const { left, next, isReady } = freeBox(type);
    CurrencyShow.visible = false;
    BtnBuy.SetBg('AnNiuXiao_Lv', 'CommonButton');
    BtnBuy.SetIcon(true, 'GuangGaoTuBiao');
    BtnBuy.greyed = !isReady;
    BtnBuy.ShowRedPoint(isReady);
    UH.SetText(Times, left === undefined ? '' : Format(Language.LimitCoreDraw.FreeLimitTime, left));
    if (next <= gameClock.server) {
      BtnBuy.title = Language.ActCommon.Free;
      return;
    }
    BtnBuy.GetTitle().fontSize = waitFontSize;
    const tick = () => {
      BtnBuy.title = TimeHelper.TimeformatDHMS(next - gameClock.server);
    };
    this.waitTimer = Timer.Inst().AddCountDownCT(tick, () => this.flush(), next);
  }

  override onDestroy(): void {
    super.onDestroy();
    Timer.Inst().CancelTimer(this.waitTimer);
  }
}
