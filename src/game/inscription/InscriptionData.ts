import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { openRewards } from '#game/bag/BagNoticeFun';
import {
  type PB_ItemData,
  type PB_RuneData,
  PB_SCRaRuneTowerFundInfo,
  type PB_SCRuneInfo,
  type PB_SCRuneRet,
} from '#proto';
import { RUNE_RET_INFO_TYPE } from './RUNE_RET_INFO_TYPE';

/** An inscription in the bag; `index` is its key there. */
export type OwnedInscription = Pick<PB_RuneData, 'index' | 'id' | 'level'>;

/** In place of a slot or of an inscription's place in the bag. */
export const none = -1;

export class InscriptionInfo {
  /** Grows with every message and with everything else that the pages depend on. */
  @smartdata flushneed = 0;
  /** The slot that the page shows. */
  @smartdata mainoper = none;
  /** 1 asks the page to play the wear effect of the slot. */
  @smartdata mainExEff = 0;
  @smartdata tower_level_flush = 0;
  @smartdata tower_reward_flush = 0;
  @smartdata turntable_num_flush = 0;
  @smartdata turntable_flag_flush = 0;
  @smartdata inscription_info_flush = 0;
  @smartdata tower_chapter_flush = 0;
  @smartdata chengjiu_info = PB_SCRaRuneTowerFundInfo.create();
  /** Grows when a prize of the wheel arrives that none of the player's draws has asked for. */
  @smartdata ad_auto_draw1 = 0;
}

/** What the server has told; `flush_info` tells of changes. */
const newRecord = () => ({
  /** The highest floor passed. */
  tower_level: 0,
  turntable_num: 0,
  /** A bit for each cell of the wheel that is won. */
  turntable_flag: 0,
  /** Counted from 0. */
  turntable_round: 0,
  /** 1 once the reward of the day is claimed. */
  daily_reward: 0,
  /** By slot, the place in the bag of what is worn there. */
  rune_wear_list: [] as number[],
  rune_knapsack_list: [] as OwnedInscription[],
  /** The next chapter reward, by its place in the table. */
  pass_reward_index: 0,
});

/** The inscriptions, and where the player stands in their tower and at its wheel. */
export class InscriptionData extends DataBase {
  readonly flush_info = CreateSMD(InscriptionInfo);
  private rune_info = newRecord();
  private turntable_rewards: PB_ItemData[] = [];
  private get_type = none;
  /** While draws run, and until the window with what they brought closes. */
  turntable_drawing = false;
  /** The rounds that draws have ended since the wheel last showed its round. */
  private ended_rounds = 0;

  RuneInfo(): Readonly<ReturnType<typeof newRecord>> {
    return this.rune_info;
  }

  // ---- messages

  SetInscriptionInfo(message: PB_SCRuneInfo): void {
    const { flush_info } = this;
    this.rune_info = {
      tower_level: message.towerLevel,
      turntable_num: message.turntableNum,
      turntable_flag: message.turntableFlag,
      turntable_round: message.turntableRound,
      daily_reward: message.dailyReward,
      rune_wear_list: [...message.runeWearList],
      rune_knapsack_list: message.runeKnapsackList.map(({ index, id, level }) => ({ index, id, level })),
      pass_reward_index: message.passRewardIndex,
    };
    this.ended_rounds = 0;
    flush_info.inscription_info_flush++;
    this.flush();
  }

