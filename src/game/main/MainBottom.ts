/*
 * Wires the lower part of the hub to the game's data and turns taps into opened views. `InitData`
 * runs the setup in a fixed order: first the subscriptions and taps, then the buttons' contents
 * and guide anchors, then one full refresh, and last the share, ad and activity items. After that,
 * each changed record calls the one `Flush` method that redraws its part from the data singletons,
 * so the class keeps no copy of the game state. Sales and enchantments differ: they start flying
 * icons instead of redrawing a node.
 */
import { Language } from '#config/Language';
import { HandleCollector } from '#framework/handles/HandleCollector';
import { RemindGroupMonitor } from '#framework/handles/RemindGroupMonitor';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { ModManger } from '#framework/mod/ModManger';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { ACTIVITY_ENTER_TYPE } from '#game/activity/ACTIVITY_ENTER_TYPE';
import { ActivityData } from '#game/activity/ActivityData';
import { TodayShareData } from '#game/activity/share/TodayShareData';
import { clickSound } from '#game/audio/clickSound';
import { BagData } from '#game/bag/BagData';
import { checkCloseAuto } from '#game/box/autoOpening';
import { BoxData } from '#game/box/BoxData';
import { BoxGetWayView } from '#game/box/BoxGetWayView';
import { BoxInfoView } from '#game/box/BoxInfoView';
import { GetArenaMax, IsArenaItemMax } from '#game/box/boxLevel';
import { OnBoxClick } from '#game/box/boxMachine';
import type { MainBoxShow } from '#game/box/MainBoxShow';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { RoleData } from '#game/role/RoleData';
import type { MainTaskItem } from '#game/task/MainTaskItem';
import { TaskData } from '#game/task/TaskData';
import { openFeature } from '#game/unlocks/openFeature';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { child } from '#ui/nodes';
import { PublicPopupData } from '#ui/popups/PublicPopupData';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import { BoxGains } from './BoxGains';
import { hubSources } from './hubSources';
import type { MainActItem } from './MainActItem';
import type { MainBtnTodayShare } from './MainBtnTodayShare';
import type { MainButtonMod } from './MainButtonMod';
import type { MainDailyAdButton } from './MainDailyAdButton';

/** The bottom of the hub: the box, the main quest, offers, and the ways into the world. */
export class MainBottom extends BaseItem {
  override viewNode = {
    BtnBoxUp: child<UIButton>(),
    BtnBoxOpen: child<UIObject>(),
    BoxShow: child<MainBoxShow>(),
    Btn1: child<MainButtonMod>(),
    Btn2: child<MainButtonMod>(),
    Btn3: child<MainButtonMod>(),
    Btn4: child<MainButtonMod>(),
    Btn6: child<MainButtonMod>(),
    BoxNum: child<UIText>(),
    RedBox: child<RedPoint>(),
    TaskItem: child<MainTaskItem>(),
    BtnChallengTip: child<UIObject>(),
    EscortTip: child<UIObject>(),
    BtnDailyAd: child<MainDailyAdButton>(),
    BtnTodayShare: child<MainBtnTodayShare>(),
    ActItem: child<MainActItem>(),
    ActItem2: child<MainActItem>(),
    BtnBoxGetWay: child<UIButton>(),
    ChatItem: child<UIObject>(),
  };
  private readonly handleCollector = HandleCollector.Create();
  private gains!: BoxGains;

  /** Called once by the main view. */
  InitData(): void {
    const { BoxShow, BtnBoxGetWay, ActItem, ActItem2, BtnDailyAd, BtnTodayShare } = this.viewNode;
    // Made before `listen`, since the handlers for sales and enchantments use it without a check.
    this.gains = new BoxGains(this);
    BtnBoxGetWay.title = Language.Box.getBox;
    this.listen();
    this.bindTaps();
    this.initBtn();
    BoxShow.InitData();
    this.setAnchors();
    // Draws the present state at once, without waiting for a record to change.
    this.InitView();
    BtnDailyAd.InitData();
    BtnTodayShare.InitData();
    ActItem.InitData(ACTIVITY_ENTER_TYPE.Right);
    ActItem2.InitData(ACTIVITY_ENTER_TYPE.Spid);
  }

