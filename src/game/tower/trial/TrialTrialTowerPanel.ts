/*
 * Draws the floor to fight next with its model, rewards, worn spoils and season clock, and wires
 * the buttons around it. InitPanel binds the buttons, subscribes to the trial, bag and rank data
 * and then draws once by hand. Changes of trial or bag data run FlushFloor, which goes on to
 * FlushButtons and FlushSeason. The rank has its own FlushRank, because the ranking is asked for
 * separately through askRanking. ClosePanel stops the countdown and takes back the guide anchor
 * that InitPanel has set.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { TimeFormatType } from '#config/time/TimeFormat';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { gameClock } from '#framework/time/gameClock';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { MonsterData } from '#game/battle/MonsterData';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel, tuiSongID } from '#game/host/GameToChannel';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RankData } from '#game/rank/RankData';
import { RoleAttrView } from '#game/role/profile/RoleAttrView';
import { ItemCellShiLian } from '#game/widgets/ItemCellShiLian';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { TimeMeter } from '#game/widgets/TimeMeter';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UILoader } from '#platform/ui/UILoader';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewManager } from '#ui/ViewManager';
import {
  CfgShiLianClearance,
  CfgShiLianOtherShiLianCoinId,
  floorRewards,
  GetTrialInfoRandomIdShow,
  GetTrialInfoUseItemShow,
  tapSlot,
} from './spoils';
import { TrialAttrView } from './TrialAttrView';
import { TrialBagView } from './TrialBagView';
import { TrialCtrl } from './TrialCtrl';
import { TrialData } from './TrialData';
import { seasonRankText, TrialRecordView } from './TrialRecordView';
import { TrialResetView } from './TrialResetView';
import { TrialRewardView } from './TrialRewardView';
import { TrialSpoilsView } from './TrialSpoilsView';

const fightAnchor = 'TrialFightBtn';
/** Seconds in which a second tap on the fight or on the choice counts for nothing. */
const pauseAfterTap = 0.5;

/** The floor to fight next, the spoils that help there, and the ways to everything around the climb. */
export class TrialTrialTowerPanel extends BasePanel {
  protected override viewNode = {
    BtnShop: child<UIObject>(),
    BtnRank: child<UIObject>(),
    BtnRecord: child<UIObject>(),
    BtnBag: child<UIObject>(),
    BtnView: child<UIObject>(),
    BtnSpoil: child<UIObject>(),
    BtnAttrs: child<UIObject>(),
    BtnFight: child<UIObject>(),
    BtnReset: child<UIObject>(),
    GroupBtnsMain: child<UIObject>(),
    GroupTime: child<UIObject>(),
    TimeShow: child<TimeMeter>(),
    LayerShow: child<UIText>(),
    RankShow: child<UIText>(),
    CapShow: child<MainCapItem>(),
    CurrencyIcon: child<UILoader>(),
    CurrencyNum: child<UIText>(),
    SpoilList: child<UIList>(),
    RewardList: child<UIList>(),
    UIModelShow: child<UIModelShow>(),
    layer: child<UIObject>(),
    rewards: child<UIObject>(),
    GpMax: child<UIObject>(),
  };
  protected override extendsCfg = [{ ResName: 'TrialSlot', ExtendsClass: ItemCellShiLian }];
  /**
   * Server time of the last tap that was let through. The fight and the choice share it, so a tap
   * on one also holds back the other.
   */
  private lastTap = 0;

  override InitPanel(): void {
    this.bindButtons();
    hooks.guideAnchor(fightAnchor, this.viewNode.BtnFight);
    const refresh = () => this.FlushFloor();
    const { ResultData } = TrialData.Inst();
    this.AddSmartDataCare(ResultData, refresh, 'TrialInfo');
    // A changed TrialInfo can mean a changed place, so the ranking is asked for again along with
    // the redraw.
    this.AddSmartDataCare(ResultData, askRanking, 'TrialInfo');
    // Spoil levels and the coin number are counts from the bag, so they can change while TrialInfo
    // stays as it is.
    this.AddSmartDataCare(BagData.Inst().BagItemData, refresh, 'EquipShiLianChange', 'OtherChange');
    this.AddSmartDataCare(RankData.Inst().result_info, () => this.FlushRank());
    this.FlushFloor();
    this.FlushRank();
    this.AskWhileOpen(askRanking);
  }

