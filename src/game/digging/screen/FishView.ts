/*
 * Shows the digging place: the figure with its pick, the tools, currencies, timers and red points,
 * and the ways into the other digging windows. Opening first waits for the map's picture, then
 * buttons and subscriptions are set up, and the first state is drawn. After that, changes in
 * `FishData` and the bag each call the redraw that they concern. A dig shows up as a change of
 * `WaBaoState`, which starts the swing, while finds and sales come through `WaBaoEffect` and
 * `WaBaoSellEffect`. The start button only calls `WaBaoStart`; the window reacts to the data and
 * decides nothing itself.
 */
import { TimeFormatType } from '#config/time/TimeFormat';
import { COLORSTR } from '#framework/enums/COLORS';
import { ItemColor } from '#framework/enums/ItemColor';
import { ColorStr } from '#framework/helpers/richText';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { clickSound } from '#game/audio/clickSound';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { SPINE_ANI_SLOT, SPINE_ANI_STATE } from '#game/battle/bodies/ObjSpineConfig';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import { FlyKind, type MainFlyIcon } from '#game/main/MainFlyIcon';
import { RoleData } from '#game/role/RoleData';
import type { Currency } from '#game/widgets/Currency';
import type { ItemCell } from '#game/widgets/ItemCell';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIButton } from '#platform/ui/UIButton';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import { UIPackage } from '#platform/ui/UIPackage';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import type { WaitHandle } from '#ui/WaitHandles';
import { FishConfig } from '../FishConfig';
import { FishData } from '../FishData';
import { FishMapView } from '../maps/FishMapView';
import { FishOrderView } from './FishOrderView';
import { FishSettingView } from './FishSettingView';
import { FishViewOrderButton, FishViewOrderItem, FishViewToolItem } from './fishScreenItems';

const playerActor = 10001;
const startAnchor = 'FishStartBtn';
const effects = { strike: 4169018, dust: 4164028, pick: 4169022, rareFind: 4169019, find: 4169020 };
/** The blow lands so long after the swing has begun, at the usual speed. */
const strikeAfter = 0.5;
/**
 * `most` limits the coins that fly for one sale; the position and sprite are the same for each of
 * them.
 */
const coins = { most: 5, x: 430, y: 1350, scale: 1.5, sprite: 'KaoGuYinBi' };