  private listen(): void {
    const boxes = BoxData.Inst();
    const result = boxes.GetboxResultData();
    this.care(BagData.Inst().BagItemData, this.FlushBoxInfoShow, 'OtherChange');
    this.care(result, this.FlushBoxStatus, 'box_status');
    this.care(result, this.FlushBoxLevel, 'box_level_data');
    this.care(TaskData.Inst().result_info, this.FlushTask, 'is_change');
    this.care(boxes.FlushData, this.FlushBoxSellInfo, 'sell_flag');
    this.care(boxes.FlushData, this.FlushBoxEnChantInfo, 'enchant_get');
    this.care(PublicPopupData.Inst().MainFlushData, this.FlushMainOpen, 'MainOpen');
    this.care(RoleData.Inst().ResultData, this.FlushChat, 'roleinfo', 'roleLevel');
    this.care(TodayShareData.Inst().flush_info, this.FlushTodayShareShow);
    this.care(ActivityData.Inst().ResuleData, this.FlushTodayShareShow, 'is_activity_status_change');
    // The source may have no record to watch; then this class refreshes the escort tip in
    // `InitView` alone.
    const { record } = hubSources.escortDots;
    if (record !== undefined) this.care(record, this.FlushEscortTipShow);
    const boxInfo = ModManger.TabMod(Mod.BoxInfo.View);
    const showDots = () => this.viewNode.RedBox.SetNum(RemindCtrl.Inst().GetGroupNum(boxInfo));
    this.handleCollector.Add(RemindGroupMonitor.Create(boxInfo, showDots));
  }

  /**
   * Ties a refresh method to a record. The methods are handed over unbound, so
   * `refresh.call(this)` gives them their object back; `keyof T` lets the compiler reject a field
   * that the record lacks. The handle goes into the collector, which ends it in `onDestroy`.
   */
  private care<T extends object>(record: T, refresh: () => void, ...fields: (keyof T & string)[]): void {
    this.handleCollector.Add(SMDHandle.Create(record, () => refresh.call(this), ...fields));
  }

  /** Only where the channel allows rewards for shares. */
  FlushTodayShareShow(): void {
    this.viewNode.BtnTodayShare.visible = TodayShareData.Inst().GetIsOpen();
  }

  private bindTaps(): void {
    const nodes = this.viewNode;
    // Plays the click sound before opening. The box itself and the button for getting boxes are
    // bound below without this helper, so no sound is started for them here.
    const bind = (button: UIObject, open: () => void) =>
      button.onClick(() => {
        clickSound();
        open();
      });
    bind(nodes.Btn1, () => openFeature(Mod.Adventure.View));
    bind(nodes.Btn2, () => openFeature(Mod.ArenaEnter.Main));
    // The tap opens a view by its name, while the button's lock follows the `ModKey` that
    // `initBtn` gives it. Both have to be kept in step when the entry changes.
    bind(nodes.Btn3, () => openFeature('DungeonEnterView'));
    bind(nodes.Btn4, () => openFeature(Mod.Pet.View));
    bind(nodes.Btn6, () => openFeature(Mod.Territory.Main));
    bind(nodes.BtnBoxUp, () => ViewManager.Inst().OpenView(BoxInfoView));
    bind(nodes.BtnChallengTip, () => PublicPopupCtrl.Inst().Center(Format(Language.Box.tip6, GetArenaMax())));
    nodes.BtnBoxOpen.onClick(this.OnClickBoxOpen, this);
    nodes.BtnBoxGetWay.onClick(() => ViewManager.Inst().OpenView(BoxGetWayView));
  }

  private initBtn(): void {
    const { Btn1, Btn2, Btn3, Btn4, Btn6 } = this.viewNode;
    const { Adventure, Arena, Dungeon, Pet, Territory } = Language;
    Btn1.SetData({ NameShow: Adventure.mao_xian, IconName: 'MaoXianTuBiao', ModKey: Mod.Adventure.View });
    Btn2.SetData({ NameShow: Arena.arena, IconName: 'JingJiChang', ModKey: Mod.ArenaEnter.Main });
    // Here and for `Btn4` a group is named for the red dots; the other buttons go by their
    // `ModKey`.
    Btn3.SetData({
      NameShow: Dungeon.MainName,
      IconName: 'FuBen',
      ModKey: Mod.Dungeon.View,
      mod: Mod.Dungeon,
    });
    Btn4.SetData({ NameShow: Pet.pet, IconName: 'ChongWu', ModKey: Mod.Pet.View, mod: Mod.Pet });
    Btn6.SetData({ NameShow: Territory.MainName, IconName: 'LingDi', ModKey: Mod.Territory.Main });
  }

