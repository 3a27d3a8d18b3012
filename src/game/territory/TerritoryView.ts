/*
 * Draws the territory held in TerritoryData, the player's own or a visited one, and opens the
 * windows that belong to it. Buttons and timers only send requests; the answers land in
 * TerritoryData, whose flush keys trigger the matching flush methods here. show_mine decides which
 * controls appear. After each drawing of the slots a timer is set for the next change that is due,
 * and it asks the server again when that moment comes. Closing stops the timer, clears the guide's
 * anchors and passes on hints for notifications.
 */
import { Language } from '#config/Language';
import { COLORSTR } from '#framework/enums/COLORS';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { FishData } from '#game/digging/FishData';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { openFeature } from '#game/unlocks/openFeature';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { changeTime } from './changeTime';
import { TERRITORY_REQ } from './TERRITORY_REQ';
import { TerritoryCtrl } from './TerritoryCtrl';
import { TerritoryData } from './TerritoryData';
import { TerritoryGift } from './TerritoryGift';
import { TerritoryInfoView } from './TerritoryInfoView';
import { TerritoryItem } from './TerritoryItem';
import { TerritoryLog } from './TerritoryLog';
import { TerritoryRefreshView } from './TerritoryRefreshView';
import { TerritorySnatch } from './TerritorySnatch';

/** The server needs a moment to decide a slot whose time is up. */
const settleTime = 0.1;
/** Seconds between two questions about a time that has passed already. */
const patience = 3;