/** The place where the player digs. Digging itself goes on without it. */
@registView
export class FishView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Fish',
    ViewName: 'FishView',
    LayerType: ViewLayer.Buttom,
  };
  protected override extendsCfg = [
    { ResName: 'ButtonOrder', ExtendsClass: FishViewOrderButton },
    { ResName: 'ItemOrder', ExtendsClass: FishViewOrderItem },
    { ResName: 'ItemTool', ExtendsClass: FishViewToolItem },
  ];
  protected override viewNode = {
    BtnReturn: child<UIButton>(),
    BtnBox: child<UIButton>(),
    BtnHandbook: child<UIButton>(),
    BtnShop: child<UIButton>(),
    BtnMap: child<UIButton>(),
    BtnCard: child<UIButton>(),
    BtnSetting: child<UIButton>(),
    BtnStart: child<UIButton>(),
    BtnInfo: child<UIButton>(),
    BtnOrder: child<FishViewOrderButton>(),
    BgSp: child<UILoader>(),
    BgSpF: child<UILoader>(),
    UIModelShow: child<UIModelShow>(),
    Currency1: child<Currency>(),
    Currency2: child<Currency>(),
    Currency3: child<Currency>(),
    TimeShow: child<TimeMeter>(),
    BoxTimeShow: child<TimeMeter>(),
    GpAnim: child<UIObject>(),
    ToolList: child<UIList>(),
    UIEffectShow1: child<UIEffectShow>(),
    UIEffectShow2: child<UIEffectShow>(),
    CellShow: child<ItemCell>(),
    RedPointShowCollect: child<RedPoint>(),
    RedPointShowBox: child<RedPoint>(),
    RedPointShowMap: child<RedPoint>(),
    GpBoxTime: child<UIObject>(),
  };
  /**
   * The blow that is still to land. One handle is enough, because a new swing cancels the old
   * timer first.
   */
  private timer_handle: TimerHandle | undefined;
  /**
   * Coins are made when first needed and used again by index, so there are no more of them than
   * `coins.most`.
   */
  private readonly _arr_coin: MainFlyIcon[] = [];

  override DoOpenWaitHandle(): void {
    // This also draws the map for the first time, which is why `InitUI` leaves it out.
    this.FlushWaBaoMapInfo(this.createWaitHandle('loadBG'));
  }

  override InitData(): void {
    const { ToolList, BtnStart } = this.viewNode;
    this.bindButtons();
    ToolList.on(UIEvent.ClickItem, () => this.OnClickTool());
    this.showFigure();
    this.showCurrencies();
    this.subscribe();
    // The guide can point at the start button from here on. `CloseCallBack` takes the anchor back
    // under the same name.
    hooks.guideAnchor(startAnchor, BtnStart);
  }

  override InitUI(): void {
    this.FlushTimes();
    this.FlushOrders();
    this.FlushTools();
    this.FlushRedPoints();
    this.viewNode.CellShow.visible = false;
    // Set here and not through `FlushWaBaoState`, which hides this group on every call. It is seen
    // only if no dig is running at opening, and it goes with the first change of state.
    this.viewNode.GpAnim.visible = FishData.Inst().ResultData.WaBaoState === 0;
  }

  private bindButtons(): void {
    const { viewNode: nodes } = this;
    const views = ViewManager.Inst();
    const data = FishData.Inst();
    nodes.BtnReturn.onClick(() => {
      // The digging music began when the background had loaded, so the way back has to switch it.
      AudioManager.Inst()?.PlayBg(AudioTag.ZhuJieMian);
      this.closeView();
    });
    nodes.BtnBox.onClick(() => views.OpenView('FishBoxInfoView'));
    nodes.BtnHandbook.onClick(() => views.OpenView('FishHandbookView'));
    nodes.BtnShop.onClick(() => views.OpenView('MysteryShopView'));
    nodes.BtnMap.onClick(() => views.OpenView(FishMapView));
    nodes.BtnSetting.onClick(() => views.OpenView(FishSettingView));
    nodes.BtnCard.onClick(() => views.OpenViewByKey(Mod.ServerActivity.MonthlyCard));
    nodes.BtnOrder.onClick(() => views.OpenView(FishOrderView));
    // The attributes are collected at the press, so the window opens with the present ones.
    nodes.BtnInfo.onClick(() => views.OpenView('FishAttrView', { attrList: data.GetEquipAttrListShow() }));
    nodes.BtnStart.onClick(() => data.WaBaoStart());
  }

  private subscribe(): void {
    const { ResultData } = FishData.Inst();
    const { BagItemData } = BagData.Inst();
    this.AddSmartDataCare(ResultData, () => this.FlushTimes(), 'WaBaoInfo');
    this.AddSmartDataCare(ResultData, () => this.FlushOrders(), 'WaBaoTaskInfo');
    this.AddSmartDataCare(ResultData, () => this.FlushTools(), 'WaBaoToolInfo');
    this.AddSmartDataCare(ResultData, () => this.FlushWaBaoMapInfo(), 'WaBaoMapInfo');
    const counts = [
      'WaBaoInfo',
      'WaBaoCollectionBookInfo',
      'WaBaoBookListInfo',
      'WaBaoIntegrityFlush',
    ] as const;
    // One redraw serves all four keys, as each of them can change one of the red points.
    this.AddSmartDataCare(ResultData, () => this.FlushRedPoints(), ...counts);
    this.AddSmartDataCare(ResultData, () => this.FlushWaBaoState(), 'WaBaoState');
    this.AddSmartDataCare(ResultData, () => this.FlushWaBaoEffect(), 'WaBaoEffect');
    this.AddSmartDataCare(ResultData, () => this.FlushWaBaoSellEffect(), 'WaBaoSellEffect');
    // Tools and red points follow the bag as well as the digging messages, hence the second
    // subscription for both.
    this.AddSmartDataCare(BagItemData, () => this.FlushTools(), 'OtherChange');
    this.AddSmartDataCare(BagItemData, () => this.FlushRedPoints(), 'OtherChange');
  }

  private showFigure(): void {
    const { UIModelShow } = this.viewNode;
    const look = { surfaceMount: 0, surfaceWeapon: -1, surfaceAngel: -1 };
    // `look` is spread last, so its three values win over the player's own appearance. The weapon
    // slot then gets the pick from the call below.
    UIModelShow.setPath(ResPath.ActorRole(playerActor), {
      ...RoleData.Inst().GetAppearanceRes(true),
      ...look,
    });
    UIModelShow.setSkin2(SPINE_ANI_SLOT.WEAPON, ResPath.UIEffect(effects.pick));
  }

  private showCurrencies(): void {
    const { Currency1, Currency2, Currency3 } = this.viewNode;
    const data = FishData.Inst();
    Currency1.SetCurrencyId(data.CfgOtherTiLiItem(), true);
    Currency2.SetCurrencyId(data.CfgOtherBoxUpItem());
    Currency3.SetCurrencyId(data.CfgOtherUpItemId(), true);
  }

  private OnClickTool(): void {
    const data = FishData.Inst();
    // The same list that `FlushTools` shows, so the selected index fits. An index outside it gives
    // undefined and ends the click.
    const tool = data.GetWaBaoToolsShow()[this.viewNode.ToolList.selectedIndex];
    if (tool === undefined) return;
    clickSound();
    // The choice is passed through shared data and not as an argument, so it must be set before
    // the window opens.
    data.FishViewInfo.itemSeq = tool.item_seq;
    ViewManager.Inst().OpenView('FishToolUpView');
  }

  // ---- what the server tells

  /** The place of the current map; the window waits for its first picture. */
  private FlushWaBaoMapInfo(opening?: WaitHandle): void {
    const { BgSp, BgSpF, RedPointShowMap } = this.viewNode;
    // One name serves both pictures: resource 3 gives `BeiJing3`, as a sprite of the `Fish`
    // package and as a file under `loader/fish/`.
    const picture = `BeiJing${FishData.Inst().GetWaBaoMapInfoCurMapResource()}`;
    UH.SpriteName(BgSpF, 'Fish', picture);
    RedPointShowMap.SetNum(FishData.Inst().GetWabaoMapRedPoint());
    if (opening !== undefined) {
      // Must be set before `icon` below, or a picture that is ready at once would load unheard and
      // the window would go on waiting.
      BgSp.setLoadedCallback(() => {
        // Removes itself, so a later change of map neither restarts the music nor completes the
        // handle again.
        BgSp.setLoadedCallback(null);
        AudioManager.Inst()?.PlayBg(AudioTag.WaBaoBg);
        opening.complete = true;
      });
    }
    BgSp.icon = `loader/fish/${picture}`;
  }

  private FlushOrders(): void {
    this.viewNode.BtnOrder.SetData(FishData.Inst().GetWaBaoTaskListShow());
  }

  private FlushTools(): void {
    this.viewNode.ToolList.SetData(FishData.Inst().GetWaBaoToolsShow());
  }

  private FlushRedPoints(): void {
    const { RedPointShowCollect, RedPointShowBox } = this.viewNode;
    const data = FishData.Inst();
    // The handbook button has a single red point for two reasons; either one lights it.
    const handbook = data.GetWabaoCollectUpRedPoint() || data.GetWabaoCollectionBookActiveRedPoint();
    RedPointShowCollect.SetNum(handbook);
    RedPointShowBox.SetNum(data.GetWabaoBoxUpRedPoint());
  }

  private FlushTimes(): void {
    const { TimeShow, BoxTimeShow, GpBoxTime } = this.viewNode;
    const { tiLiItme, collectionLevelUpTime } = FishData.Inst().ResultData.WaBaoInfo;
    this.countDown(TimeShow, tiLiItme);
    this.countDown(BoxTimeShow, collectionLevelUpTime);
    // The group around the box timer is shown only while the end of the upgrade lies ahead on the
    // server's clock.
    GpBoxTime.visible = collectionLevelUpTime > gameClock.server;
  }

  private countDown(label: TimeMeter, end: number): void {
    // A time that has passed clears the label and sets no new timer. This ends the circle: when a
    // timer runs out, it calls `FlushTimes`, which comes back here and finds the time over.
    if (end <= gameClock.server) {
      label.SetTime('');
      return;
    }
    label.SetCallBack(() => this.FlushTimes());
    label.StampTime(end, TimeFormatType.TYPE_TIME_0, ColorStr('{0}', COLORSTR.White));
  }

  // ---- digging

  private FlushWaBaoState(): void {
    const { GpAnim, UIModelShow, UIEffectShow1 } = this.viewNode;
    const data = FishData.Inst();
    GpAnim.visible = false;
    // State 0 means that no dig is running. The looping strike light is stopped, and no new blow
    // is planned.
    if (data.ResultData.WaBaoState === 0) {
      UIEffectShow1.StopEff(effects.strike);
      return;
    }
    const speed = data.GetWaBaoSpeed();
    UIModelShow.setAniSpeed(speed);
    UIModelShow.setAniName(SPINE_ANI_STATE.ATTACK, true);
    // A blow left over from the previous swing would otherwise sound in the middle of this one.
    Timer.Inst().CancelTimer(this.timer_handle);
    const strike = () => {
      AudioManager.Inst()?.Play(AudioTag.WaBaoHuiChuTou);
      UIEffectShow1.PlayEff(effects.strike);
      UIEffectShow1.PlayEff(effects.dust);
    };
    // A faster swing lands sooner: at speed 2 the blow comes after 0.25 seconds instead of 0.5.
    // The speed must be above 0 for this division.
    this.timer_handle = Timer.Inst().AddRunTimer(strike, strikeAfter / speed, 1, false);
  }

  /** The find rises out of the ground in the light of its colour. */
  private FlushWaBaoEffect(): void {
    const { color, itemId } = FishData.Inst().ResultData.WaBaoEffect;
    // Colour 0 stands for no find, so there is nothing to play.
    if (color === 0) return;
    const { UIEffectShow1, UIEffectShow2, CellShow } = this.viewNode;
    const { WaBaoEff1, WaBaoEff2, WaBaoEff3 } = FishConfig;
    // Each light with the holder that plays it. The first depends on whether the colour is above
    // blue, the others come from tables by colour. A colour without an entry gives undefined,
    // which both loops skip.
    const lights = [
      [UIEffectShow1, color > ItemColor.Blue ? effects.rareFind : effects.find],
      [UIEffectShow1, WaBaoEff3[color]],
      [UIEffectShow2, WaBaoEff1[color]],
      [UIEffectShow2, WaBaoEff2[color]],
    ] as const;
    for (const [holder, id] of lights) if (id !== undefined) holder.PlayEff(id);
    CellShow.visible = true;
    CellShow.SetData(Item.Create({ itemId }));
    // When the transition ends, the same list is used to stop just the lights that were started,
    // and the cell is hidden until the next find.
    this.view!.getTransition('DragShow')?.play(() => {
      for (const [holder, id] of lights) if (id !== undefined) holder.StopEff(id);
      CellShow.visible = false;
    });
  }

  private FlushWaBaoSellEffect(): void {
    const data = FishData.Inst();
    let price = data.GetSellPrice(data.ResultData.WaBaoSellEffect.itemId);
    // The price is split over the coins. A price of 10 makes five coins of 2, and a price of 3
    // makes three coins of 1. Without the lower limit of 1, a price of 3 would give a share of 0
    // and five coins worth nothing.
    const share = Math.max(1, Math.floor(price / coins.most));
    // The price counts down by one share per coin, so small prices end the loop early, and a price
    // of 0 sends no coin at all.
    for (let index = 0; index < coins.most && price > 0; index++, price -= share) {
      this.coinAt(index).PlayTween(FlyKind.Coin, share, coins.x, coins.y, coins.sprite);
    }
  }

  private coinAt(index: number): MainFlyIcon {
    // Takes the coin made earlier for this index, or makes one and adds it to the window. A second
    // sale in quick succession therefore uses the same coins again.
    const coin =
      this._arr_coin[index] ?? (this.view!.addChild(UIPackage.create('Main/FlyIcon')) as MainFlyIcon);
    coin.setScale(coins.scale);
    this._arr_coin[index] = coin;
    return coin;
  }

  override CloseCallBack(): void {
    hooks.guideAnchor(startAnchor, null);
    // Without this, a blow that is still pending would play its sound and effects after the window
    // has closed.
    Timer.Inst().CancelTimer(this.timer_handle);
    GuideCtrl.Inst().ForceStop();
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.fish);
  }
}
