/*
 * Shows the next floor of the tower with its enemy and rewards, and leads to the fight, the
 * chapter and daily rewards, the wheel, the fund and the inscriptions. Everything on show comes
 * from the shared inscription data: events on its flush_info start small refresh methods, each of
 * which redraws one part. The floor refresh also runs those for chapter, day and fund, since a new
 * floor can change all three. Taps on fight and chapter send requests, and the screen follows when
 * the data changes.
 */
import { Language } from '#config/Language';
import { Format } from '#framework/helpers/Format';
import { gameClock } from '#framework/time/gameClock';
import { ZhuZhanCtrl } from '#game/assist/ZhuZhanCtrl';
import { ZhuZhanType } from '#game/assist/ZhuZhanType';
import { Item } from '#game/bag/Item';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import type { MainCapItem } from '#game/widgets/MainCapItem';
import type { RedPoint } from '#game/widgets/RedPoint';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { openHelp } from '#ui/frames/openHelp';
import { child } from '#ui/nodes';
import { askOnce } from '#ui/popups/askOnce';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { ViewManager } from '#ui/ViewManager';
import { registView } from '#ui/ViewRegistry';
import { InscriptionCtrl } from '../InscriptionCtrl';
import { InscriptionData } from '../InscriptionData';
import { RUNE_REQ_TYPE } from '../RUNE_REQ_TYPE';
import { GetAdRed, isChapterDue, isDayRewardDue } from '../redDots';
import { InscriptionChengJiuView } from './InscriptionChengJiuView';
import { InscriptionRewardView } from './InscriptionRewardView';
import { InscriptionTurntableView } from './InscriptionTurntableView';
import { inscriptionFund } from './inscriptionFund';
import { CfgTowerClearanceLevel, CfgTowerDayRewardIndex } from './towerRows';

const helpText = 22;
/** Seconds in which a second tap on the fight counts for nothing. */
const pauseAfterFight = 1;

