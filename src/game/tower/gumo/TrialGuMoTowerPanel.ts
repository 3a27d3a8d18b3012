/*
 * Runs the tower screen: the player picks a layer and a level, fights, and claims boxes for stars.
 * The choice lives in GuMoViewInfo of TrialData, not in the panel, because the condition rows read
 * it too. Control runs downwards from FlushLayers to SelectLayer to SelectLevel, and a click on a
 * list enters the same chain lower down. Changes of ResultData start the redraw, so requests only
 * send and never touch the view themselves.
 */
import type { ShiLianGuMoLayerRow } from '#config/tables/stages';
import { hooks } from '#framework/hooks';
import { Timer } from '#framework/Timer';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import { UIEvent } from '#platform/ui/UIEvent';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import { BasePanel } from '#ui/BasePanel';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ResPath } from '#ui/ResPath';
import { ViewManager } from '#ui/ViewManager';
import { TrialConfig } from '../trial/TrialConfig';
import { TrialCtrl } from '../trial/TrialCtrl';
import { TrialData } from '../trial/TrialData';
import { guMoFund } from './guMoFund';
import {
  TrialGuMoTowerPanelConditionItem,
  TrialGuMoTowerPanelLayerItem,
  TrialGuMoTowerPanelLevelItem,
  TrialGuMoTowerPanelStarRewardItem,
} from './guMoItems';
import {
  CfgGuMoLayerShowList,
  CfgGuMoLevelShowInfo,
  CfgGuMoLevelShowList,
  CfgGuMoStarShowConditions,
  CfgGuMoStarShowRewards,
  GetGuMoPagodaLayerStars,
  GetGuMoPagodaLevelConditionPass,
  GetGuMoPagodaLevelStars,
  GetGuMoPagodaRewardGet,
  GetGuMoPagodaSel,
  hasDayReward,
} from './guMoLevels';
import { TrailChengJiuView } from './TrailChengJiuView';
import { TrialGuMoRewardView } from './TrialGuMoRewardView';

/**
 * The anchor is set and cleared under this one name.
 */
const fightAnchor = 'GuMoFightBtn';

/** Layers of five levels; each level has three stars to earn, each layer three boxes for them. */
export class TrialGuMoTowerPanel extends BasePanel {
  protected override viewNode = {
    LayerList: child<UIList>(),
    LevelList: child<UIList>(),
    ConditionList: child<UIList>(),
    RewardList: child<UIList>(),
    ProgressStar: child<UIProgressBar>(),
    StarReward1: child<TrialGuMoTowerPanelStarRewardItem>(),
    StarReward2: child<TrialGuMoTowerPanelStarRewardItem>(),
    StarReward3: child<TrialGuMoTowerPanelStarRewardItem>(),
    CapShow: child<MainCapItem>(),
    UIModelShow: child<UIModelShow>(),
    BtnFight: child<UIObject>(),
    BtnBox: child<UIObject>(),
    RedPointShow: child<RedPoint>(),
    BtnChengJiu: child<UIObject>(),
    ChengJiuRedPoint: child<RedPoint>(),
  };
  protected override extendsCfg = [
    { ResName: 'GuMoLayerItem', ExtendsClass: TrialGuMoTowerPanelLayerItem },
    { ResName: 'GuMoLevelItem', ExtendsClass: TrialGuMoTowerPanelLevelItem },
    { ResName: 'GuMoConditionItem', ExtendsClass: TrialGuMoTowerPanelConditionItem },
    { ResName: 'GuMoStarRewardItem', ExtendsClass: TrialGuMoTowerPanelStarRewardItem },
  ];
  /** The boxes that are being claimed: they change the layer too, but the player stays where they are. */
  private claims = 0;

  /**
   * The order counts: a box's index picks its row among the layer's rewards and is also the index
   * sent with the claim.
   */
  private get boxes(): TrialGuMoTowerPanelStarRewardItem[] {
    const { StarReward1, StarReward2, StarReward3 } = this.viewNode;
    return [StarReward1, StarReward2, StarReward3];
  }

  /** The level that is shown. */
  private get level(): ShiLianGuMoLayerRow | undefined {
    const { layerSel, levelSel } = TrialData.Inst().GuMoViewInfo;
    return CfgGuMoLevelShowInfo(layerSel, levelSel);
  }

  override InitPanel(): void {
    const { LayerList, LevelList, BtnFight, BtnBox, BtnChengJiu } = this.viewNode;
    const { ResultData } = TrialData.Inst();
    // List places start at 0, layers and levels at 1, so the first tab selects layer 1.
    LayerList.on(UIEvent.ClickItem, () => this.SelectLayer(LayerList.selectedIndex + 1));
    LevelList.on(UIEvent.ClickItem, () => this.SelectLevel(LevelList.selectedIndex + 1));
    for (const [index, box] of this.boxes.entries()) box.onClick(() => this.OnClickBox(box, index));
    BtnFight.onClick(this.OnClickFight, this);
    BtnBox.onClick(() => ViewManager.Inst().OpenView(TrialGuMoRewardView));
    BtnChengJiu.onClick(() => ViewManager.Inst().OpenView(TrailChengJiuView));
    hooks.guideAnchor(fightAnchor, BtnFight);
    this.AddSmartDataCare(ResultData, () => this.FlushLayers(), 'GuMoLayerFlush');
    this.AddSmartDataCare(ResultData, () => this.FlushDay(), 'GuMoListInfo');
    // New stars move the fund's progress, so a change of the layers redraws its button as well as
    // a change of the fund's own record.
    this.AddSmartDataCare(ResultData, () => this.FlushFund(), 'TrialChengJiuInfo', 'GuMoLayerFlush');
    this.FlushLayers();
    this.FlushDay();
    this.FlushFund();
  }

