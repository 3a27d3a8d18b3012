import type { ForeverCardTable } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { isNewPeriod, markPeriodSeen } from '#game/activity/firstLook';
import { Item } from '#game/bag/Item';
import type { PB_SCRaZhongShenCardData, PB_SCRaZhongShenCardInfo } from '#proto';

export class ForeverCardResultData {
  @smartdata info: PB_SCRaZhongShenCardInfo | undefined;
}

/** The card as its page shows it. */
export interface ForeverCardCfg {
  reward: {
    cardType: number;
    name: string;
    buyMoney: number;
    modKey: number | string;
    /** What the purchase brings at once, and what every day brings. */
    buyReward: Item[];
    dayReward: Item[];
  };
  details: ForeverCardTable['card_configuration'];
}

/** The card that is bought once and stays with the role. Who grants something for it asks here. */
export class ForeverCardData extends DataBase {
  readonly ResultData = CreateSMD(ForeverCardResultData);

  SetForeverCardInfo(message: PB_SCRaZhongShenCardInfo): void {
    this.ResultData.info = message;
  }

  get card(): PB_SCRaZhongShenCardData | undefined {
    return this.ResultData.info?.cardList[0];
  }

  GetForeverCardCfg(): ForeverCardCfg | undefined {
    const row = Cfg.CfgForeverCard?.reward[0];
    if (row === undefined) return undefined;
    const { card_type, name, buy_money, mod_key, buy_reward_item, day_reward_item } = row;
    return {
      reward: {
        cardType: card_type,
        name,
        buyMoney: buy_money,
        modKey: mod_key,
        buyReward: Item.DefaultCreateListItem(buy_reward_item),
        dayReward: Item.DefaultCreateListItem(day_reward_item),
      },
      details: Cfg.CfgForeverCard!.card_configuration,
    };
  }

  IsDailyGidtOpen(): boolean {
    return ActivityRandData.Inst().IsACtOpen(ACTIVITY_TYPE.ForeverCard);
  }

  /** The card stays active when its activity ends. */
  IsActiveForeverCard(): boolean {
    return this.card?.isAct ?? false;
  }

  /** 1 for a gift to take, or a period that the player has not looked at. */
  GetRed(): number {
    if (isNewPeriod(ACTIVITY_TYPE.ForeverCard)) return 1;
    return this.card?.isAct && !this.card.todayFetch ? 1 : 0;
  }

  ClearFirstRemind(): void {
    markPeriodSeen(ACTIVITY_TYPE.ForeverCard, this.ResultData);
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
