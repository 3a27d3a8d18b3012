/*
 * Shows the packs as cards in a list that scrolls sideways, with a free gift and a countdown
 * beside them. InitPanel sets what stays the same, such as headings, scroll step and click
 * handlers; Flush brings arrows, gift, red dot and timer in line with TianXuanZhiLiData. Taking
 * the free gift goes through TianXuanZhiLiCtrl.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { Item } from '#game/bag/Item';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { ExtendCfg } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { PriceType } from '../PriceType';
import type { Pack } from '../pack/Pack';
import { PackCell } from '../pack/PackCell';
import { PackPanel } from '../pack/PackPanel';
import { TianXuanZhiLiCtrl } from './TianXuanZhiLiCtrl';
import { TianXuanZhiLiData } from './TianXuanZhiLiData';

const timeEffect = 4164111;
const noEffect = -1;
/** Packs that fit beside each other. */
const packsInView = 2;

/** A pack as a card. */
class TianXuanCell extends PackCell {
  override SetData(pack: Pack): void {
    super.SetData(pack);
    const row = TianXuanZhiLiData.Inst().GetGiftBySeq(pack.id);
    // Runs after the base class has filled the cell, so that the disabled button has the last
    // word. A price type outside the enum cannot be paid.
    if (row !== undefined && PriceType[row.price_type] === undefined) this.viewNode.BtnBuy.enabled = false;
  }
}

/** The recharge hub's page of the packs that are open for a few hours. */
class TianXuanPanel extends PackPanel {
  override viewNode = {
    List: child<UIList>(),
    FreeCell: child<ItemCell>(),
    Lbtitle1: child<UIText>(),
    Lbtitle2: child<UIText>(),
    Lbtitle3: child<UIText>(),
    timer: child<TimeMeter>(),
    EffTime: child<UIEffectShow>(),
    ImgRight: child<UIObject>(),
    ImgLeft: child<UIObject>(),
    redPoint: child<RedPoint>(),
  };

  protected get offer(): TianXuanZhiLiData {
    return TianXuanZhiLiData.Inst();
  }

  protected override InitPanel(): void {
    const { List, FreeCell, Lbtitle1, Lbtitle2, Lbtitle3, timer, EffTime, ImgRight, ImgLeft } = this.viewNode;
    // With fewer than three headings in the table the rest are undefined.
    const [first, second, third] = this.offer.GetTitle();
    UH.SetText(Lbtitle1, first);
    UH.SetText(Lbtitle2, second);
    UH.SetText(Lbtitle3, third);
    EffTime.PlayEff(timeEffect);
    // One step moves by a card and its gap. In a list 600 wide with a gap of 20, two cards of 290
    // fit, and the step is (600 + 20) / 2 = 310.
    List.scrollPane.scrollStep = (List.width + List.columnGap) / packsInView;
    ImgLeft.onClick(() => List.scrollPane.step(-1, true));
    ImgRight.onClick(() => List.scrollPane.step(1, true));
    FreeCell.onClick(() => {
      // Asked again at the click, because the time may have run out since the last Flush.
      if (this.offer.IsFreeOpen()) TianXuanZhiLiCtrl.Inst().SendFetchFree();
    });
    // The text has places for minutes and seconds, so days and hours are folded into the minutes:
    // 1 day, 2 hours and 5 minutes give (24 + 2) * 60 + 5 = 1565.
    timer.SetShowCallBack(({ day, hour, minute, second: seconds }) =>
      Format(Language.LeiChong.TimeStr, (day * 24 + hour) * 60 + minute, seconds),
    );
    super.InitPanel();
  }

  protected override Flush(): void {
    // Comes first, since the arrows below depend on how many items the list holds.
    super.Flush();
    const { List, ImgRight, ImgLeft, timer, FreeCell, redPoint } = this.viewNode;
    const { offer } = this;
    const isFree = offer.IsFreeOpen();
    const gift = offer.GetOtherCfg()?.free_reward_item[0];
    // A gift that can't be taken, whether fetched or out of time, is greyed and gets noEffect.
    const show = isFree ? { is_click: false } : { is_gray: true, eff: noEffect };
    // With two packs or fewer everything is in view, so both arrows are hidden.
    ImgRight.visible = List.numItems > packsInView;
    ImgLeft.visible = List.numItems > packsInView;
    // Without a gift in the table the cell is given undefined instead of an item.
    FreeCell.SetData(gift && Item.Create(gift, { is_num: true, ...show }));
    redPoint.SetNum(isFree);
    timer.StampTime(offer.closeTime, undefined, Language.WeekHaoLi.TimeLimit);
  }
}

/** For the hub that shows the page. */
export const tianXuanComponents: ExtendCfg[] = [
  { ResName: 'TianXuanZhiLiView', ExtendsClass: TianXuanPanel },
  { ResName: 'TianXuanCell', ExtendsClass: TianXuanCell },
];
