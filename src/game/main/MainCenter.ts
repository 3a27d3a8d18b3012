/*
 * Fills the middle of the hub from shared records and keeps it current. InitData has to come
 * first: it builds the helpers, subscribes refreshes to the records they read, binds the taps,
 * draws the first state through InitView and then follows the unlocks. From there on a changed
 * record fires its handle, and the matching refresh reads the state afresh and pushes it to the
 * nodes, so refreshes may run repeatedly. The handles live in one collector, which onDestroy
 * releases along with the two timers and the running attribute count.
 */
import { Language } from '#config/Language';
import { BATTLE_ATTR } from '#framework/enums/BATTLE_ATTR';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { AudioManager } from '#game/audio/AudioManager';
import { AudioTag } from '#game/audio/AudioTag';
import { clickSound } from '#game/audio/clickSound';
import { BagData } from '#game/bag/BagData';
import { BodyObjSpine } from '#game/battle/bodies/BodyObjSpine';
import { EnChantData } from '#game/enchant/EnChantData';
import { RoleData } from '#game/role/RoleData';
import { openFeature } from '#game/unlocks/openFeature';
import { UnlockHandle } from '#game/unlocks/UnlockHandle';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { RoleTitleItem1 } from '#game/widgets/RoleTitleItem';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { PageController } from '#platform/ui/PageController';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import { BaseItem } from '#ui/BaseItem';
import { HighPerfList } from '#ui/effects/HighPerfList';
import { child } from '#ui/nodes';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { ResPath } from '#ui/ResPath';
import { AttrCounting } from './AttrCounting';
import { growthEntries } from './growthEntries';
import { type HubSource, hubSources } from './hubSources';
import type { AttrRow } from './MainAttrItems';
import type { MainExtraEnter } from './MainExtraEnter';
import type { MainRealm } from './MainRealm';
import { WornEquipment } from './WornEquipment';
import type { MainAngelButton, MainMountButton } from './wornButtons';

const { SPEED, HP, ATTACK, ARMOR, VAMPIRIC, STUN_IMMUNITY } = BATTLE_ATTR;
const baseAttrs = [SPEED, HP, ATTACK, ARMOR];
/**
 * Takes every number from VAMPIRIC to STUN_IMMUNITY, both included: if they were 10 and 15, the
 * length would be 6 and the list 10 to 15. This relies on the enum having no gaps between the two,
 * and a member added between them joins Attrs2 by itself.
 */
const combatAttrs = Array.from({ length: STUN_IMMUNITY - VAMPIRIC + 1 }, (_, index) => VAMPIRIC + index);

const playerActor = 10001;
/** A rider sits higher, so the mount stands lower. */
const ridingY = 350;

/**
 * The numbers are page indexes of the MidState controller, so they must keep to the order of its
 * pages.
 */
enum MidPage {
  Equipment = 0,
  Spirits = 1,
}

/** The middle of the hub: the role, what it wears, its attributes, and the systems with which it grows. */
export class MainCenter extends BaseItem {
  override viewNode = {
    Attrs: child<UIList>(),
    Attrs2: child<UIList>(),
    Equips1: child<UIList>(),
    Equips2: child<UIList>(),
    BtnAngel: child<MainAngelButton>(),
    BtnMount: child<MainMountButton>(),
    BtnArrow: child<UIObject>(),
    BtnAttr: child<UIObject>(),
    BtnStarMap: child<UIObject>(),
    BtnGem: child<UIObject>(),
    uiModelShow: child<UIModelShow>(),
    TitleShow: child<RoleTitleItem1>(),
    RedPointTitle: child<RedPoint>(),
    RedPointStarMap: child<RedPoint>(),
    Realm: child<MainRealm>(),
    TabEquip: child<UIButton>(),
    TabLingShi: child<UIButton>(),
    LingShiList: child<UIList>(),
    RedPointTabLingShi: child<RedPoint>(),
    BtnPellet: child<UIObject>(),
    BtnPelletRed: child<RedPoint>(),
  };
  private readonly handleCollector = HandleCollector.Create();
  private equipment!: WornEquipment;
  private attrCounting!: AttrCounting;
  /** Where the role stands on its own feet. */
  private standingY = 0;
  private soundTimer: TimerHandle | undefined;
  /**
   * Holds at most one planned redraw; FlushEnchantView replaces it whenever it plans anew.
   */
  private enchantTimer: TimerHandle | undefined;