  /** What a fight has brought shows when the fight does; then the next level to fight is chosen. */
  private FlushLayers(): void {
    // When the check returns true nothing is drawn now; this same method is handed over to be run
    // again.
    if (BattleCtrl.Inst().checkByHandle(this.handleCollector, () => this.FlushLayers())) return;
    const { GuMoViewInfo } = TrialData.Inst();
    // With no claim under way the selection jumps to the next level to fight. During a claim it
    // stays: a player who takes a box of layer 1 while the next fight is in layer 3 remains on
    // layer 1.
    if (this.claims === 0) {
      const { layer, level } = GetGuMoPagodaSel();
      Object.assign(GuMoViewInfo, { layerSel: layer, levelSel: level });
    }
    const { LayerList } = this.viewNode;
    const place = GuMoViewInfo.layerSel - 1;
    // The list is filled anew each time, so that the tabs show the current stars and red dots.
    LayerList.SetData(CfgGuMoLayerShowList());
    LayerList.selectedIndex = place;
    LayerList.scrollToView(place);
    this.SelectLayer(GuMoViewInfo.layerSel);
  }

  /** The place within the layer stays. */
  private SelectLayer(layer: number): void {
    const { GuMoViewInfo } = TrialData.Inst();
    const { LevelList } = this.viewNode;
    GuMoViewInfo.layerSel = layer;
    LevelList.SetData(CfgGuMoLevelShowList(layer));
    LevelList.selectedIndex = GuMoViewInfo.levelSel - 1;
    this.SelectLevel(GuMoViewInfo.levelSel);
  }

  /**
   * Draws everything below the lists. The selection is written first, since both the level getter
   * and the condition rows read it from GuMoViewInfo.
   */
  private SelectLevel(level: number): void {
    TrialData.Inst().GuMoViewInfo.levelSel = level;
    const { level: row } = this;
    // Without a config row for the selection, the details shown before stay.
    if (row === undefined) return;
    const { RewardList, CapShow, ConditionList, ProgressStar, UIModelShow } = this.viewNode;
    const rewards = CfgGuMoStarShowRewards(row.layer);
    // Condition 1 stands for the victory itself, so a level that is won shows its rewards in grey.
    const isWon = GetGuMoPagodaLevelConditionPass(row.layer, row.layer_level, 1);
    RewardList.SetData(Item.DefaultCreateListItem(row.win, { is_num: true, is_gray: isWon }));
    CapShow.SetData(row.score);
    ConditionList.SetData(CfgGuMoStarShowConditions(row.stars));
    ProgressStar.max = TrialConfig.GUMO_LAYER_STAR_MAX;
    // The bar counts the stars of the whole layer, not of the chosen level.
    ProgressStar.value = GetGuMoPagodaLayerStars(row.layer);
    for (const [index, box] of this.boxes.entries()) if (rewards[index]) box.SetData(rewards[index]);
    UIModelShow.setPath(ResPath.Npc(row.res_id));
  }

  /**
   * Marks the button that opens the daily rewards.
   */
  private FlushDay(): void {
    this.viewNode.RedPointShow.SetNum(hasDayReward());
  }

  /**
   * The button disappears while the fund is not open.
   */
  private FlushFund(): void {
    this.viewNode.BtnChengJiu.visible = guMoFund.IsOpen();
    this.viewNode.ChengJiuRedPoint.SetNum(guMoFund.AllRed());
  }

  private OnClickBox(box: TrialGuMoTowerPanelStarRewardItem, index: number): void {
    // A box without a row is not claimable either, so the data read below is there.
    if (!box.isClaimable) return;
    const { layer, stars_num } = box.GetData();
    // Layer and index are part of the key, so claims of different boxes are told apart. A claim is
    // settled when the box counts as taken.
    askOnce(
      `gumo box ${layer} ${index}`,
      TrialData.Inst().ResultData,
      () => GetGuMoPagodaRewardGet(stars_num, layer).is_get,
      () => {
        // Counted before sending, so that the answer already finds the claim when FlushLayers
        // runs.
        this.claims++;
        TrialCtrl.Inst().SendGuMoPagodaReqFetchBox(layer, index);
      },
      // The answer is shown in the frame in which it ends the claim.
      () => Timer.Inst().AddRunFrameTimer(() => this.claims--, undefined, 1, false),
    );
  }

  /**
   * The function for the stars is set only if the request was sent. It keeps the row that was
   * fought and counts when called, so a later change of selection does not matter and new stars
   * are included.
   */
  private OnClickFight(): void {
    const { level: row } = this;
    if (row === undefined || !TrialCtrl.Inst().SendGuMoPagodaReqFight(row.level)) return;
    TrialData.Inst().FinishStarFunc = () => GetGuMoPagodaLevelStars(row.layer, row.layer_level);
  }

  /**
   * Takes back the anchor that InitPanel set, so the guide does not keep a button of a closed
   * panel.
   */
  override ClosePanel(): void {
    hooks.guideAnchor(fightAnchor, null);
  }
}