  private bindButtons(): void {
    const { viewNode: nodes } = this;
    const open = ViewManager.Inst();
    const { RankReward: title, RankRewardTip: tip } = Language.Trial;
    nodes.BtnFight.onClick(() => this.guarded(() => TrialCtrl.Inst().SendShiLianPagodaReqFight()));
    nodes.BtnSpoil.onClick(() => this.guarded(() => open.OpenView(TrialSpoilsView)));
    nodes.BtnBag.onClick(() => open.OpenView(TrialBagView));
    nodes.BtnRank.onClick(() => {
      // Without the table the view opens with an empty list.
      const list_data = Cfg.CfgShiLianPagodaData?.paihang_reward ?? [];
      open.OpenView(TrialRewardView, { title, tip, list_data });
    });
    nodes.BtnRecord.onClick(() => {
      askRanking();
      open.OpenView(TrialRecordView);
    });
    nodes.BtnView.onClick(() => open.OpenView(TrialAttrView));
    nodes.BtnAttrs.onClick(() => {
      const row = CfgShiLianClearance(TrialData.Inst().GetTrialInfoCurLevel());
      // A floor without a row, as past the end of the table, looks up group 0.
      const attrList = MonsterData.Inst().CfgMonsterAttrsByMonsterGroupId(row?.monster_group ?? 0);
      open.OpenView(RoleAttrView, { attrList, name: Language.Trial.TrialTower.EnemyAttrs });
    });
    nodes.BtnReset.onClick(() => open.OpenView(TrialResetView));
    nodes.BtnShop.onClick(() => open.OpenViewByKey(Mod.Trial.TrialShop));
    // The list shows useItem entry for entry, so the selected index is the slot index that tapSlot
    // expects.
    nodes.SpoilList.on(UIEvent.ClickItem, () => tapSlot(nodes.SpoilList.selectedIndex));
  }

  /**
   * A tap at 100.0 runs the action; one at 100.3 is dropped, because 0.3 is under 0.5. A dropped
   * tap leaves lastTap alone, so tapping on and on doesn't lengthen the pause.
   */
  private guarded(action: () => void): void {
    if (gameClock.server - this.lastTap < pauseAfterTap) return;
    this.lastTap = gameClock.server;
    action();
  }

  /** What a fight has brought shows when the fight does. */
  private FlushFloor(): void {
    // When this check answers true, nothing below is drawn; the callback runs the whole method
    // again, check included.
    if (BattleCtrl.Inst().checkByHandle(this.handleCollector, () => this.FlushFloor())) return;
    const { LayerShow, UIModelShow, CapShow, SpoilList, RewardList, CurrencyIcon, CurrencyNum } =
      this.viewNode;
    const floor = TrialData.Inst().GetTrialInfoCurLevel();
    const row = CfgShiLianClearance(floor);
    UH.SetText(LayerShow, Format(Language.Trial.TrialTower.LayerShow, floor));
    // A floor the table lacks still gets its number as text, while the model, the score and the
    // rewards keep what they showed before. Floor 1 reads the table's first row.
    if (row !== undefined) {
      UIModelShow.setPath(ResPath.Npc(row.res_id));
      CapShow.SetData(row.score);
      RewardList.SetData(floorRewards(row));
    }
    SpoilList.SetData(GetTrialInfoUseItemShow());
    const coin = CfgShiLianOtherShiLianCoinId();
    UH.GoldIcon(CurrencyIcon, coin);
    UH.SetText(CurrencyNum, DataHelper.ConverMoney(Item.GetNum(coin)));
    this.FlushButtons();
    this.FlushSeason();
  }

  /** After the last victory the floor stays on show until its spoil is chosen. */
  private FlushButtons(): void {
    const { viewNode: nodes } = this;
    const isChoiceOpen = GetTrialInfoRandomIdShow().length > 0;
    // If there is no next floor but a spoil is on offer, this stays false. Once the offer is gone
    // it turns true, which swaps the four parts below for GpMax and shuts the fight button.
    const isAtTop = !TrialData.Inst().HasNextFloor() && !isChoiceOpen;
    // The main buttons and the choice button take turns, so the two are not on show together.
    nodes.GroupBtnsMain.visible = !isChoiceOpen;
    nodes.BtnSpoil.visible = isChoiceOpen;
    nodes.GpMax.visible = isAtTop;
    for (const part of [nodes.SpoilList, nodes.rewards, nodes.layer, nodes.UIModelShow]) {
      part.visible = !isAtTop;
    }
    nodes.BtnFight.greyed = isAtTop;
    nodes.BtnFight.touchable = !isAtTop;
  }

  private FlushSeason(): void {
    const { GroupTime, TimeShow } = this.viewNode;
    const { seasonEndTime } = TrialData.Inst().ResultData.TrialInfo;
    // An end time of 0 hides the whole group; an end that has passed keeps the group on show but
    // starts no countdown.
    GroupTime.visible = seasonEndTime > 0;
    // This method runs again with every redraw of the floor, so a countdown from an earlier call
    // is stopped before another may start.
    TimeShow.CloseCountDownTime();
    if (seasonEndTime <= gameClock.server) return;
    // When the countdown calls back after the season's end, the method runs again and stops at the
    // check above, so no second countdown starts.
    TimeShow.SetCallBack(() => this.FlushSeason());
    TimeShow.StampTime(seasonEndTime, TimeFormatType.TYPE_TIME_3, Language.Trial.TrialTower.TimeShow);
  }

  private FlushRank(): void {
    UH.SetText(this.viewNode.RankShow, seasonRankText());
  }

  override ClosePanel(): void {
    // A countdown left running could call FlushSeason on a panel that is already closed.
    this.viewNode.TimeShow.CloseCountDownTime();
    hooks.guideAnchor(fightAnchor, null);
    ChannelAgent.Inst().OnMessage(GameToChannel.tuisong, tuiSongID.shilian);
  }
}

/** The first page, which tells the player's own place too. */
function askRanking(): void {
  RankCtrl.Inst().SendRankReq(RANK_TYPE.TRIAL, 0, true);
}