  SetInscriptionRetInfo({ retType, param }: Pick<PB_SCRuneRet, 'retType' | 'param'>): void {
    const { rune_info, flush_info } = this;
    const [first = 0, second = 0, third = 0] = param;
    switch (retType as RUNE_RET_INFO_TYPE) {
      case RUNE_RET_INFO_TYPE.DAILY_REWARD:
        rune_info.daily_reward = first;
        flush_info.tower_reward_flush++;
        break;
      case RUNE_RET_INFO_TYPE.PASS_LEVEL:
        rune_info.tower_level = first;
        flush_info.tower_level_flush++;
        break;
      case RUNE_RET_INFO_TYPE.TURNTABLE_NUM:
        rune_info.turntable_num = first;
        flush_info.turntable_num_flush++;
        break;
      case RUNE_RET_INFO_TYPE.TURNTABLE_RET:
        rune_info.turntable_flag = first;
        if (first === 0) this.ended_rounds++;
        flush_info.turntable_flag_flush++;
        break;
      case RUNE_RET_INFO_TYPE.RUNE_CHANGE:
        this.setOwned({ index: first, id: second, level: third });
        break;
      case RUNE_RET_INFO_TYPE.RUNE_WEAR:
        rune_info.rune_wear_list[first] = second;
        break;
      case RUNE_RET_INFO_TYPE.PASS_REWARD:
        rune_info.pass_reward_index = first;
        flush_info.tower_chapter_flush++;
        break;
    }
    this.flush();
  }

  private setOwned(changed: OwnedInscription): void {
    const { rune_knapsack_list } = this.rune_info;
    const known = rune_knapsack_list.find(({ index }) => index === changed.index);
    if (known === undefined) rune_knapsack_list.push(changed);
    else Object.assign(known, changed);
  }

  SetInscriptionChengJiuInfo(message: PB_SCRaRuneTowerFundInfo): void {
    this.flush_info.chengjiu_info = message;
  }

  /** Something changed that decides what can be done with the inscriptions. */
  flush(): void {
    this.flush_info.flushneed++;
  }

  // ---- the slot that the page shows

  SetOperPos(slot: number): void {
    this.flush_info.mainoper = slot;
  }

  GetOperPos(): number {
    return this.flush_info.mainoper;
  }

  /** What the slot wears, by its place in the bag; -1 for an empty one. */
  GetWornIndex(slot: number): number {
    return this.rune_info.rune_wear_list[slot] ?? none;
  }

  GetBagPosFromOper(): number {
    return this.GetWornIndex(this.GetOperPos());
  }

  /** An id of 0 stands for nothing. */
  GetKnapsackItem(index: number): OwnedInscription {
    const owned = this.rune_info.rune_knapsack_list.find((entry) => entry.index === index);
    return owned ?? { index, id: 0, level: 0 };
  }

  MarkShowEff(): void {
    this.flush_info.mainExEff = 1;
  }

  CancelMarkShowEff(): void {
    this.flush_info.mainExEff = 0;
  }

  // ---- the wheel

  /**
   * The grand prize has begun the next round, which shows once the wheel has stopped; the last one leads to the first.
   * What the server told of the round since then holds.
   */
  NextTurntableRound(rounds: number): void {
    this.rune_info.turntable_round = (this.rune_info.turntable_round + this.ended_rounds) % rounds;
    this.ended_rounds = 0;
  }

  ClearTurntableRewards(): void {
    this.turntable_rewards = [];
    this.turntable_drawing = true;
  }

  /** Keeps prizes until the wheel has stopped. */
  PutTurntableRewards(items: readonly PB_ItemData[], getType: number): void {
    const { flush_info } = this;
    this.get_type = getType;
    if (!this.turntable_drawing) {
      this.ClearTurntableRewards();
      flush_info.ad_auto_draw1++;
    }
    this.turntable_rewards.push(...items);
  }

  /** Shows what the draws have brought, if anything; then the wheel is free again. */
  TurntableRewardsShow(): void {
    const { turntable_rewards: reward_data, get_type } = this;
    // A prize may have come late, while the window was open.
    const end = () => {
      if (this.turntable_rewards.length > 0) this.TurntableRewardsShow();
      else this.turntable_drawing = false;
    };
    this.turntable_rewards = [];
    if (reward_data.length === 0) end();
    else openRewards({ reward_data, get_type, call_back: end });
  }

  override onSwitch(): void {
    this.get_type = none;
    this.rune_info = newRecord();
    this.turntable_rewards = [];
    this.turntable_drawing = false;
    this.ended_rounds = 0;
    ResetSMD(this.flush_info);
  }
}