  /** Called once by the main view. */
  InitData(): void {
    const { Equips1, Equips2, Attrs, TabEquip, TabLingShi, uiModelShow, BtnGem, BtnStarMap } = this.viewNode;
    // Both helpers must exist before listen and InitView, because FlushEquip1Show and
    // FlushAttrEffectShow use them without a check.
    this.equipment = new WornEquipment(Equips1);
    this.attrCounting = new AttrCounting(Attrs);
    // Has to be read before InitView: onRoleAppearance overwrites y, and a later reading could
    // take the riding height for the standing one.
    this.standingY = uiModelShow.y;
    TabEquip.title = Language.MainOther.TabEquip;
    TabLingShi.title = Language.MainOther.TabLingShi;
    for (const list of [Equips1, Equips2, Attrs]) list.content.addComponent(HighPerfList);
    this.listen();
    this.bindTaps();
    this.InitView();
    hooks.guideAnchor('MainCenterBaoShi', BtnGem);
    hooks.guideAnchor('MainCenterStarMap', BtnStarMap);
    hooks.guideAnchor('MainCenterTabLingShi', TabLingShi);
    this.followUnlocks();
  }

  private listen(): void {
    const role = RoleData.Inst();
    const { ResultData } = role;
    const { MainFlushData } = PublicPopupData.Inst();
    this.care(ResultData, this.FlushRoleInfoShow);
    this.care(ResultData, this.FulshTitleShow, 'roleinfo');
    this.care(ResultData, this.LevelUpShow, 'roleLevel');
    this.care(ResultData, this.onRoleAppearance, 'appearance');
    this.care(role.BaseAttribute, this.FlushAttrShow);
    this.care(role.TitleRedInfo, this.FlushTitleRedPoint);
    this.care(BagData.Inst().EquipmentData, this.FlushEquip1Show);
    // A refresh is called without arguments, so these arrows fix the flag: news of the whole list
    // forces the slots to redraw, news of a single enchantment does not.
    this.care(EnChantData.Inst().ResultData, () => this.onEnchant(true), 'ChantAllInfo');
    this.care(EnChantData.Inst().ResultData, () => this.onEnchant(false), 'ChantOneInfo');
    this.care(MainFlushData, this.FlushMainOpen, 'MainOpen');
    this.care(MainFlushData, this.FlushAttrEffectShow, 'AttrShow');
    // Realm news takes the same path as role news, because MainRealm draws experience and realm in
    // one go.
    this.careSource(hubSources.realm, this.FlushRoleInfoShow);
    this.careSource(hubSources.mount, this.FlushMountShow);
    this.careSource(hubSources.angel, this.FlushAngelShow);
    this.careSource(hubSources.spirits, this.FlushLingShiInfo);
    this.careSource(hubSources.pelletDots, this.FlushPelletShow);
    // The pellet dots are read again after bag changes too, not just when their own source
    // reports.
    this.care(BagData.Inst().BagItemData, this.FlushPelletShow, 'OtherChange');
    const starMap = ModManger.TabMod(Mod.StarMap.View);
    this.handleCollector.Add(RemindGroupMonitor.Create(starMap, () => this.FreshStarMapRedPoint()));
  }

  /**
   * Methods are handed in unbound, so call(this) is what gives them their component. Calling
   * without arguments also lets FlushEquip1Show fall back to isForced = false. The field names are
   * passed on to the handle, and the type admits only names the record has.
   */
  private care<T extends object>(record: T, refresh: () => void, ...fields: (keyof T & string)[]): void {
    this.handleCollector.Add(SMDHandle.Create(record, () => refresh.call(this), ...fields));
  }

  /**
   * A source may come without a record. It then gets no subscription, and its value is drawn only
   * when some other refresh asks for it.
   */
  private careSource({ record }: HubSource<unknown>, refresh: () => void): void {
    if (record !== undefined) this.care(record, refresh);
  }