  private setAnchors(): void {
    const { BtnBoxOpen, BtnBoxUp, Btn1, Btn2, Btn3, Btn4, Btn6 } = this.viewNode;
    // The keys are the names under which the guide finds the buttons. Some differ from the node
    // names, such as `BtnMaoXian` for `Btn1`, so renaming a node must leave its key as it is.
    const anchors = {
      BtnBoxOpen,
      BtnBoxUp,
      BtnMaoXian: Btn1,
      BtnArena: Btn2,
      BtnDungeon: Btn3,
      BtnPet: Btn4,
      FishMainBtn: Btn6,
    };
    for (const [name, button] of Object.entries(anchors)) hooks.guideAnchor(name, button);
  }

  /**
   * Refreshes what can be drawn from present state. The sale and enchantment methods are left out,
   * because calling them would send icons flying with no new gain.
   */
  InitView(): void {
    this.FlushBoxInfoShow();
    this.FlushBoxStatus();
    this.FlushBoxLevel();
    this.FlushTask();
    this.FlushChat();
    this.FlushMainOpen();
    this.FlushEscortTipShow();
  }

  // ---- the box

  FlushBoxInfoShow(): void {
    // With 3 boxes the text reads 3 and the button for getting more is hidden; at 0 that button
    // appears.
    const count = BoxData.Inst().GetBoxNumInfo();
    UH.SetText(this.viewNode.BoxNum, count);
    this.viewNode.BtnBoxGetWay.visible = count === 0;
  }

  FlushBoxStatus(): void {
    this.viewNode.BoxShow.FlushBoxStatus();
  }

  FlushBoxLevel(): void {
    const { BtnBoxUp, BtnChallengTip, BoxShow } = this.viewNode;
    const info = BoxData.Inst().GetBoxInfo();
    // Set before the early return, so that the tip is hidden too while there is no box
    // information.
    BtnChallengTip.visible = info !== undefined && IsArenaItemMax();
    if (info === undefined) return;
    BtnBoxUp.title = `Lv.${info.boxLevel}`;
    BoxShow.initBox();
  }

  /** The player takes over from automatic opening. */
  OnClickBoxOpen(): void {
    checkCloseAuto();
    OnBoxClick();
  }

  FlushBoxSellInfo(): void {
    // A sale of 12 coins and 3 experience sends five coin icons showing 2 each, as 12 / 5 is
    // rounded down, and three experience icons showing 1 each. The icons show rounded shares, not
    // the exact sum.
    this.gains.flySale(BoxData.Inst().GetSellInfo());
  }

  FlushBoxEnChantInfo(): void {
    // Each item has its own five icon slots: the first uses 0 to 4, the second 5 to 9. Items
    // therefore fly together without taking each other's icons.
    this.gains.flyItems(BoxData.Inst().GetEnchantInfo());
  }

  // ---- around it

  FlushTask(): void {
    this.viewNode.TaskItem.FlushData();
  }

  FlushEscortTipShow(): void {
    this.viewNode.EscortTip.visible = hubSources.escortDots.get() > 0;
  }

  FlushChat(): void {
    const role = RoleData.Inst();
    // A missing chat level counts as 0 and holds nobody back. With a chat level of 10, a role of
    // level 9 sees no chat; at 10 the function must be open as well.
    const isOldEnough = role.GetRoleLevel() >= (role.GetDundreiesChatLv() ?? 0);
    this.viewNode.ChatItem.visible = isOldEnough && hooks.isFunctionOpen(Mod.Chat.View).isOpen;
  }

  FlushMainOpen(): void {
    // Page 1 of the controller stands for the open state and page 0 for the closed one. The
    // component must have a controller named `Open`, or this line throws.
    this.getController('Open')!.selectedIndex = PublicPopupData.Inst().MainViewOpen ? 1 : 0;
  }

  override onDestroy(): void {
    super.onDestroy();
    // Ends the subscriptions made through `care` and the red dot monitor together; left alive,
    // they would go on refreshing nodes of a destroyed bar.
    HandleCollector.Destory(this.handleCollector);
  }
}
