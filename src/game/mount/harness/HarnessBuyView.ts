/*
 * Runs the harness shop: it lists the offers, sells them and refreshes them. All state comes from
 * MountData.harness_info; each new message raises buyflush, on which the view decides whether the
 * offers are new and redraws them. New offers are first covered by an effect in their cells while
 * the view's buttons rest. Purchases and refreshes go out through MountCtrl, guarded by shared
 * keys so that they do not cross.
 */
import { AttrHelper } from '#config/helpers/AttrHelper';
import { Language } from '#config/Language';
import { AttrListName } from '#config/names/AttrNames';
import type { AttrAmount } from '#config/tables/cells';
import type { MountHarnessBuyRow } from '#config/tables/growth';
import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { ItemColor } from '#framework/enums/ItemColor';
import { bit } from '#framework/helpers/bit';
import { storedText, storeText } from '#framework/helpers/storage';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { Item } from '#game/bag/Item';
import { tellLack } from '#game/bag/lacks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { askChange, askOnce } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { MOUNR_REQ_TYPE, ShopRefresh } from '../MOUNR_REQ_TYPE';
import { MountCtrl } from '../MountCtrl';
import { MountData } from '../MountData';

const sweepEffect = 4164148;
const redEffect = 4163010;
/** Seconds: an offer shows behind the sweep; a refresh can be followed by the next one. */
const sweepTime = 0.4;
const restTime = 1;
/** Set on a device that has seen the shop. */
const seenKey = 'isInitHarnessBuyView';

/** Offers can be bought one after the other without waiting. */
const purchase = (position: number) => `buy harness ${position}`;

const attrLine = ({ type, add }: AttrAmount) => `${AttrListName[type]}: ${AttrHelper.Percent(type, add)}`;

interface Offer {
  row: MountHarnessBuyRow;
  /** Its place in the shop, by which it is bought. */
  position: number;
  isBought: boolean;
  /** It has just come and is uncovered. */
  isNew: boolean;
}

/**
 * The position is the index in buySeqList, taken before offers without a config row are dropped.
 * If the second of three has no row, the other two keep positions 0 and 2, which the purchase
 * request and buyFlag both count by.
 */
function GetHarnessBuyList(isNew: boolean): Offer[] {
  const { buySeqList = [], buyFlag = 0 } = MountData.Inst().harness_info ?? {};
  return buySeqList.flatMap((seq, position) => {
    const row = Cfg.CfgMountData?.harness_buy.find(({ item_seq }) => item_seq === seq);
    return row === undefined ? [] : [{ row, position, isBought: bit.hasflag(buyFlag, position), isNew }];
  });
}

class HarnessBuyCell extends BaseItem<Offer> {
  override viewNode = {
    GpItem: child<UIObject>(),
    LbName: child<UIText>(),
    Cell: child<ItemCell>(),
    LbArrt1: child<UIText>(),
    LbArrt2: child<UIText>(),
    Icon: child<UILoader>(),
    LbNum: child<UIText>(),
    BtnBuy: child<CommonButtonBuy>(),
    UiEff: child<UIEffectShow>(),
  };
  /**
   * The pending uncovering of a new offer.
   */
  private timer: TimerHandle | undefined;

  override onConstruct(): void {
    super.onConstruct();
    this.viewNode.BtnBuy.onClick(this.onBuy, this);
  }

  override SetData(offer: Offer): void {
    super.SetData(offer);
    const { GpItem, UiEff } = this.viewNode;
    // A cell can be given another offer while the timer of the former still runs. As show reads
    // the current data, that old timer would uncover the new offer too early.
    Timer.Inst().CancelTimer(this.timer);
    UiEff.StopAllEff();
    GpItem.visible = !offer.isNew;
    if (!offer.isNew) {
      this.show();
      return;
    }
    UiEff.PlayEff(sweepEffect);
    this.timer = Timer.Inst().AddRunTimer(() => this.show(), sweepTime, 1, false);
  }

