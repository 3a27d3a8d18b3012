/*
 * Plays the trial before a promotion and asks the server for the next realm if the role's power is
 * enough. Control runs along timers: the gate closes, opens, and then a repeated timer strikes
 * blow after blow until the number in the realm's row is reached. The blows are for show and only
 * lower the bar; the outcome is decided once at the end from the role's power. All timers belong
 * to one group, so closing the view stops whatever is still to come.
 */
import { Language } from '#config/Language';
import type { RealmPromotionRow } from '#config/tables/advance';
import { ObjectPool } from '#framework/ObjectPool';
import { Timer } from '#framework/Timer';
import { TimerGroup } from '#framework/TimerGroup';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { UIModelShow } from '#game/widgets/UIModelShow';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIProgressBar } from '#platform/ui/UIProgressBar';
import type { UIText } from '#platform/ui/UIText';
import { BaseView } from '#ui/BaseView';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';
import { ViewLayer, ViewMask } from '#ui/ViewLayer';
import { registView } from '#ui/ViewRegistry';
import { RoleData } from '../RoleData';
import { RealmCtrl } from './RealmCtrl';
import { RealmData } from './RealmData';

const playerActor = 10001;

/** The gate closes behind the role and opens before the trial. Its place is with y upwards. */
const gate = { effect: 4169063, at: [400, -750], order: 8, close: 'guan', open: 'kai', time: 0.7 } as const;
const effects = { strike: 4169060, ground: 4169061, rise: 4169062 };

/** Seconds. */
const hitPause = 1.7;
/**
 * Counted from each blow. Both lie within hitPause, so the number is gone again before the next
 * blow at 1.7 seconds.
 */
const scoreShows = { from: 0.5, until: 1 };
const closeAfter = 2;

/** The trial between two realms: blow after blow costs the role power, and it must stand them all. */
@registView
export class RealmUpEffectView extends BaseView {
  protected override viewRegcfg = {
    UIPackName: 'RealmUpEffect',
    ViewName: 'RealmUpEffectView',
    LayerType: ViewLayer.Normal,
    ViewMask: ViewMask.None,
  };
  protected override viewNode = {
    ActEffect: child<UIEffectShow>(),
    GroundEffect: child<UIEffectShow>(),
    UpEffect: child<UIEffectShow>(),
    RoleModel: child<UIModelShow>(),
    GpEffect: child<UIObject>(),
    ExpShow: child<UIProgressBar>(),
    Name: child<UIText>(),
    Score: child<UIText>(),
  };
  /**
   * Borrowed from the pool and given back in CloseCallBack, so nothing may use it after that.
   */
  private readonly gate = ObjectPool.Get(UISpineShow);
  private readonly timers = new TimerGroup();
  private hits = 0;

  override InitUI(): void {
    const { RoleModel, ExpShow, Name, GpEffect, Score } = this.viewNode;
    const role = RoleData.Inst();
    RoleModel.setPath(ResPath.ActorRole(playerActor), role.GetAppearanceRes());
    ExpShow.max = role.GetCapability();
    ExpShow.value = role.GetCapability();
    UH.SetText(Name, this.row?.name);
    GpEffect.visible = false;
    Score.visible = false;
  }

  override OpenCallBack(): void {
    this.gate.reInit(ResPath.UIEffect(gate.effect), (node) => {
      node.setPosition(...gate.at);
      this.view!.content.insertChild(node, gate.order);
    });
    this.gate.play({ name: gate.close });
    // Each half of the gate's movement gets 0.7 seconds, so begin runs about 1.4 seconds after
    // opening.
    this.timers.after(gate.time, () => {
      this.gate.play({ name: gate.open });
      this.timers.after(gate.time, () => this.begin());
    });
  }

  private begin(): void {
    this.viewNode.GpEffect.visible = true;
    this.timers.add(Timer.Inst().AddRunTimer(() => this.onBlow(), hitPause));
  }

  private get row(): RealmPromotionRow | undefined {
    return RealmData.Inst().GetRealmCfg(RealmData.Inst().InfoRealmLevel);
  }

  private onBlow(): void {
    const { score = 0, score_num = 0 } = this.row ?? {};
    // Checked before striking, so the decision falls one pause after the last blow. With a score
    // of 300 and a score_num of 3, three ticks strike and the fourth calls decide(900). Without a
    // row both are 0 and the first tick decides.
    if (this.hits === score_num) {
      // Ends the repeated timer, and must come before decide, which adds the closing timer to the
      // same group.
      this.timers.cancel();
      this.decide(score * score_num);
      return;
    }
    this.hits++;
    const { ActEffect, GroundEffect, Score, ExpShow } = this.viewNode;
    ActEffect.PlayEff(effects.strike);
    GroundEffect.PlayEff(effects.ground);
    ExpShow.value -= score;
    UH.SetText(Score, `-${score}`);
    this.timers.after(scoreShows.from, () => {
      Score.visible = true;
    });
    this.timers.after(scoreShows.until, () => {
      Score.visible = false;
    });
  }

  private decide(cost: number): void {
    // Power equal to the cost is enough: 900 against 900 passes, 899 loses.
    if (RoleData.Inst().GetCapability() < cost) {
      PublicPopupCtrl.Inst().Center(Language.Realm.UpLose);
      this.closeView();
      return;
    }
    this.viewNode.UpEffect.PlayEff(effects.rise);
    // Sends the realm that the role is still in; the new level comes with the server's answer.
    RealmCtrl.Inst().sendRealmLevelUp(RealmData.Inst().InfoRealmLevel);
    this.timers.after(closeAfter, () => this.closeView());
  }

  override CloseCallBack(): void {
    ObjectPool.Push(this.gate);
    // Drops the timers still waiting, so that no blow or second close reaches a closed view.
    this.timers.cancel();
  }
}
