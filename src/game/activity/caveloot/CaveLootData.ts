import { Language } from '#config/Language';
import type {
  CaveLootLuckDrawConfigurationRow,
  CaveLootRareItemShowRow,
  CaveLootRateShowRow,
  CaveLootRechargeRow,
  CaveLootRewardRow,
} from '#config/tables/activities';
import { Cfg } from '#config/tables/index';
import { bit } from '#framework/helpers/bit';
import { doneLast } from '#framework/helpers/doneLast';
import { Format } from '#framework/helpers/Format';
import { ArenaData } from '#game/arena/ArenaData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { currencyOf } from '#game/offer/PriceType';
import type { Pack, PackRow } from '#game/offer/pack/Pack';
import { PackData } from '#game/offer/pack/PackData';
import type { PB_SCRaCaveLootInfo } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityFuncsData } from '../ActivityFuncsData';

/** A task, or a tier of recharged money, with how far the player has come. */
export type CaveLootGoal<Row> = Row & { progress: number; isClaimable: boolean; isFetched: boolean };

const firstLevel = 1;
const noBadge = 10;
/** By the shop's `limit_type`; the first kind has no limit. */
const limitTexts = ['', '', ...Language.CaveLoot.XianGou];

/** Draws for tokens, with a rare prize after so many at the latest. Tasks, recharges and a shop bring the tokens. */
export class CaveLootData extends PackData<PB_SCRaCaveLootInfo> {
  readonly type = ACTIVITY_TYPE.CaveLoot;
  protected override readonly isReversed = true;
  protected override readonly isConfirmed = true;
  protected override readonly soldOutTip = Language.Common.buy_limit;

  get CaveLootInfo(): PB_SCRaCaveLootInfo | undefined {
    return this.ResultData.info;
  }

  // ---- the draws

  GetCaveLootOtherConfig(): CaveLootLuckDrawConfigurationRow | undefined {
    return Cfg.CfgCaveLootData?.luck_draw_configuration[0];
  }

  GetMainSpecialItemShow(): readonly CaveLootRareItemShowRow[] {
    return Cfg.CfgCaveLootData?.rare_item_show ?? [];
  }

  /** The chances of the rare (1) or of the common prizes (2). */
  GetShowProData(nameId: number): CaveLootRateShowRow[] {
    return this.ofLevel(Cfg.CfgCaveLootData?.rate_show).filter(({ name_id }) => name_id === nameId);
  }

  /** The draws left until a rare prize is certain. */
  GetBaoDiTimes(): number {
    const period = this.GetCaveLootOtherConfig()?.bao_di_times ?? 1;
    return period - ((this.CaveLootInfo?.lotteryCount ?? 0) % period);
  }

  // ---- what brings tokens

  /** Tasks that can be claimed stand first, and claimed ones last. */
  GetTaskList(): CaveLootGoal<CaveLootRewardRow>[] {
    const { taskParam = [], rewardReceive = [] } = this.CaveLootInfo ?? {};
    const tasks = this.ofLevel(Cfg.CfgCaveLootData?.reward).map((row) => {
      const progress = taskParam[row.task_type] ?? 0;
      // The tasks of one type are claimed one after the other.
      const isFetched = (rewardReceive[row.task_type] ?? 0) > row.task_id;
      return { ...row, progress, isFetched, isClaimable: !isFetched && progress >= row.parameter };
    });
    tasks.sort((a, b) => Number(b.isClaimable) - Number(a.isClaimable) || a.type - b.type);
    return doneLast(tasks, ({ isFetched }) => isFetched, true);
  }

  GetTaskRed(): number {
    return Number(this.GetTaskList().some(({ isClaimable }) => isClaimable));
  }

  /** What was recharged during the event, in thousandths of money. */
  GetRechargeNum(): number {
    return Number(this.CaveLootInfo?.totalChongzhi ?? 0);
  }

  GetRechargeList(): CaveLootGoal<CaveLootRechargeRow>[] {
    const progress = this.GetRechargeNum();
    const tiers = this.ofLevel(Cfg.CfgCaveLootData?.recharge).map((row) => {
      const isFetched = bit.hasflag(this.CaveLootInfo?.chongzhiReceiveFlag ?? 0, row.seq);
      return { ...row, progress, isFetched, isClaimable: !isFetched && progress >= row.diamond };
    });
    return doneLast(tiers, ({ isFetched }) => isFetched, true);
  }

  GetRechagreRed(): number {
    return Number(this.GetRechargeList().some(({ isClaimable }) => isClaimable));
  }

  GetAllRed(): number {
    return Number(this.GetTaskRed() > 0 || this.GetRechagreRed() > 0);
  }

  /** Nothing before the first message. */
  private ofLevel<Row extends { start_level: number; end_level: number }>(rows: readonly Row[] = []): Row[] {
    const { CaveLootInfo: info } = this;
    return info === undefined ? [] : ActivityFuncsData.GetLevelCfg(rows, info.openLevel || firstLevel);
  }

  // ---- the shop

  protected packs({ buyTimes }: PB_SCRaCaveLootInfo): PackRow[] {
    return this.ofLevel(Cfg.CfgCaveLootData?.gift_configuration).map((row) => ({
      id: row.seq,
      name: Item.GetName(row.reward_item.item_id),
      rewards: [row.reward_item],
      price: row.price,
      currency: currencyOf(row.price_type),
      bought: buyTimes[row.seq] ?? 0,
      limit: row.limit_type === 1 ? 0 : row.limit_convert_count,
      limitText: `${limitTexts[row.limit_type]}{0}/{1}`,
      value: row.discount === noBadge ? '' : Format(Language.CaveLoot.Zhe, row.discount),
    }));
  }

  /** Tickets above their cap would be lost. */
  protected override request(pack: Pack): void {
    const arena = ArenaData.Inst();
    const isTicket = pack.rewards.some(({ item_id }) => item_id === arena.GetChallengeCostId());
    if (isTicket && arena.IsChallengeTimeMax()) PublicPopupCtrl.Inst().Center(Language.Box.tip5);
    else super.request(pack);
  }
}
