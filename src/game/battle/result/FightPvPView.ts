/*
 * Shows the two players of a duel side by side, with names, avatars, new scores and the change to
 * each. One abstract window serves both arenas: the battle type picks the decoration and the
 * function that supplies the scores. The two registered classes at the end differ only in the
 * effect that ResultView plays, and their class names become the ViewName that is opened.
 */
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { Format } from '#framework/helpers/Format';
import { RankCtrl } from '#game/rank/RankCtrl';
import { RoleData } from '#game/role/RoleData';
import type { AvatarCell } from '#game/widgets/AvatarCell';
import { ownHead } from '#game/widgets/heads';
import type { UIList } from '#platform/ui/UIList';
import type { UIObject } from '#platform/ui/UIObject';
import type { UIText } from '#platform/ui/UIText';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import { child } from '#ui/nodes';
import { UH } from '#ui/UH';
import { registView } from '#ui/ViewRegistry';
import { ENUM_BATTLE } from '../ENUM_BATTLE';
import type { BattleReportData } from '../report/BattleReportData';
import { ResultEffect, type ResultParam, ResultView } from './ResultView';
import { resultSources } from './resultSources';

/** The score after a fight with what the fight has done to it. */
interface Score {
  score: number;
  /**
   * Signed: negative for a loss. showScore chooses its wording by this sign.
   */
  change: number;
}

/** Both players after a duel, with their scores. */
abstract class FightPvPView extends ResultView {
  protected override viewNode = {
    EffectShow: child<UIEffectShow>(),
    name1: child<UIText>(),
    name2: child<UIText>(),
    score1: child<UIText>(),
    score2: child<UIText>(),
    avatarCell1: child<AvatarCell>(),
    avatarCell2: child<AvatarCell>(),
    HuangGuan1: child<UIObject>(),
    HuangGuan2: child<UIObject>(),
    JiangBei1: child<UIObject>(),
    JiangBei2: child<UIObject>(),
    TxtReward: child<UIObject>(),
    ListReward: child<UIList>(),
  };

  protected override showResult(param: ResultParam): void {
    const { rep } = param;
    const { HuangGuan1, HuangGuan2, JiangBei1, JiangBei2 } = this.viewNode;
    // Peak fights show the cups and any other type the crowns; the same flag later selects the
    // score source and the ranking request.
    const isPeak = rep.type === ENUM_BATTLE.CROSS_ARENA;
    for (const crown of [HuangGuan1, HuangGuan2]) crown.visible = !isPeak;
    for (const cup of [JiangBei1, JiangBei2]) cup.visible = isPeak;
    this.showPlayers(rep);
    // Both functions return the player's score first, so the order here decides that score1 is the
    // player's side.
    const [own, other] = isPeak ? peakScores() : arenaScores(rep);
    this.showScore('score1', own);
    this.showScore('score2', other);
    this.showRewards(param);
    // Only a peak fight asks for the CrossArena ranking. The request is passed as a callback, so
    // AskWhileOpen decides when it is sent.
    if (isPeak) this.AskWhileOpen(() => RankCtrl.Inst().SendRankReq(RANK_TYPE.CrossArena, undefined, true));
  }

  private showPlayers({ BattleInfo }: BattleReportData): void {
    const { name1, name2, avatarCell1, avatarCell2 } = this.viewNode;
    const role = RoleData.Inst();
    UH.SetText(name1, role.GetRoleName());
    avatarCell1.SetData(ownHead());
    // A report may lack BattleInfo or its target. The second name is then set from undefined and
    // the second avatar is left as it was.
    const target = BattleInfo?.target?.();
    UH.SetText(name2, target?.name);
    if (target !== undefined) avatarCell2.SetData({ avatarUrl: target.head_pic, level: target.level });
  }

  private showScore(field: 'score1' | 'score2', { score, change }: Score): void {
    const [gain, loss] = Language.FightAccount.Scoure;
    // A change of 0 takes the gain wording. The change is passed on with its sign, so -5 reaches
    // the loss text as -5.
    UH.SetText(this.viewNode[field], Format(change < 0 ? loss! : gain!, score, change));
  }
}

/** The player's score is up to date; the opponent's is that before the fight, and falls only when they lost. */
function arenaScores({ proto_report, BattleInfo }: BattleReportData): [own: Score, other: Score] {
  const change = proto_report.scoreChange;
  const before = BattleInfo?.target?.()?.score ?? 0;
  // The loss is capped at what the opponent had, so the score can't drop below 0: with 5 points
  // before and a lose_score of 8, loss is -5 and the score shown is 0. If the player gained
  // nothing, loss is 0 and the old score stands.
  const loss = change > 0 ? -Math.min(before, Cfg.CfgArenaData?.arena_cfg[0]?.lose_score ?? 0) : 0;
  return [
    { score: resultSources.arenaScore(), change },
    { score: before + loss, change: loss },
  ];
}

function peakScores(): [own: Score, other: Score] {
  // The attacker's numbers fill the player's side. Until a source is filled in, peakArena gives
  // undefined, and both sides show 0 with a change of 0.
  const { attackerScore, attackerChange, defenderScore, defenderChange } = resultSources.peakArena() ?? {};
  return [
    { score: attackerScore ?? 0, change: attackerChange ?? 0 },
    { score: defenderScore ?? 0, change: defenderChange ?? 0 },
  ];
}

@registView
export class FightPvPWinView extends FightPvPView {}

/**
 * Needs its own class although only the effect differs, because the inherited ViewName is taken
 * from the constructor's name.
 */
@registView
export class FightPvPFailView extends FightPvPView {
  protected override readonly effect = ResultEffect.Lost;
}
