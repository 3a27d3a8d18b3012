/*
 * Shows the box's level and offers what can be done about it in three states: at the highest
 * level, with an upgrade running, or with steps still to buy. `flushAll` works out the state and
 * redraws everything from the helpers in `boxLevel`. The view itself keeps only the level last
 * shown and the advert button's helper. Subscriptions set up in `InitData` call the flush methods
 * when the level, bag, adverts or guild reports change, and clicks send requests without touching
 * the display.
 */
import { Language } from '#config/Language';
import type { BoxRandomColorRow } from '#config/tables/box';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { AdType } from '#framework/enums/AdType';
import { COLORS, COLORSTR } from '#framework/enums/COLORS';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { GuildHelpType } from '#game/guild/GuildConfig';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { GuildData } from '#game/guild/GuildData';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import type { CommonButton } from '#game/widgets/CommonButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { CommonButtonHelp } from '#game/widgets/CommonButtonHelp';
import { effectPlayer } from '#game/widgets/EffectPlayer';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { BoardData } from '#ui/BoardData';
import type { SimpleBoard } from '#ui/frames/SimpleBoard';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BoxData } from './BoxData';
import { BoxCurColorCell, BoxSteps, BoxUpRewardCell, type QualityOdds } from './BoxInfoItems';
import {
  GetAdRed,
  GetBoxAdvertTimes,
  GetBoxBuyRed,
  GetBoxLevel,
  GetBoxRandomColorCfg,
  GetBoxRandomColorList,
  GetBoxSpeedItemId,
  GetBoxSpeedRed,
  GetBoxUpPro,
  GetBoxUpRed,
  GetBoxUpReward,
  GetBuyBoxCurrId,
  IsBoxCanUp,
  isBoxMaxLevel,
  SpeedUp,
  sendBuy,
  sendUp,
  upgradeSeconds,
} from './boxLevel';
import { boxSources } from './boxSources';
import { UpgradeAdvert } from './UpgradeAdvert';

const levelUpEffect = 4164013;
/** The current level's panel: beside that of the next level, and alone at the highest one. */
const beside = { picture: 'JinJieDi1', x: 44, width: 381, oddsX: 44, oddsWidth: 351, titleX: 111 };
const alone = { picture: 'JinJieDi5', x: 85, width: 591, oddsX: 98, oddsWidth: 564, titleX: 257 };

