/*
 * Turns the changing data of a replay into what is seen around the battlefield. InitData prepares
 * the buttons and hides what has no content yet, OpenCallBack hands the window to BattleCtrl, and
 * initBattleData then ties each kind of change in BattleBeh's data to one Flush method. Hit points
 * and spirit records arrive in shared lists that the Flush methods empty, while round, skill name
 * and passive icons are just read. Skipping and ending go back through BattleCtrl; the chosen
 * speed is kept in BattleData.
 */
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { Format } from '#framework/helpers/Format';
import { hooks } from '#framework/hooks';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIButton } from '#platform/ui/UIButton';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import { child, childList } from '#ui/nodes';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { BattleCtrl } from '../BattleCtrl';
import { BattleData } from '../BattleData';
import { BattleScene } from '../BattleScene';
import { BattleBeh } from '../replay/BattleBeh';
import type { SceneObjShiVo } from '../report/SceneObjShiVo';
import { BattleViewLingShiSkill, BattleViewLingShiSkillIcon } from './BattleViewLingShiSkill';
import { XueTiao } from './XueTiao';
import { XueTiaoTip } from './XueTiaoTip';

/**
 * Bars are indexed by the fighter's position, 0 to 5, which is also the key into data_obj_vo and
 * passive_list.
 */
const positions = 6;
/** The rounds that everybody watches. */
const roundsBeforeSkip = 5;
const speeds = 3;