/** The tower whose floors open the slots for inscriptions. */
@registView
export class InscriptionTowerView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'InscriptionTower',
    ViewName: 'InscriptionTowerView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlockClose,
  };
  protected override viewNode = {
    BtnClose: child<UIObject>(),
    BtnHelp: child<UIObject>(),
    BtnInscription: child<UIObject>(),
    BtnReward: child<UIObject>(),
    BtnTurntable: child<UIObject>(),
    BtnFight: child<UIObject>(),
    BtnChapter: child<UIObject>(),
    BtnChengJiu: child<UIObject>(),
    BtnZhuZhan: child<UIObject>(),
    LayerShow: child<UIText>(),
    DescShow: child<UIText>(),
    CapShow: child<MainCapItem>(),
    UIModelShow: child<UIModelShow>(),
    RewardList1: child<UIList>(),
    RewardList2: child<UIList>(),
    RedPointShowInscription: child<RedPoint>(),
    RedPointShowReward: child<RedPoint>(),
    RedPointShowChapter: child<RedPoint>(),
    ChengJiuRed: child<RedPoint>(),
    GpCur: child<UIObject>(),
    GpMax: child<UIObject>(),
    GpChapter: child<UIObject>(),
  };
  /**
   * Server time of the last fight request. Starting at 0 lets the first tap through.
   */
  private fight_time = 0;

  /**
   * The floor to fight next: a player at tower_level 0 faces floor 1. Above the last floor this
   * number has no row in the table, which the code below uses to tell that the top is reached.
   */
  private get nextFloor(): number {
    return InscriptionData.Inst().RuneInfo().tower_level + 1;
  }

  override InitData(): void {
    this.bindButtons();
    const { flush_info } = InscriptionData.Inst();
    const floor = () => this.FlushFloor();
    this.AddSmartDataCare(flush_info, floor, 'tower_level_flush', 'inscription_info_flush');
    this.AddSmartDataCare(flush_info, () => this.FlushFree(), 'turntable_num_flush', 'flushneed');
    this.AddSmartDataCare(flush_info, () => this.FlushDay(), 'tower_reward_flush');
    this.AddSmartDataCare(flush_info, () => this.FlushChapter(), 'tower_chapter_flush');
    this.AddSmartDataCare(flush_info, () => this.FlushFund(), 'chengjiu_info');
    // These two calls draw the whole window, because FlushFloor goes on to the chapter, day and
    // fund parts and FlushFree covers what is left.
    this.FlushFloor();
    this.FlushFree();
  }

  private bindButtons(): void {
    const { viewNode: nodes } = this;
    const views = ViewManager.Inst();
    nodes.BtnClose.onClick(() => this.closeView());
    nodes.BtnHelp.onClick(() => openHelp(helpText));
    nodes.BtnInscription.onClick(() => views.OpenView('InscriptionView'));
    nodes.BtnReward.onClick(() => views.OpenView(InscriptionRewardView));
    nodes.BtnTurntable.onClick(() => views.OpenView(InscriptionTurntableView));
    nodes.BtnChengJiu.onClick(() => views.OpenView(InscriptionChengJiuView));
    nodes.BtnFight.onClick(this.OnClickFight, this);
    nodes.BtnChapter.onClick(this.OnClickChapter, this);
    nodes.BtnZhuZhan.onClick(() => {
      const { nextFloor } = this;
      // At the top there is no next floor to get help for, so no invitation goes out.
      if (CfgTowerClearanceLevel(nextFloor) === undefined) return;
      ZhuZhanCtrl.Inst().SendInviteHelp(ZhuZhanType.TYPE_TOWER, nextFloor);
    });
  }

  /** What a fight has brought shows when the fight does. */
  private FlushFloor(): void {
    // When this holds the refresh back, the chapter, day and fund parts wait too, and the callback
    // runs the whole method again.
    if (BattleCtrl.Inst().checkByHandle(this.handleCollector, () => this.FlushFloor())) return;
    const { GpCur, GpMax, LayerShow, CapShow, UIModelShow, RewardList1, BtnFight } = this.viewNode;
    const { nextFloor } = this;
    const next = CfgTowerClearanceLevel(nextFloor);
    // At the top the last floor stays on show. If the table ends at 50 and tower_level is 50,
    // floor 51 has no row, so row falls back to floor 50, GpMax replaces GpCur and the fight
    // button goes dead.
    const row = next ?? CfgTowerClearanceLevel(nextFloor - 1);
    const isAtTop = next === undefined;
    GpCur.visible = !isAtTop;
    GpMax.visible = isAtTop;
    BtnFight.greyed = isAtTop;
    BtnFight.touchable = !isAtTop;
    // Without any row the label still gets a number, and the score, model and rewards below are
    // left as they were.
    UH.SetText(LayerShow, Format(Language.Inscription.Tower.LayerShow, row?.level ?? nextFloor));
    if (row !== undefined) {
      CapShow.SetData(row.score);
      UIModelShow.setPath(ResPath.Npc(row.res_id));
      RewardList1.SetData(Item.DefaultCreateListItem(row.win));
    }
    this.FlushChapter();
    this.FlushDay();
    this.FlushFund();
  }

  private FlushChapter(): void {
    const { GpChapter, RewardList2, DescShow, RedPointShowChapter, BtnChapter } = this.viewNode;
    const row = CfgTowerDayRewardIndex(InscriptionData.Inst().RuneInfo().pass_reward_index);
    const isDue = isChapterDue();
    // Visibility, red dot and button are set before the early return, so they are also right when
    // no chapter row is left. The list and text below need the row.
    GpChapter.visible = row !== undefined;
    RedPointShowChapter.SetNum(isDue);
    BtnChapter.greyed = !isDue;
    if (row === undefined) return;
    RewardList2.SetData(Item.DefaultCreateListItem(row.reward_chap));
    UH.SetText(DescShow, Format(Language.Inscription.Tower.DescShow, row.level_clear));
  }

  private FlushDay(): void {
    this.viewNode.RedPointShowReward.SetNum(isDayRewardDue());
  }

  private FlushFree(): void {
    this.viewNode.RedPointShowInscription.SetNum(GetAdRed());
  }

  private FlushFund(): void {
    this.viewNode.BtnChengJiu.visible = inscriptionFund.IsOpen();
    this.viewNode.ChengJiuRed.SetNum(inscriptionFund.AllRed());
  }

  private OnClickFight(): void {
    // A tap at 100 sends a request; one at 101 is dropped, as the difference of 1 is not above the
    // pause; one at 102 goes through. Dropped taps leave fight_time alone, so quick tapping does
    // not lengthen the wait.
    if (gameClock.server - this.fight_time <= pauseAfterFight) return;
    this.fight_time = gameClock.server;
    InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.FIGHT);
  }

  private OnClickChapter(): void {
    const data = InscriptionData.Inst();
    // Kept from before the request: the claim counts as answered once the present index differs
    // from this one. Reading it inside the test instead would compare the index with itself.
    const { pass_reward_index } = data.RuneInfo();
    askOnce(
      'inscription chapter',
      data.flush_info,
      () => data.RuneInfo().pass_reward_index !== pass_reward_index,
      () => InscriptionCtrl.Inst().SendCSRuneReq(RUNE_REQ_TYPE.PASS_REWARD),
    );
  }
}
