/*
 * Runs the upgrade of the showcase through three states: purchases that fill the current level, a
 * timed rise to the next, and the top level where neither is offered. Flush works out the state
 * afresh from WaBaoInfo and the level table, then leaves the details to showPurchases or showRise.
 * The buttons change no level data themselves; they lead to requests, and the view moves on when
 * changed data reaches Flush through the subscriptions made in InitData. The advert button has a
 * helper of its own, which is stopped on closing.
 */
import { Language } from '#config/Language';
import type { OrbGatherRow } from '#config/tables/collections';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { AdType } from '#framework/enums/AdType';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { ICON_TYPE } from '#framework/enums/ICON_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { UpgradeAdvert } from '#game/box/UpgradeAdvert';
import { FastData } from '#game/dialogs/FastData';
import { FastUseView } from '#game/dialogs/FastUseView';
import { GuildHelpType } from '#game/guild/GuildConfig';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { GuildData } from '#game/guild/GuildData';
import { RoleData } from '#game/role/RoleData';
import type { CommonButton } from '#game/widgets/CommonButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { CommonButtonHelp } from '#game/widgets/CommonButtonHelp';
import type { Currency } from '#game/widgets/Currency';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { CommonBoard2 } from '#ui/frames/CommonBoard2';
import { child } from '#ui/nodes';
import { askChange, isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { FishConfig } from '../FishConfig';
import { FishCtrl } from '../FishCtrl';
import { FishData } from '../FishData';
import { FishBoxUpRewardCell, FishBoxUpViewAttrItem, type SlotCounts } from './FishBoxUpItems';

const outlineWidth = 2;
/**
 * Both the check and the request in OnClickSpeed must use this same key, or the check would not
 * find the request it waits for.
 */
const speedUpRequest = 'showcase speed up';

/** Raises the showcase: purchases fill a level, then the next one takes its time. */
@registView
export class FishBoxUpView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'FishBoxUp',
    ViewName: 'FishBoxUpView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override extendsCfg = [
    { ResName: 'ItemAttr', ExtendsClass: FishBoxUpViewAttrItem },
    { ResName: 'BoxUpRewardCell', ExtendsClass: FishBoxUpRewardCell },
  ];
  protected override viewNode = {
    Board: child<CommonBoard2>(),
    CurrencyShow1: child<Currency>(),
    CurrencyShow2: child<Currency>(),
    BtnUp: child<CommonButtonBuy>(),
    BtnAd: child<CommonButton>(),
    BtnSpeed: child<CommonButtonBuy>(),
    BtnHelp: child<CommonButtonHelp>(),
    LevelCur: child<UIText>(),
    LevelNext: child<UIText>(),
    NextBg: child<UIObject>(),
    AttrList: child<UIList>(),
    ImgMax: child<UIObject>(),
    GpUp: child<UIObject>(),
    GpUping: child<UIObject>(),
    TxtTime: child<UIText>(),
    TxtCost: child<UIText>(),
    CostIcon: child<UILoader>(),
    TimeShow: child<TimeMeter>(),
    ProBar: child<UIProgressBar>(),
    ListReward: child<UIList>(),
    GpCost: child<UIObject>(),
    RedUp: child<RedPoint>(),
  };
  private readonly data = FishData.Inst();
  /**
   * Unset until InitData has run, which is why CloseCallBack reaches it with an optional call.
   */
  private advert: UpgradeAdvert | undefined;

  override InitData(): void {
    const { Board, CurrencyShow1, CurrencyShow2, CostIcon, TimeShow } = this.viewNode;
    const { BtnUp, BtnAd, BtnSpeed, BtnHelp } = this.viewNode;
    const { data } = this;
    const currency = data.CfgOtherBoxUpItem();
    const advert = new UpgradeAdvert(BtnAd, AdType.fish_speed_up, () => data.GetAdvertTimes());
    const flush = () => this.Flush();
    this.advert = advert;
    Board.SetData(new BoardData(this));
    UH.SetIcon(CostIcon, Item.GetIconId(currency), ICON_TYPE.ITEM);
    CurrencyShow1.SetCurrencyId(currency, true);
    CurrencyShow2.SetCurrencyId(data.CfgOtherUpTimeItem(), true);
    for (const show of [CurrencyShow1, CurrencyShow2]) show.BtnAddShow(false);
    TimeShow.SetOutline(true, COLORSTR.Yellow2, outlineWidth);
    // Time can run out without any of the data subscribed to below changing, so the meter needs
    // its own route to Flush.
    TimeShow.SetCallBack(flush);
    BtnUp.onClick(this.OnClickUp, this);
    BtnSpeed.onClick(this.OnClickSpeed, this);
    BtnHelp.onClick(() => GuildCtrl.Inst().SendGuildReqHelp(GuildHelpType.fish_box));
    this.AddSmartDataCare(data.ResultData, flush, 'WaBaoInfo');
    this.AddSmartDataCare(BagData.Inst().BagItemData, flush, 'OtherChange');
    this.AddSmartDataCare(GuildData.Inst().ResultData, flush, 'ReportListFlush');
    // Advert news refreshes the advert button alone; the rest of the view does not depend on it.
    this.AddSmartDataCare(RoleData.Inst().AdFlush, () => advert.flush());
    this.AskWhileOpen(() => GuildCtrl.Inst().SendGuildReqReportList());
    this.Flush();
    advert.flush();
  }

  override CloseCallBack(): void {
    this.advert?.stop();
  }

  private get level(): number {
    return this.data.GetWaBaoInfoCollectionLevel();
  }

  /**
   * Worked out on each read from a fixed end time: an end of 1000 at server time 940 gives 60.
   * Zero or less means that no rise is running, which is also what an end time of 0 yields.
   */
  private get secondsLeft(): number {
    return this.data.ResultData.WaBaoInfo.collectionLevelUpTime - TimeCtrl.Inst().ServerTime;
  }

  private Flush(): void {
    const { LevelCur, LevelNext, NextBg, AttrList, ImgMax, GpUp, GpUping, TimeShow } = this.viewNode;
    const { data, level } = this;
    const row = data.CfgGatherInfo(level);
    // The top level is not a constant: it is the one with no row after it, so adding a row to the
    // table raises it.
    const isMax = data.CfgGatherInfo(level + 1) === undefined;
    // The top level wins over the clock, so an end time still ahead is ignored there.
    const isRising = !isMax && this.secondsLeft > 0;
    UH.SetText(LevelCur, Format(Language.Fish.FishBoxUp.LevelCur, level));
    UH.SetText(LevelNext, isMax ? '' : Format(Language.Fish.FishBoxUp.LevelNext, level + 1));
    AttrList.SetData(
      Array.from({ length: FishConfig.BOX_TYPE_MAX }, (_, type): SlotCounts => {
        // Undefined rather than 0 at the top level, so that the cell leaves its second text empty.
        const next = isMax ? undefined : data.OpenSlots(level + 1, type);
        return { type, current: data.OpenSlots(level, type), next };
      }),
    );
    NextBg.visible = !isMax;
    ImgMax.visible = isMax;
    // Together with ImgMax and GpUping this shows one state at a time: top level, rising or
    // buying.
    GpUp.visible = !isMax && !isRising;
    GpUping.visible = isRising;
    if (isRising) this.showRise();
    else TimeShow.SetTime('');
    // The dot belongs to the buying state, where showPurchases sets it; the other states must
    // clear it, or one from before the rise would remain.
    if (!isMax && !isRising && row !== undefined) this.showPurchases(row);
    else this.viewNode.RedUp.SetNum(0);
  }

  private showRise(): void {
    const { TimeShow, BtnHelp } = this.viewNode;
    TimeShow.TotalTime(this.secondsLeft, TimeFormatType.TYPE_TIME_0);
    // Asking the guild for help makes sense only where the guild function is open, so the button
    // is hidden otherwise.
    BtnHelp.visible = hooks.isFunctionOpen(Mod.Guild.Main).isOpen;
    BtnHelp.SetData({ type: GuildHelpType.fish_box, level: this.level });
  }

  /**
   * Two separate questions drive this state: whether the bag covers the price of one purchase, and
   * whether enough purchases were made to start the rise. With up_num 5, a count of 4 still offers
   * buying and a count of 5 offers the upgrade.
   */
  private showPurchases(row: OrbGatherRow): void {
    const { TxtTime, TxtCost, ProBar, ListReward, BtnUp, GpCost, RedUp } = this.viewNode;
    const { data } = this;
    const { max, val } = data.GetFishBoxUpPro(row);
    const isEnough = Item.GetNum(data.CfgOtherBoxUpItem()) >= row.price;
    const isFull = data.ResultData.WaBaoInfo.collectionBuyTimes >= row.up_num;
    // The table holds minutes and the formatter is given seconds: 90 becomes 5400.
    const time = timeText(row.up_time_minute * 60, TimeFormatType.TYPE_TIME_0);
    UH.SetText(TxtTime, Format(Language.Fish.FishBoxUp.NeddTime, time));
    UH.SetText(TxtCost, row.price, isEnough ? COLORS.Green1 : COLORS.Red1);
    TxtCost.outline = { color: isEnough ? COLORS.Green2 : COLORS.Red2, width: outlineWidth };
    // Width and max take the same number, so a level with a larger max gets a longer bar.
    ProBar.width = max;
    ProBar.max = max;
    ProBar.value = val;
    ListReward.SetData(data.GetFishBoxUpReward(row));
    BtnUp.SetTitle(isFull ? Language.Common.up_level : Language.Fish.FishBoxUp.Buy);
    GpCost.visible = !isFull;
    // A full level needs no more currency, so it shows the dot whatever the bag holds. With a
    // price of 100 and 80 in the bag, a level that is not full shows none.
    RedUp.SetNum(isFull || isEnough);
  }

  private OnClickUp(): void {
    const { data } = this;
    // Joins the three values that a purchase or an upgrade can alter into one string, so a change
    // in any of them shows up in a plain comparison.
    const state = () => {
      const { collectionBuyTimes, collectionLevelUpTime, collectionLevel } = data.ResultData.WaBaoInfo;
      return `${collectionBuyTimes} ${collectionLevelUpTime} ${collectionLevel}`;
    };
    const bought = data.ResultData.WaBaoInfo.collectionBuyTimes;
    // Decided from the count at the moment of the tap, and by the same rule as the button's title,
    // so the request matches what the player saw.
    const isFull = bought >= (data.CfgGatherInfo(this.level)?.up_num ?? 0);
    askChange('showcase level', data.ResultData, state, () => {
      if (isFull) FishCtrl.Inst().SendWaBaoReqCollectionUp();
      else FishCtrl.Inst().SendWaBaoReqCollectionBuy();
    });
  }

  /** The player chooses how many items shorten the upgrade; not while the last ones are on their way. */
  private OnClickSpeed(): void {
    // Checked before the dialog opens, because the number of items needed is worked out from an
    // end time that a pending request may be about to move.
    if (isUnanswered(speedUpRequest)) return;
    const { ResultData } = this.data;
    const id = this.data.CfgOtherUpTimeItem();
    // Minutes that one item takes off. A missing, zero or non-numeric param becomes 1, which keeps
    // the division below from yielding Infinity or NaN.
    const minutes = Number(Item.GetConfig(id)?.param) || 1;
    // Rounded up so that the items cover the whole rest: 3000 seconds are 50 minutes, and at 15
    // minutes an item 3.33 becomes 4.
    const needed = Math.ceil(this.secondsLeft / 60 / minutes);
    // The end time is what speeding up alters, so it is the value watched for the answer; it is
    // read anew on each call.
    const end = () => ResultData.WaBaoInfo.collectionLevelUpTime;
    const use = (count: number) =>
      askChange(speedUpRequest, ResultData, end, () => FishCtrl.Inst().SendWaBaoReqCollectionQuicken(count));
    ViewManager.Inst().OpenView(FastUseView, new FastData(needed, id, use));
  }
}
