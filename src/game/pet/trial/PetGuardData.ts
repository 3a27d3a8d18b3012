import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import type { PetGameRow } from '#config/tables/advance';
import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit, type FlagWord } from '#framework/helpers/bit';
import { Format } from '#framework/helpers/Format';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { MonsterData } from '#game/battle/MonsterData';

export class PetGuardInfo {
  /** Rises with every message of the server. */
  @smartdata need_flush = 0;
}

/** A stage in the list of all stages. */
export interface PetGuardStage {
  name: string;
  icon_id: number;
  stage: number;
  is_complete: boolean;
  /** The next level is one of this stage. */
  is_challenge: boolean;
  /** A reward waits to be claimed. */
  is_red: boolean;
}

/** A level's reward in the stage's window. */
export interface PetGuardReward {
  name: string;
  item_data: ItemAmount | undefined;
  level: number;
  is_lock: boolean;
  is_complete: boolean;
  /** It can be claimed now. */
  show_oper: boolean;
  is_challenge: boolean;
  is_last: boolean;
}

/** What the stage's window shows: the level to fight next, or the last one, and the rewards of all. */
export interface PetGuardDetail {
  title: string;
  res_id: number;
  level: number;
  p_max: number;
  p_value: number;
  game_pass: boolean;
  level_text: string;
  score: number;
  rule_list: string[];
  reward_list: PetGuardReward[];
}

/** How full the bar is at the levels of a stage. */
const progress = [0, 10, 50, 100];

/** The pets' trials: a ladder of levels in stages, each with a reward that is claimed once. */
export class PetGuardData extends DataBase {
  /** The highest level passed. */
  pass_level = 0;
  /** The claimed levels, bit n for level n; absent before the server's first message. */
  fetch_flag: FlagWord | undefined;
  readonly flush_info = CreateSMD(PetGuardInfo);

  SetFbInfo({ passLevel, fetchFlag }: { passLevel: number; fetchFlag: FlagWord }): void {
    this.pass_level = passLevel;
    this.fetch_flag = fetchFlag;
    this.flush_info.need_flush++;
  }

  IsFetch(level: number): boolean {
    return bit.hasflag(this.fetch_flag ?? 0, level);
  }

  private isClaimable({ level }: PetGameRow): boolean {
    return level <= this.pass_level && !this.IsFetch(level);
  }

  private isNext({ level }: PetGameRow): boolean {
    return level === this.pass_level + 1;
  }

  /** The levels, by stage. */
  GetCfgStageList(): PetGameRow[][] {
    const rows = Cfg.CfgPetClothFB?.pet_game ?? [];
    const stages = [...new Set(rows.map((row) => row.level_stage))].sort((a, b) => a - b);
    return stages.map((stage) => this.GetCfgDeatilList(stage));
  }

  GetCfgDeatilList(stage: number): PetGameRow[] {
    return Cfg.CfgPetClothFB?.pet_game.filter(({ level_stage }) => level_stage === stage) ?? [];
  }

  /** The texts of the rules; their ids stand between "|". */
  GetRuleList(ruleIds: PetGameRow['rule_id']): string[] {
    const rules = Cfg.CfgPetClothFB?.challenge_rule ?? [];
    return DataHelper.SplitList(ruleIds, '|').flatMap((id) =>
      rules.filter(({ rule_id }) => rule_id === Number(id)).map(({ rule_desc }) => rule_desc),
    );
  }

  GetDetailProgValue(place: number): number {
    return progress[place] ?? 0;
  }

  GetViewDetail(): PetGuardStage[] {
    return this.GetCfgStageList().map((rows) => {
      const [first, last] = [rows[0]!, rows.at(-1)!];
      return {
        name: first.game_name,
        icon_id: first.level_icon_id,
        stage: first.level_stage,
        is_complete: this.pass_level >= last.level,
        is_challenge: rows.some((row) => this.isNext(row)),
        is_red: rows.some((row) => this.isClaimable(row)),
      };
    });
  }

  GetDetailViewDetial(stage: number): PetGuardDetail | undefined {
    const rows = this.GetCfgDeatilList(stage);
    const shown = rows.find((row) => this.isNext(row)) ?? rows.at(-1);
    if (shown === undefined) return undefined;
    return {
      title: shown.game_name,
      res_id: MonsterData.Inst().CfgMonster(shown.monster_id)?.res_id ?? 0,
      level: shown.level,
      p_max: 100,
      p_value: this.GetDetailProgValue(shown.level_stage_game),
      game_pass: this.pass_level >= shown.level,
      level_text: shown.level_txt,
      score: shown.score,
      rule_list: this.GetRuleList(shown.rule_id),
      reward_list: rows.map((row) => this.rewardOf(row, row === rows.at(-1))),
    };
  }

  private rewardOf(row: PetGameRow, isLast: boolean): PetGuardReward {
    const isPassed = row.level <= this.pass_level;
    return {
      name: Format(Language.PetGuard.LayTitle, DataHelper.GetDaXie(row.level_stage_game)),
      item_data: row.win[0],
      level: row.level,
      is_lock: !isPassed,
      is_complete: isPassed && this.IsFetch(row.level),
      show_oper: this.isClaimable(row),
      is_challenge: this.isNext(row),
      is_last: isLast,
    };
  }

  GetRedNum(): number {
    if (this.fetch_flag === undefined) return 0;
    return Number(this.GetViewDetail().some(({ is_red }) => is_red));
  }

  override onSwitch(): void {
    this.pass_level = 0;
    this.fetch_flag = undefined;
    this.flush_info.need_flush++;
  }
}