/** The box's level: what it gives now and next, and the way there. */
@registView
export class BoxInfoView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'BoxInfo',
    ViewName: 'BoxInfoView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    Board: child<SimpleBoard>(),
    TxtCurrNum: child<UIText>(),
    TxtUpTitle: child<UIText>(),
    CurLvBgLoder: child<UILoader>(),
    ImgCurLvAttBg: child<UIObject>(),
    GpCurrLevel: child<UIObject>(),
    CurrLv: child<UIText>(),
    GpNextLevel: child<UIObject>(),
    NextLv: child<UIText>(),
    GpUp: child<UIObject>(),
    TxtCost: child<UIText>(),
    BtnUp: child<CommonButtonBuy>(),
    TxtTime: child<UIText>(),
    GpUping: child<UIObject>(),
    BtnReduceTime: child<CommonButton>(),
    BtnSpeedUp: child<CommonButtonBuy>(),
    BtnHelp: child<CommonButtonHelp>(),
    timer: child<TimeMeter>(),
    ImgMax: child<UIObject>(),
    ListCur: child<UIList>(),
    ListNext: child<UIList>(),
    Steps: child<BoxSteps>(),
    GpCost: child<UIObject>(),
    TxtTip: child<UIText>(),
  };
  /**
   * The lists for the current and the next level have cells of their own look but share one class,
   * as both show the same kind of row.
   */
  protected override extendsCfg = [
    { ResName: 'BoxUpRewardCell', ExtendsClass: BoxUpRewardCell },
    { ResName: 'BoxCurColorCell', ExtendsClass: BoxCurColorCell },
    { ResName: 'BoxNextColorCell', ExtendsClass: BoxCurColorCell },
    { ResName: 'BoxSteps', ExtendsClass: BoxSteps },
  ];
  /**
   * The level last drawn; `flushLevel` compares with it to notice a rise, and the texts are built
   * from it.
   */
  private level = 0;
  private advert: UpgradeAdvert | undefined;

  override InitData(): void {
    const { Board, BtnUp, BtnSpeedUp, BtnReduceTime, BtnHelp, timer, TxtTip } = this.viewNode;
    const data = BoxData.Inst();
    const record = data.GetboxResultData();
    UH.SetText(TxtTip, Language.Box.Tip10);
    this.AddSmartDataCare(record, () => this.flushLevel(), 'box_level_data');
    this.AddSmartDataCare(record, () => this.advert?.flush(), 'flush_ad');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushCounts(), 'OtherChange');
    this.AddSmartDataCare(GuildData.Inst().ResultData, () => this.flushAll(), 'ReportListFlush');
    // Two names lead to the same button, because it buys steps at first and starts the upgrade
    // later.
    hooks.guideAnchor('BtnBoxBuy', BtnUp);
    hooks.guideAnchor('BtnBoxLevelUp', BtnUp);
    this.AskWhileOpen(() => GuildCtrl.Inst().SendGuildReqReportList());
    Board.SetData(new BoardData(this, null, 1));
    // Decided at the click and not when the view opens, so the button follows the steps bought in
    // the meantime.
    BtnUp.onClick(() => (IsBoxCanUp() ? sendUp() : sendBuy()));
    BtnSpeedUp.onClick(SpeedUp);
    this.advert = new UpgradeAdvert(BtnReduceTime, AdType.box_speed_up, GetBoxAdvertTimes);
    BtnHelp.onClick(() => GuildCtrl.Inst().SendGuildReqHelp(GuildHelpType.box));
    timer.SetOutline(true, COLORSTR.Yellow2, 2);
    // Taken over before the first drawing, which prints it. As `flushLevel` is not involved,
    // opening the window plays no effect for a level reached earlier.
    this.level = GetBoxLevel();
    this.flushAll();
    this.advert.flush();
  }

  override CloseCallBack(): void {
    // The host is told on closing, provided an upgrade is still running at that moment.
    if (upgradeSeconds() > 0) ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.box);
    hooks.guideAnchor('BtnBoxBuy', null);
    hooks.guideAnchor('BtnBoxLevelUp', null);
    boxSources.stopGuide();
    this.advert?.stop();
  }

  // ---- level

  private flushLevel(): void {
    // Runs for every notification of `box_level_data`, also for those that `BoxCtrl` sends after a
    // bag change. The effect and the sound are therefore tied to a changed level, while the redraw
    // happens each time.
    const level = GetBoxLevel();
    if (level !== this.level) {
      // Must come before `flushAll`, which reads the field for both level texts and for the next
      // level's odds.
      this.level = level;
      effectPlayer(this.view!, 'EffectShow')?.PlayEff(levelUpEffect);
      AudioManager.Inst()?.Play(AudioTag.ShengJi);
    }
    this.flushAll();
  }

  /**
   * Safe to call at any time while the window is open, since it derives everything anew and sets
   * each group's visibility both ways.
   */
  private flushAll(): void {
    const { CurrLv, ListCur, BtnUp, BtnSpeedUp, GpNextLevel, GpUp, GpUping, ImgMax } = this.viewNode;
    const isMax = isBoxMaxLevel();
    // The highest level rules out an upgrade, so at most one of `GpUp` and `GpUping` is visible
    // and at the top neither is.
    const isUpgrading = !isMax && upgradeSeconds() > 0;
    UH.SetText(CurrLv, Language.Box.cur_lv + this.level);
    ListCur.SetData(odds(GetBoxRandomColorCfg()));
    // One dot stands for both uses of the button: an upgrade that can start or a step that can be
    // bought.
    BtnUp.ShowRedPoint(GetBoxUpRed() > 0 || GetBoxBuyRed() > 0);
    BtnSpeedUp.ShowRedPoint(GetBoxSpeedRed() > 0);
    this.placeCurrent(isMax ? alone : beside);
    GpNextLevel.visible = !isMax;
    ImgMax.visible = isMax;
    GpUp.visible = !isMax && !isUpgrading;
    GpUping.visible = isUpgrading;
    UH.SetText(this.viewNode.TxtUpTitle, isUpgrading ? Language.Box.box_uping : Language.Box.box_up);
    // At the highest level there is no row for a next one, so its hidden panel is left alone.
    if (!isMax) this.showNext();
    if (isUpgrading) this.showUpgrade();
    else if (!isMax) this.showSteps();
    // Comes last because it colours the cost for the current price, which may have changed with
    // the level.
    this.flushCounts();
  }

  /**
   * Takes the type of `beside`, so `alone` has to offer the same fields. All positions are set on
   * each call, as the panel must be able to go from one layout to the other while the window is
   * open.
   */
  private placeCurrent({ picture, x, width, oddsX, oddsWidth, titleX }: typeof beside): void {
    const { CurLvBgLoder, ImgCurLvAttBg, GpCurrLevel } = this.viewNode;
    UH.SpriteName(CurLvBgLoder, 'BoxInfo', picture);
    CurLvBgLoder.x = x;
    CurLvBgLoder.width = width;
    ImgCurLvAttBg.x = oddsX;
    ImgCurLvAttBg.width = oddsWidth;
    GpCurrLevel.x = titleX;
  }

  private showNext(): void {
    const next = this.level + 1;
    UH.SetText(this.viewNode.NextLv, Language.Box.next_lv + next);
    this.viewNode.ListNext.SetData(odds(GetBoxRandomColorCfg(next)));
  }

  /** The upgrade runs: it can be made shorter. */
  private showUpgrade(): void {
    const { timer, BtnReduceTime, BtnHelp } = this.viewNode;
    // The meter is given the time left and counts from there; each redraw sets it afresh, so a
    // shortened upgrade shows at once.
    timer.TotalTime(upgradeSeconds(), TimeFormatType.TYPE_TIME_0);
    BtnReduceTime.ShowRedPoint(GetAdRed() > 0);
    const { isOpen } = hooks.isFunctionOpen(Mod.Guild.Main);
    // The `Guild` controller has a page for each case, chosen by whether the guild function is
    // open to the player.
    this.view!.getController('Guild')!.selectedPage = isOpen ? 'open' : 'locked';
    BtnHelp.SetData({ type: GuildHelpType.box, level: this.level });
  }

  /** Steps are bought until the upgrade can start. */
  private showSteps(): void {
    const { Steps, TxtTime, BtnUp, GpCost, TxtCost } = this.viewNode;
    const row = GetBoxRandomColorCfg();
    const canUp = IsBoxCanUp();
    // The table holds minutes and the formatter is given seconds: 90 becomes 5400. A missing row
    // counts as 0.
    const time = timeText((row?.up_time_minute ?? 0) * 60, TimeFormatType.TYPE_TIME_0);
    UH.SetText(TxtTime, Language.Box.time + time, COLORS.Green1);
    Steps.show(GetBoxUpPro(), GetBoxUpReward());
    // The title follows the same check as the click handler, so the label and the request agree.
    BtnUp.SetTitle(canUp ? Language.Common.up_grade : Language.Common.up_level);
    // Starting the upgrade sends no purchase, so the price is hidden as soon as `IsBoxCanUp`
    // holds.
    GpCost.visible = !canUp;
    UH.SetText(TxtCost, row?.price);
  }

  /**
   * Redraws just what depends on the bag. Two different items are involved: the number at the top
   * is that of the speed item, while the colour of the cost depends on the currency that buys
   * steps.
   */
  private flushCounts(): void {
    const { TxtCurrNum, TxtCost } = this.viewNode;
    const price = GetBoxRandomColorCfg()?.price ?? 0;
    // Owning exactly the price is enough: 50 against 50 is green, 49 is red. Without a row the
    // price is 0 and any amount will do.
    const isEnough = Item.GetNum(GetBuyBoxCurrId()) >= price;
    UH.SetText(TxtCurrNum, Item.GetNum(GetBoxSpeedItemId()));
    TxtCost.color = isEnough ? COLORS.Green1 : COLORS.Red1;
    TxtCost.outline = { color: isEnough ? COLORS.Green2 : COLORS.Red2, width: 2 };
  }
}

/**
 * The position in the list gives the quality, counted from 1: the first rate belongs to quality 1,
 * the third to quality 3. The rates stay text here and become percentages in `BoxCurColorCell`.
 */
function odds(row: BoxRandomColorRow | undefined): QualityOdds[] {
  return GetBoxRandomColorList(row).map((rate, index) => ({ quality: index + 1, rate }));
}
