import { Language } from '#config/Language';
import type { FundPhaseConfigureRow } from '#config/tables/activities';
import type { ItemAmount } from '#config/tables/cells';
import { DataBase } from '#framework/DataBase';
import type { AdType } from '#framework/enums/AdType';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { ViewManager } from '#ui/ViewManager';
import { AdvDoubleView } from './AdvDoubleView';
import { FUND_OP_TYPE, FUND_REWARD } from './FUND_OP_TYPE';
import { Fund, type FundFlags, type FundRow, type FundSource } from './Fund';

export type FundPhase = Omit<FundPhaseConfigureRow, 'reward_multiple'>;

export class FundResultData {
  @smartdata info: FundFlags | undefined;
}

const nothing: FundFlags = { commonFetchFlag: 0, seniorFetchFlag: 0, phaseBuyFlag: 0 };

/** A growth plan of the welfare hub: phases that are bought one by one, each with rows of rewards. */
export abstract class FundData extends DataBase implements FundSource {
  readonly ResultData = CreateSMD(FundResultData);
  private readonly funds = new Map<number, Fund>();

  abstract readonly activity: ACTIVITY_TYPE;
  abstract rows(): readonly FundRow[];
  abstract prices(): readonly FundPhase[];
  abstract previews(): readonly { phase: number; sort_seq: number; item_reward: ItemAmount }[];
  abstract progress(): number;
  /** What a phase's `show_level` is measured against. */
  abstract unlockLevel(): number;
  abstract lockedTip(phase: FundPhase): string;

  get record(): FundResultData {
    return this.ResultData;
  }

  flags(): FundFlags {
    return this.ResultData.info ?? nothing;
  }

  GetFund(phase: number): Fund {
    const fund = this.funds.get(phase) ?? new Fund(this, phase);
    this.funds.set(phase, fund);
    return fund;
  }

  IsUnlocked({ show_level }: FundPhase): boolean {
    return this.unlockLevel() >= show_level;
  }

  /** Nothing waits before the server has told what is claimed. */
  GetPauseRed(phase: number): number {
    return this.ResultData.info === undefined ? 0 : this.GetFund(phase).AllRed();
  }

  /** The fund stays in the hub until everything is bought and claimed. */
  GetIsActiveOver(): boolean {
    return this.prices().some(({ phase }) => this.GetFund(phase).IsOpen());
  }

  abstract GetRed(): number;

  abstract claim(row: FundRow, isHigher: boolean): void;

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}

/** A fund whose free and paid rewards are claimed apart, and whose free ones an advert may double. */
export abstract class LevelledFundData extends FundData {
  protected abstract readonly advert: AdType;
  protected abstract readonly advertTip: string;
  /** Whether adverts double the free rewards. */
  protected abstract isDoubling(): boolean;

  /** Only the first phase lights the hub; the others light their own tabs. */
  GetRed(): number {
    return this.GetPauseRed(1);
  }

  /** One tap claims all that a row holds for the player, or just the tapped reward where adverts double. */
  claim({ seq, phase }: FundRow, isHigher: boolean): void {
    const ask = (reward: FUND_REWARD) =>
      ActivityCtrl.Inst().SendAngelReq(this.activity, FUND_OP_TYPE.FETCH, reward, seq);
    const fund = this.GetFund(phase);
    const isOnlyTapped = this.isDoubling();
    if (!fund.IsCommonGet(seq) && !(isOnlyTapped && isHigher)) ask(FUND_REWARD.COMMON);
    if (fund.IsBought() && !fund.IsHigherGet(seq) && (!isOnlyTapped || isHigher)) ask(FUND_REWARD.SENIOR);
  }

  offerDouble({ seq, reward }: FundRow, claim: () => void): boolean {
    if (!this.isDoubling()) return false;
    ViewManager.Inst().OpenView(AdvDoubleView, {
      title: Language.FundAdv.title,
      desc: Language.FundAdv.LevelFundAdvTip,
      show_item: reward,
      adv_func: () =>
        ChannelAgent.Inst().advert(GameToChannel.wx_advert, this.advert, this.advertTip, 0, seq),
      get_func: claim,
    });
    return true;
  }
}
