import { ObjectPool } from '#framework/ObjectPool';
import { ReleaseSMD } from '#framework/smartdata/smartdata';
import type { CfgItem } from '#game/bag/CfgItem';
import type { PB_SCBattleReport } from '#proto';
import { BATTLE_INFO, type BattleInfo } from '../BATTLE_INFO';
import { BattleScene } from '../BattleScene';
import { SceneObjFightSpine } from '../bodies/SceneObjFightSpine';
import type { SceneObjVoFightSpine } from '../bodies/SceneObjVoSpine';
import type { ENUM_BATTLE } from '../ENUM_BATTLE';
import type { BattleAttackerEventData, BattleEventData, LineNumbers } from './BattleEventData';
import type { SceneObjShiVo } from './SceneObjShiVo';

/** One round: its beginning, what happens in it, and its end. */
export interface BattleEventRoundData {
  readonly index: number;
  readonly data_event_begin: BattleAttackerEventData;
  readonly data_event: BattleAttackerEventData[];
  readonly data_event_end: BattleAttackerEventData;
}

/** What a fighter has caused. */
export interface BattleResultData {
  damage: number;
  hps: number;
}

/** A fight as its report tells it, and how far the replay has come. */
export class BattleReportData {
  /** The fighters by position: 0 to 2 stand on the left, 3 to 5 on the right. */
  readonly data_obj_vo = new Map<number, SceneObjVoFightSpine>();
  /** By round number. */
  readonly data_round = new Map<number, BattleEventRoundData>();
  readonly data_result = new Map<number, BattleResultData>();
  /** The spirits of both sides by `key`. */
  readonly data_shi = new Map<string, SceneObjShiVo>();
  readonly data_reward: CfgItem[] = [];
  /** The event that carries the fight's outcome. */
  data_end: BattleAttackerEventData | undefined;
  total_round = 0;
  /** The round that plays, and the event in it; -1 before the first. */
  index_round = 0;
  index_play = -1;
  /** The player has skipped the rest. */
  isEnd = false;
  /** Every record taken from the pool, to be given back once. */
  private readonly taken: BattleEventData[] = [];

  constructor(readonly proto_report: PB_SCBattleReport) {}

  get type(): ENUM_BATTLE {
    return this.proto_report.battleModeType;
  }

  get BattleInfo(): BattleInfo | undefined {
    return BATTLE_INFO[this.type];
  }

  get isPvP(): boolean {
    return this.BattleInfo?.isPvP ?? false;
  }

  get total_damage(): number {
    return this.proto_report.totalDamage;
  }

  get count_role(): number {
    return this.data_obj_vo.size;
  }

  // ---- what the parser makes

  /** A record for a line, which lives as long as the report is used. */
  newRecord<T extends BattleEventData>(
    type: new (numbers: LineNumbers) => T,
    numbers: LineNumbers,
    vo?: SceneObjVoFightSpine,
  ): T {
    const record = ObjectPool.Get(type, numbers);
    record.vo = vo;
    this.taken.push(record);
    return record;
  }

  // ---- the play cursor

  /** The next round; nothing when the report lacks it. */
  nextCurRoundData(): BattleEventRoundData | undefined {
    this.index_round++;
    this.index_play = -1;
    return this.getCurRoundData();
  }

  getCurRoundData(): BattleEventRoundData | undefined {
    return this.data_round.get(this.index_round);
  }

  /** The round's next event; nothing after its last. */
  nextCurEventData(): BattleAttackerEventData | undefined {
    this.index_play++;
    return this.getCurEventData();
  }

  getCurEventData(): BattleAttackerEventData | undefined {
    return this.getCurRoundData()?.data_event[this.index_play];
  }

  // ---- the fighters on the field

  /** Gives every fighter its body; tells each time how many can't be shown yet. */
  loadBodies(onBody: (missing: number) => void): void {
    // One more, since bodies may come at once: the last is told of when all fighters have theirs.
    let missing = this.count_role + 1;
    const count = () => {
      missing--;
      onBody(missing);
    };
    const wings = BattleScene.Inst()?.wings;
    for (const vo of this.fighters()) vo.node = SceneObjFightSpine.Create(vo, wings, count);
    count();
  }

  /** In the order of their positions. */
  fighters(): SceneObjVoFightSpine[] {
    return [...this.data_obj_vo.values()].sort((a, b) => a.index - b.index);
  }

  setAniSpeed(scale: number): void {
    for (const vo of this.data_obj_vo.values()) vo.drawer.anim.ani_time_scale = scale;
  }

  /** Whoever still stands has won. */
  cheer(): void {
    for (const { drawer, node } of this.data_obj_vo.values()) if (!drawer.isDeath) node?.cheer();
  }

  /** Leaves the rest out: whoever still stands does so at home. */
  onSkip(): void {
    this.isEnd = true;
    for (const { drawer, node } of this.data_obj_vo.values()) {
      if (drawer.isDeath) continue;
      node?.stopMove();
      node?.reSetPos();
    }
  }

  /** Gives back everything that the fight has used. */
  Clean(): void {
    for (const vo of this.data_obj_vo.values()) {
      vo.node?.Destory();
      vo.node = null;
      ReleaseSMD(vo);
    }
    for (const record of this.taken) ObjectPool.Push(record);
    this.taken.length = 0;
    for (const part of [this.data_obj_vo, this.data_round, this.data_result, this.data_shi]) part.clear();
    this.data_reward.length = 0;
    this.data_end = undefined;
  }
}