/** A fight as it is played back: bars, numbers and spirits around the battlefield. */
@registView
export class BattleView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'Battle',
    ViewName: 'BattleView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.BgBlock,
  };
  protected override extendsCfg = [
    { ResName: 'XueTiao', ExtendsClass: XueTiao },
    { ResName: 'XueTiaoRed', ExtendsClass: XueTiao },
    { ResName: 'XueTiaoTip', ExtendsClass: XueTiaoTip },
    { ResName: 'LingShiSkill', ExtendsClass: BattleViewLingShiSkill },
    { ResName: 'LingShiSkillIcon', ExtendsClass: BattleViewLingShiSkillIcon },
  ];
  protected override viewNode = {
    XueTiao: childList<XueTiao>(positions),
    lb_round: child<UIText>(),
    BtnSkip: child<UIButton>(),
    BtnSpeed: child<UIButton>(),
    gp_name: child<UIObject>(),
    lb_name: child<UIText>(),
    LingShiList: child<UIList>(),
    LingShiListr: child<UIList>(),
  };
  /** The window did not load: the fight goes on to its result without it. */
  private isMissing = false;

  override InitData(): void {
    const { BtnSkip, BtnSpeed, XueTiao, gp_name } = this.viewNode;
    BtnSkip.onClick(this.OnClickSkip, this);
    BtnSpeed.onClick(this.OnClickSpeed, this);
    // The bars stay hidden until init gives them a fighter, and the name until the first skill is
    // announced.
    for (const hidden of [BtnSkip, gp_name, ...XueTiao]) hidden.visible = false;
    this.FlushSpeed();
    this.FlushRound();
  }

  override OpenCallBack(): void {
    // Opening alone fills neither bars nor spirit lists; they wait for initBattleData.
    BattleCtrl.Inst().initView(this);
  }

  /** Every fighter can be shown: the window follows them and the replay from now on. */
  initBattleData(): void {
    const report = BattleData.Inst().cu_battle_data;
    // Without a report there is nothing to follow, so no subscription is made either.
    if (report === undefined) return;
    const { data } = BattleBeh.Inst();
    this.AddSmartDataCare(data, () => this.FlushRound(), 'round');
    this.AddSmartDataCare(data, () => this.FlushHp(), 'val_hp');
    this.AddSmartDataCare(data, () => this.FlushPassive(), 'val_passive');
    this.AddSmartDataCare(data, () => this.FlushSkillName(), 'val_skill_name');
    this.AddSmartDataCare(data, () => this.FlushSpirits(), 'val_shi');
    this.AddSmartDataCare(data, () => this.FlushSpiritSkill(), 'val_shi_skill');
    this.FlushRound();
    for (const [position, bar] of this.viewNode.XueTiao.entries()) {
      const vo = report.data_obj_vo.get(position);
      // An empty position passes undefined, which hides its bar, and gets no subscription to hit
      // points.
      bar.init(vo);
      if (vo !== undefined) this.AddSmartDataCare(vo, () => bar.SetData(vo), 'hp');
    }
    this.showSpirits([...report.data_shi.values()]);
  }

  private showSpirits(spirits: SceneObjShiVo[]): void {
    const { LingShiList, LingShiListr } = this.viewNode;
    LingShiList.SetData(spirits.filter(({ dir }) => dir === SpineObjDirX.LEFT));
    // Whatever does not face left goes to the right list, so no spirit is dropped or shown twice.
    LingShiListr.SetData(spirits.filter(({ dir }) => dir !== SpineObjDirX.LEFT));
  }

  private get spiritCells(): BattleViewLingShiSkill[] {
    const { LingShiList, LingShiListr } = this.viewNode;
    // Built anew at each call, because the cells are the current children of the two lists.
    return [...LingShiList.children, ...LingShiListr.children] as BattleViewLingShiSkill[];
  }

  // ---- what the replay tells

  private FlushRound(): void {
    const { lb_round, BtnSkip } = this.viewNode;
    // Before the replay has set a round, the first one is shown. The skip button appears from
    // round 6 on, since 5 > 5 is still false.
    const { round = 1 } = BattleBeh.Inst().data;
    UH.SetText(lb_round, Format(Language.Battle.round, DataHelper.GetDaXie(round)));
    BtnSkip.visible = round > roundsBeforeSkip;
  }

  private FlushHp(): void {
    // splice(0) takes all waiting records and empties the shared list in one step, so a record is
    // shown once even when several came together.
    for (const record of BattleBeh.Inst().data.hp_list.splice(0)) {
      // p1 is the position of the fighter concerned; a record without a matching bar is passed
      // over.
      this.viewNode.XueTiao[record.p1]?.hpChange(record);
    }
  }

  private FlushPassive(): void {
    const { passive_list } = BattleBeh.Inst().data;
    // The list must hold an entry for each position, since passiveChange reads its length; an
    // empty entry shows nothing.
    for (const [position, bar] of this.viewNode.XueTiao.entries()) bar.passiveChange(passive_list[position]!);
  }

  private FlushSkillName(): void {
    const { gp_name, lb_name } = this.viewNode;
    const { val_skill_name: name } = BattleBeh.Inst().data;
    // An empty name starts no animation and leaves the text as it was.
    if (name === '') return;
    gp_name.visible = true;
    UH.SetText(lb_name, name);
    this.view?.getTransition('ani_name')?.play();
  }

  private FlushSpirits(): void {
    for (const spirit of BattleBeh.Inst().data.shi_list.splice(0)) {
      // some stops at the first cell whose key matches, as updataData returns true there.
      this.spiritCells.some((cell) => cell.updataData(spirit));
    }
  }

  private FlushSpiritSkill(): void {
    // Each cell gets the key and decides for itself whether the cast is its own.
    for (const cell of this.spiritCells) cell.onSKill(BattleBeh.Inst().data.val_shi_skill);
  }

  // ---- the player's say

  OnClickSkip(): void {
    BattleCtrl.Inst().skipFight();
  }

  /** The next speed, or the first when the role may not fight so fast yet. */
  OnClickSpeed(): void {
    const data = BattleData.Inst();
    // Runs 1, 2, 3 and back to 1: from 2 it gives 2 % 3 + 1 = 3, from 3 it gives 3 % 3 + 1 = 1.
    const next = (data.globalTimeScale % speeds) + 1;
    const level = data.GetSpeedLevel(next);
    const isAllowed = hooks.roleLevel() >= level;
    if (!isAllowed) PublicPopupCtrl.Inst().Center(Format(Language.Battle.SpeedError, level, next));
    // A refused speed falls back to 1 and does not keep the current one: at 2, with 3 still
    // locked, the fight goes on at 1.
    data.globalTimeScale = isAllowed ? next : 1;
    this.FlushSpeed();
  }

  FlushSpeed(): void {
    const data = BattleData.Inst();
    this.viewNode.BtnSpeed.title = `x${data.globalTimeScale}`;
    // The fighters of a report already loaded must be told as well, since the button title alone
    // changes no animation.
    data.cu_battle_data?.setAniSpeed(data.GetGlobalTimeSpeed());
  }

  override WindowSizeChange(): void {
    BattleScene.Inst()?.fit(this);
  }

  override LoadFailed(): void {
    // Set before the call, so that a close during showOutcomeOnly already finds it and does not
    // end the fight a second way.
    this.isMissing = true;
    BattleCtrl.Inst().showOutcomeOnly();
  }

  /** Also when something else than a result closes the window. */
  override CloseCallBack(): void {
    if (!this.isMissing) BattleCtrl.Inst().end();
  }
}