  /**
   * OnClickAttr and OnClickArrow are passed with this as their context, while the arrows need
   * none. Taps on Equips2 are bound in InitView, together with the list's data.
   */
  private bindTaps(): void {
    const nodes = this.viewNode;
    nodes.BtnAngel.onClick(() => openFeature(Mod.Angel.View));
    nodes.BtnMount.onClick(() => openFeature('MountMainView'));
    nodes.BtnAttr.onClick(this.OnClickAttr, this);
    nodes.TitleShow.onClick(() => openFeature('RoleTitleView'));
    nodes.BtnStarMap.onClick(() => openFeature('StarMapMainView'));
    nodes.BtnGem.onClick(() => openFeature('GemAtelierMainView'));
    nodes.BtnPellet.onClick(() => openFeature('PelletView'));
    nodes.BtnArrow.onClick(this.OnClickArrow, this);
  }

  /**
   * Draws the first state. FlushAngelShow, FlushPelletShow and FreshStarMapRedPoint are not among
   * these calls; within this class they run from the handles made in listen and followUnlocks.
   */
  InitView(): void {
    this.FlushRoleInfoShow();
    this.FlushAttrShow();
    this.FlushEquip1Show();
    // This is the one place in the class that fills Equips2. Later unlocks and dots are followed
    // by the entries themselves.
    this.viewNode.Equips2.SetData(growthEntries(), (entry: MainExtraEnter) => this.OnEquip2(entry));
    this.FulshTitleShow();
    this.FlushTitleRedPoint();
    this.FlushMountShow();
    this.FlushEnchantView();
    this.FlushMainOpen();
    this.FlushLingShiInfo();
    this.onRoleAppearance();
  }

  private followUnlocks(): void {
    const { BtnStarMap, BtnGem, BtnPellet } = this.viewNode;
    const shows = (button: UIObject) => (isOpen: boolean) => {
      button.visible = isOpen;
    };
    const follow = (modKey: number, apply: (isOpen: boolean) => void) =>
      this.handleCollector.Add(UnlockHandle.Create(modKey, apply));
    follow(Mod.StarMap.View, shows(BtnStarMap));
    follow(Mod.GemAtelier.View, shows(BtnGem));
    follow(Mod.Pellet.View, shows(BtnPellet));
    // These two ignore the flag they are given, since their refreshes ask for the unlock state
    // themselves and have data to draw besides visibility.
    follow(Mod.Angel.View, () => this.FlushAngelShow());
    follow(Mod.LingShi.View, () => this.FlushLingShiInfo());
  }

  // ---- the role

  FlushRoleInfoShow(): void {
    this.viewNode.Realm.FlushShow();
  }

  onRoleAppearance(): void {
    const { uiModelShow } = this.viewNode;
    const look = RoleData.Inst().GetAppearanceRes(true);
    // The riding height replaces the standing one instead of being added to it, so repeated calls
    // cannot make the figure drift, and dismounting restores the height stored in InitData.
    uiModelShow.y = BodyObjSpine.Check_Mont(look.surfaceMount) ? ridingY : this.standingY;
    uiModelShow.setPath(ResPath.ActorRole(playerActor), look);
  }

  FulshTitleShow(): void {
    this.viewNode.TitleShow.SetData({ title: RoleData.Inst().GetTitleId() });
  }

  FlushTitleRedPoint(): void {
    // Counts are reduced to a single dot: values of 0 and 2 give 1, while an empty map or nothing
    // but zeros gives 0.
    const isNew = [...RoleData.Inst().TitleRedInfo.values()].some((count) => count > 0);
    this.viewNode.RedPointTitle.SetNum(isNew ? 1 : 0);
  }

  LevelUpShow(): void {
    // Cancelling first lets level changes in quick succession end in one sound. It stands before
    // the level check, so a waiting sound is dropped even when the level is 0.
    Timer.Inst().CancelTimer(this.soundTimer);
    if (RoleData.Inst().GetRoleLevel() === 0) return;
    const play = () => AudioManager.Inst()?.Play(AudioTag.ShengJi);
    this.soundTimer = Timer.Inst().AddRunFrameTimer(play, undefined, 1, false);
  }

  FlushMountShow(): void {
    this.viewNode.BtnMount.ShowOwn();
  }

  FlushAngelShow(): void {
    const { isOpen } = hooks.isFunctionOpen(Mod.Angel.View);
    // While the system is locked the button gets undefined, so its source is not even read.
    this.viewNode.BtnAngel.SetData(isOpen ? hubSources.angel.get() : undefined);
  }