  /**
   * Fills the cell from GetData, either at once or when the sweep has ended. Harness with fewer
   * than two attributes leaves `first` or `second` undefined, and undefined goes to the text in
   * place of a line.
   */
  private show(): void {
    const { GpItem, LbName, Cell, LbArrt1, LbArrt2, Icon, LbNum, BtnBuy, UiEff } = this.viewNode;
    const { row, isBought } = this.GetData();
    const [first, second] = Cfg.CfgHarnessData?.[row.harness_item]?.att ?? [];
    GpItem.visible = true;
    UH.SetText(LbName, Item.GetName(row.harness_item));
    Cell.SetData(Item.Create({ item_id: row.harness_item }, { eff: -1 }));
    UH.SetText(LbArrt1, first && attrLine(first));
    UH.SetText(LbArrt2, second && attrLine(second));
    UH.SetIcon(Icon, Item.GetIconId(row.buy_item_id), ICON_TYPE.ITEM);
    UH.SetText(LbNum, row.buy_item_num);
    BtnBuy.enabled = !isBought;
    BtnBuy.SetTitle(isBought ? Language.ActCommon.YiGouMai : Language.ActCommon.Buy);
    // Ends the sweep before the lasting effect of red harness begins, since both play on the same
    // node.
    UiEff.StopAllEff();
    if (Item.GetColor(row.harness_item) === ItemColor.Red) UiEff.PlayEff(redEffect);
  }

  private onBuy(): void {
    const { row, position } = this.GetData();
    // Checks the price against the bag first, so a purchase the player can't afford ends in a
    // notice and no request.
    if (Item.GetNum(row.buy_item_id) < row.buy_item_num) {
      tellLack(row.buy_item_id, Language.Mount.BuyHarnessTip);
      return;
    }
    const data = MountData.Inst();
    // The purchase counts as done once buyFlag carries this position. The key holds the position
    // too, so each place in the shop waits for its own answer.
    askOnce(
      purchase(position),
      data.flush_info,
      () => bit.hasflag(data.harness_info?.buyFlag ?? 0, position),
      () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.BUY, position),
      (isBought) => isBought && PublicPopupCtrl.Inst().Center(Language.Territory.BuySucc),
    );
  }

  override onDestroy(): void {
    super.onDestroy();
    // Without this the timer could call show on a cell whose nodes are gone.
    Timer.Inst().CancelTimer(this.timer);
  }
}