/** A territory with its six slots: the player's own, or one that is visited. */
@registView
export class TerritoryView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Territory',
    ViewName: 'TerritoryView',
    LayerType: ViewLayer.Buttom,
    ViewMask: ViewMask.None,
  };
  protected override extendsCfg = [{ ResName: 'TerritoryItem', ExtendsClass: TerritoryItem }];
  protected override viewNode = {
    Item1: child<TerritoryItem>(),
    Item2: child<TerritoryItem>(),
    Item3: child<TerritoryItem>(),
    Item4: child<TerritoryItem>(),
    Item5: child<TerritoryItem>(),
    Item6: child<TerritoryItem>(),
    BotNum: child<UIText>(),
    BotFree: child<UIText>(),
    BotNumBg: child<UIObject>(),
    BotFreeBg: child<UIObject>(),
    BtnClose: child<UIButton>(),
    BtnTerr: child<UIButton>(),
    TerrRed: child<RedPoint>(),
    BtnLog: child<UIButton>(),
    redPoint: child<RedPoint>(),
    BtnHome: child<UIButton>(),
    BtnFish: child<UIButton>(),
    LockDesc: child<UIText>(),
    KaoGuRed: child<RedPoint>(),
    BtnSnatch: child<UIButton>(),
    BtnGift: child<UIButton>(),
    RedPointGift: child<RedPoint>(),
    timer: child<TimeMeter>(),
    BtnRefresh: child<UIButton>(),
  };
  /**
   * Every name set through setAnchor, so that closing can clear them all, including the one added
   * later by guideToGather.
   */
  private readonly anchors = new Set<string>();
  /** Until the own territory was shown once: the guide points at one of its slots. */
  private isFirstFill = true;
  /**
   * Holds either the wait for the next change or the short settling wait after it. The two never
   * run side by side, so cancelling this one handle stops whichever is pending.
   */
  private change: TimerHandle | undefined;

  override InitListener(): void {
    const nodes = this.viewNode;
    const ctrl = TerritoryCtrl.Inst();
    const views = ViewManager.Inst();
    nodes.BtnClose.onClick(() => this.closeView());
    nodes.BtnTerr.onClick(() => {
      // The bots' window is about the player's own territory, so the button does nothing during a
      // visit.
      if (!TerritoryData.Inst().show_mine) return;
      ctrl.SendTerritoryReq(TERRITORY_REQ.BOT_STATUS);
      views.OpenView(TerritoryInfoView);
    });
    nodes.BtnFish.onClick(() => openFeature(Mod.Territory.Fish));
    nodes.BtnHome.onClick(() => ctrl.SendMyTerritory());
    nodes.BtnSnatch.onClick(() => views.OpenView(TerritorySnatch));
    nodes.BtnLog.onClick(() => {
      ctrl.SendTerritoryReq(TERRITORY_REQ.Log);
      views.OpenView(TerritoryLog);
    });
    nodes.BtnGift.onClick(() => {
      // Undefined means there is no gift to show, and the player gets a message instead of an
      // empty window.
      if (TerritoryData.Inst().GetGiftShow() !== undefined) views.OpenView(TerritoryGift);
      else PublicPopupCtrl.Inst().Center(Language.Territory.ActNoOpen);
    });
    nodes.BtnRefresh.onClick(() => views.OpenView(TerritoryRefreshView));
  }

  override InitData(): void {
    const { timer, BtnSnatch, BtnFish, BtnTerr } = this.viewNode;
    const ctrl = TerritoryCtrl.Inst();
    const data = TerritoryData.Inst();
    // The window opens on the own territory, whatever was visited before. This comes ahead of the
    // flushes below because flushGift reads it.
    data.show_mine = true;
    this.AskWhileOpen(() => {
      ctrl.SendFetchReward();
      ctrl.SendTerritoryInfo2();
      ctrl.SendTerritoryNeighbour();
    });
    this.AddSmartDataCare(data.FlushData, () => this.flushTerritory(), 'flush_info');
    this.AddSmartDataCare(data.FlushData, () => this.flushGift(), 'flush_gift');
    this.AddSmartDataCare(data.FlushData, () => this.flushDots(), 'flush_log', 'flush_red');
    // Kept apart from the dots, which share the key: drawing dots sends nothing, while this may
    // send a request.
    this.AddSmartDataCare(data.FlushData, () => this.fetchWaiting(), 'flush_red');
    this.AddSmartDataCare(RoleData.Inst().ResultData, () => this.flushLock(), 'roleLevel');
    this.AddSmartDataCare(BagData.Inst().BagItemData, () => this.flushDots(), 'OtherChange');
    timer.SetOutline(true, COLORSTR.Yellow7, 3);
    // When the meter calls back, flushGift compares the end time with the clock again.
    timer.SetCallBack(() => this.flushGift());
    this.setAnchor('TerritoryBtnSnatch', BtnSnatch);
    this.setAnchor('FishTerrBtn', BtnFish);
    this.setAnchor('TerritoryBtn', BtnTerr);
    data.ClearFirstRemind();
    // Gift, lock and dots can be drawn from what is held already. The slots are not drawn here but
    // on flush_info.
    this.flushGift();
    this.flushLock();
    this.flushDots();
  }

  private get items(): TerritoryItem[] {
    const { Item1, Item2, Item3, Item4, Item5, Item6 } = this.viewNode;
    // The order matters: the first slot of itemList goes to Item1, the sixth to Item6.
    return [Item1, Item2, Item3, Item4, Item5, Item6];
  }

  private setAnchor(name: string, object: UIObject): void {
    this.anchors.add(name);
    hooks.guideAnchor(name, object);
  }

  private flushTerritory(): void {
    const { BotNum, BotFree, BotNumBg, BotFreeBg, BtnHome, BtnRefresh } = this.viewNode;
    const data = TerritoryData.Inst();
    const { show_mine, shown } = data;
    this.flushDots();
    this.flushGift();
    BtnHome.visible = !show_mine;
    BtnRefresh.visible = show_mine;
    BotNumBg.visible = show_mine;
    BotFreeBg.visible = show_mine;
    // Until a territory has arrived only the controls are switched. Slots, texts and the timer
    // need its data.
    if (shown === undefined) return;
    const texts = Language.Territory;
    // Bot counts belong to the own territory, so a visit empties both texts.
    UH.SetText(BotNum, show_mine ? Format(texts.BotNum, data.freeBots) : '');
    UH.SetText(BotFree, show_mine ? Format(texts.BotFree, shown.botRunNum) : '');
    for (const [index, item] of this.items.entries()) {
      const slot = shown.itemList[index];
      // If the list is shorter than six, the remaining items are left as they are.
      if (slot !== undefined) item.SetData(slot);
    }
    // Has to follow the loop, since guideToGather reads the data just given to the items.
    if (show_mine && this.isFirstFill) this.guideToGather();
    this.awaitChange();
  }

  /** What bots bring while the window is open is fetched at once. */
  private fetchWaiting(): void {
    // Runs at each flush_red, so the request is tied to a count above 0. With nothing to fetch it
    // stays silent.
    if (TerritoryData.Inst().GetRewardRedPoint() > 0) TerritoryCtrl.Inst().SendFetchReward();
  }

  /** Asks anew when a slot changes by itself, and until the server has told of the change. */
  private awaitChange(): void {
    // Each drawing of the territory comes through here. Without the cancel every answer would add
    // one more timer and so one more round of requests.
    Timer.Inst().CancelTimer(this.change);
    const now = gameClock.server;
    // Slots for which changeTime gives nothing drop out, as flatMap removes the empty arrays.
    const times = (TerritoryData.Inst().shown?.itemList ?? []).flatMap((slot) => changeTime(slot) ?? []);
    // Math.min of no values is Infinity, which is no time to set a timer for.
    if (times.length === 0) return;
    // A time that has passed is moved ahead by patience, otherwise the timer would be due at once
    // again and again. With now at 1000, the times 990 and 1010 become 1003 and 1010, and the next
    // question comes at 1003.
    const next = Math.min(...times.map((time) => (time > now ? time : now + patience)));
    this.change = Timer.Inst().AddServerTimer(() => this.onChange(), next);
  }

  private onChange(): void {
    const ctrl = TerritoryCtrl.Inst();
    // Arms the timer again without waiting for the answer. Should none come, the old slot times
    // are still there and lead to another question after the patience.
    const ask = () => {
      ctrl.SendTerritoryInfo2();
      this.awaitChange();
    };
    ctrl.SendFetchReward();
    this.change = Timer.Inst().AddRunTimer(ask, settleTime, 1, false);
  }

  /** The first slot is the last choice: the guide's earlier steps have used it. */
  private guideToGather(): void {
    const [first, ...others] = this.items;
    // Picks the first item that holds something, counting from Item2: with seqs 5, 0, 7 in the
    // first three it is Item3. Item1 is taken only if it alone is filled, and with no filled slot
    // the guide points at BtnSnatch.
    const slot = [...others, first!].find((item) => item.GetData()?.seq > 0);
    this.setAnchor('TerritoryGather', slot?.getBOX() ?? this.viewNode.BtnSnatch);
    // Later drawings leave the anchor where it is, even if other slots fill up.
    this.isFirstFill = false;
  }

  private flushGift(): void {
    const { BtnGift, RedPointGift, timer } = this.viewNode;
    const data = TerritoryData.Inst();
    const endTime = data.getGiftEndTime();
    // The gift needs all three: something to show, the own territory on screen and an end time
    // that is set.
    const isShown = data.GetGiftShow() !== undefined && data.show_mine && endTime > 0;
    BtnGift.visible = isShown;
    timer.visible = isShown;
    RedPointGift.SetNum(isShown && data.GetGiftShowRedPoint() > 0);
    // Only an end in the future starts a countdown. Otherwise the text is emptied, so no old time
    // stays behind.
    if (endTime > gameClock.server) timer.StampTime(endTime);
    else timer.SetTime('');
  }

  private get isFishOpen(): boolean {
    return FunOpen.Inst().GetFunIsOpen(Mod.Territory.Fish).is_open;
  }

  private flushLock(): void {
    const { BtnFish, LockDesc } = this.viewNode;
    const level = FunOpen.Inst().GetFunOpenCfg(Mod.Territory.Fish)?.level;
    // Asked again on each change of the role's level, so the button is freed while the window is
    // open.
    BtnFish.greyed = !this.isFishOpen;
    UH.SetText(LockDesc, this.isFishOpen ? '' : Format(Language.Territory.LockDesc, level));
  }

  private flushDots(): void {
    const { redPoint, TerrRed, KaoGuRed } = this.viewNode;
    const data = TerritoryData.Inst();
    redPoint.SetNum(data.GetAddLogRedPoint());
    TerrRed.SetNum(data.GetBotRedPoint());
    // A closed feature shows no dot, even if there is something to do in it.
    KaoGuRed.SetNum(this.isFishOpen && FishData.Inst().GetWabaoRedPoint() > 0);
  }

  override CloseCallBack(): void {
    // Needed because onChange and awaitChange start each other again and would go on asking after
    // the window is gone.
    Timer.Inst().CancelTimer(this.change);
    for (const name of this.anchors) hooks.guideAnchor(name, null);
    const { my_territory, bot_list = [] } = TerritoryData.Inst();
    const hint = (id: string) => ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, id);
    // some stops at the first slot with an end time, so this hint goes out once at most, however
    // many slots are under way.
    if (my_territory?.itemList.some(({ endTime }) => endTime > 0)) hint(tuiSongID.territoryBerobbed);
    for (const { defenderInfo } of bot_list) {
      // Bots on the player's own territory are passed over. Here the hint is sent per bot, so two
      // bots on other territories send it twice.
      if (defenderInfo?.roleId !== RoleData.Inst().GetRoleId()) hint(tuiSongID.territoryRobBedef);
    }
  }
}