  FlushPelletShow(): void {
    this.viewNode.BtnPelletRed.SetNum(hubSources.pelletDots.get());
  }

  FreshStarMapRedPoint(): void {
    const starMap = ModManger.TabMod(Mod.StarMap.View);
    this.viewNode.RedPointStarMap.SetNum(RemindCtrl.Inst().GetGroupNum(starMap));
  }

  // ---- attributes

  FlushAttrShow(): void {
    const role = RoleData.Inst();
    // An attribute without a value is shown as 0 instead of being left out, so Attrs keeps its
    // four rows and Attrs2 its full range.
    const row = (attrType: BATTLE_ATTR): AttrRow => ({
      attrType,
      attrValue: role.GetAttributeData(attrType) ?? 0,
    });
    this.viewNode.Attrs.SetData(baseAttrs.map(row));
    this.viewNode.Attrs2.SetData(combatAttrs.map(row));
  }

  /** Another piece was put on: the attributes count to their new values. */
  FlushAttrEffectShow(): void {
    this.attrCounting.start();
  }

  OnClickAttr(): void {
    clickSound();
    openFeature('RoleAttrView', { attrList: RoleData.Inst().GetAllAttributeDataShow() });
  }

  // ---- what it wears

  FlushEquip1Show(isForced = false): void {
    this.equipment.flush(isForced);
  }

  /**
   * A changed enchantment can also change which moment comes next, so the timer is planned again
   * after the slots are redrawn.
   */
  private onEnchant(isWholeList: boolean): void {
    this.FlushEquip1Show(isWholeList);
    this.FlushEnchantView();
  }

  /** Slots look different once their enchantment has run out. */
  FlushEnchantView(): void {
    // The old timer goes before anything else, so no two can run side by side, and none is left
    // when nothing remains to wait for.
    Timer.Inst().CancelTimer(this.enchantTimer);
    const left = EnChantData.Inst().GetShortTime();
    if (left <= 0) return;
    // Each run plans the next one, until GetShortTime answers 0 or less and the chain ends.
    const runOut = () => {
      this.FlushEquip1Show(true);
      this.FlushEnchantView();
    };
    // The timer wants a moment on the server's clock, not a duration: with 30 left at server time
    // 1000, it is due at 1030.
    this.enchantTimer = Timer.Inst().AddServerTimer(runOut, gameClock.server + left);
  }

  /** The page of the worn spirits is there once they are unlocked. */
  FlushLingShiInfo(): void {
    const { LingShiList, RedPointTabLingShi } = this.viewNode;
    const { isOpen } = hooks.isFunctionOpen(Mod.LingShi.View);
    const { worn, dots } = hubSources.spirits.get();
    this.getController('Tabs')!.selectedPage = isOpen ? 'shown' : 'none';
    // Without this the spirits page could stay selected while the tabs leading away from it are
    // gone. Unlocking does not switch pages; it only brings the tabs.
    if (!isOpen) this.midPages.selectedIndex = MidPage.Equipment;
    RedPointTabLingShi.SetNum(dots);
    LingShiList.SetData(worn);
    this.FlushEquip1Show(true);
  }

  private get midPages(): PageController {
    return this.getController('MidState')!;
  }

  // ---- ways on

  OnEquip2(entry: MainExtraEnter): void {
    openFeature(entry.GetData().modKey);
  }

  /**
   * Only the shared flag is flipped here. The Open controller is set by FlushMainOpen, which is
   * subscribed to the MainOpen field.
   */
  OnClickArrow(): void {
    PublicPopupData.Inst().MainViewOpen = !PublicPopupData.Inst().MainViewOpen;
  }

  FlushMainOpen(): void {
    this.getController('Open')!.selectedIndex = PublicPopupData.Inst().MainViewOpen ? 1 : 0;
  }

  /**
   * A timer left running would redraw nodes that are already gone, and runOut would even plan
   * itself again. InitData must have run before, since attrCounting is created there.
   */
  override onDestroy(): void {
    super.onDestroy();
    HandleCollector.Destory(this.handleCollector);
    for (const timer of [this.soundTimer, this.enchantTimer]) Timer.Inst().CancelTimer(timer);
    this.attrCounting.stop();
  }
}