/** Sells harness for horsewhips. The offers change for free from time to time, or for a price. */
@registView
export class HarnessBuyView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'HarnessBuy',
    ViewName: 'HarnessBuyView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [{ ResName: 'HarnessBuyCell', ExtendsClass: HarnessBuyCell }];
  protected override viewNode = {
    BtnCloseView: child<UIObject>(),
    ItemList: child<UIList>(),
    Currency: child<Currency>(),
    BtnFlush1: child<CommonButtonBuy>(),
    GpPrice: child<UIObject>(),
    Icon: child<UILoader>(),
    LbCurNum: child<UIText>(),
    BtnFlush2: child<CommonButtonBuy>(),
    GpPrice2: child<UIObject>(),
    Icon2: child<UILoader>(),
    LbCurNum2: child<UIText>(),
    GpTime: child<UIObject>(),
    timer: child<TimeMeter>(),
  };
  /** How often the offers had been refreshed when they were shown last. */
  private refreshes: number | undefined;
  /**
   * Whether a refresh was free when last shown; isRefreshed needs this earlier state to notice
   * that a free one was used.
   */
  private isFree = false;
  /** The device sees the shop for the first time. */
  private isFirst = false;
  /** Runs after a refresh, while the buttons rest. */
  private rest: TimerHandle | undefined;

  override InitData(): void {
    const { BtnCloseView, BtnFlush1, BtnFlush2, Currency, Icon, Icon2, timer } = this.viewNode;
    Currency.SetCurrencyId(CommonId.Horsewhip, true);
    UH.SetIcon(Icon, Item.GetIconId(CommonId.Horsewhip), ICON_TYPE.ITEM);
    UH.GoldIcon(Icon2, CommonId.Diamond);
    timer.NoneZero = true;
    timer.SetCallBack(() => this.showFree());
    // While `rest` is set, clicks on both refresh buttons and on the close button do nothing.
    const whenReady = (action: () => void) => () => this.rest === undefined && action();
    BtnCloseView.onClick(whenReady(() => this.closeView()));
    BtnFlush1.onClick(whenReady(() => refresh(ShopRefresh.Usual)));
    BtnFlush2.onClick(whenReady(() => refresh(ShopRefresh.Diamonds)));
    // Has to be read before the next line stores the key, after which it is no longer null.
    this.isFirst = storedText(seenKey) === null;
    storeText(seenKey, '1');
    // isRefreshed runs before flush does, and must: flush overwrites `refreshes` and, through
    // showFree, `isFree`, the two values it compares with.
    this.AddSmartDataCare(MountData.Inst().flush_info, () => this.flush(this.isRefreshed()), 'buyflush');
    this.flush(false);
    // The window is first drawn from what is already known; the answer to this request raises
    // buyflush and draws it again.
    this.AskWhileOpen(() => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.OPEN_BUY));
  }

  /**
   * Tells a refresh from other news such as a purchase. The first call on a new device counts as a
   * refresh, and isFirst is used up by it. Later a higher count decides: 3 shown before and 4 now
   * is a refresh. When the counts have started over, a free refresh is still noticed, because the
   * waiting time is running again.
   */
  private isRefreshed(): boolean {
    const isFirst = this.isFirst;
    this.isFirst = false;
    if (isFirst || this.refreshes === undefined) return isFirst;
    return refreshCount() > this.refreshes || (this.isFree && freeIn() > 0);
  }

  private flush(isNew: boolean): void {
    const { ItemList, GpPrice, GpTime, GpPrice2, LbCurNum, LbCurNum2 } = this.viewNode;
    const info = MountData.Inst().harness_info;
    const { re_item_num1 = 0, re_item_num2 = 0, re_item_num_change = 0 } = Cfg.CfgMountData?.other[0] ?? {};
    // Ends an earlier rest first; its timer would otherwise cut the new one short.
    this.endRest();
    if (isNew) this.rest = Timer.Inst().AddRunTimer(() => this.endRest(), restTime, 1, false);
    // Before the first message there are no prices to show, so these parts stay hidden. Afterwards
    // showFree decides again about GpPrice and GpTime, while GpPrice2 remains visible.
    for (const part of [GpPrice, GpTime, GpPrice2]) part.visible = info !== undefined;
    if (info === undefined) return;
    this.refreshes = refreshCount();
    ItemList.SetData(GetHarnessBuyList(isNew));
    UH.SetText(LbCurNum, re_item_num1);
    // The diamond price climbs with each refresh paid that way: a base of 50 and a step of 10 give
    // 70 after two.
    UH.SetText(LbCurNum2, re_item_num2 + info.refresh_2Num * re_item_num_change);
    this.showFree();
  }

  /** Whether the next refresh is free, and if not, when one will be. */
  private showFree(): void {
    const { BtnFlush1, GpPrice, GpTime, timer } = this.viewNode;
    // Zero or less means free. With freeTime 1000 and the server clock at 940 the meter starts at
    // 60 seconds; its callback comes back here to judge anew.
    const seconds = freeIn();
    this.isFree = seconds <= 0;
    BtnFlush1.SetTitle(this.isFree ? Language.ActCommon.Free : Language.PeakArena.BtnFlush);
    GpPrice.visible = !this.isFree;
    GpTime.visible = !this.isFree;
    if (this.isFree) timer.CloseCountDownTime();
    else timer.TotalTime(seconds);
  }

  private endRest(): void {
    Timer.Inst().CancelTimer(this.rest);
    // Clearing the handle is what frees the buttons, as whenReady tests for undefined; cancelling
    // the timer alone would leave them dead.
    this.rest = undefined;
  }

  override CloseCallBack(): void {
    this.endRest();
  }
}

/** Seconds until the offers change for free. */
function freeIn(): number {
  // Without harness_info this is zero minus the clock, which would pass for free; flush returns
  // before showFree in that case.
  return (MountData.Inst().harness_info?.freeTime ?? 0) - gameClock.server;
}

/**
 * Adds up both kinds of refresh, so that either one raises the number isRefreshed compares.
 */
function refreshCount(): number {
  const { refresh_1Num = 0, refresh_2Num = 0 } = MountData.Inst().harness_info ?? {};
  return refresh_1Num + refresh_2Num;
}

function refresh(kind: ShopRefresh): void {
  const data = MountData.Inst();
  const { buySeqList = [] } = data.harness_info ?? {};
  // With three offers the keys are the refresh itself and "buy harness 0" to "buy harness 2", the
  // same strings that onBuy uses.
  askChange(
    // Another piece will lie in each place, at another price.
    ['refresh harness shop', ...buySeqList.map((_, position) => purchase(position))],
    data.flush_info,
    // The counts begin anew at midnight, too.
    () => [data.harness_info?.buySeqList, data.harness_info?.freeTime],
    () => MountCtrl.Inst().SendCSMountReq(MOUNR_REQ_TYPE.REFRESH_BUY, kind),
  );
}
