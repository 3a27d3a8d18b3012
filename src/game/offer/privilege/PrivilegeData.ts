import type { CardBenefitRow, PrivilegeRewardRow } from '#config/tables/cards';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { bit } from '#framework/helpers/bit';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCTeQuanInfo } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { EMPEROR_CARD, PRIVILEGE_TYPE } from './PRIVILEGE_TYPE';

/** Privileges that a card either grants or doesn't. */
const switches: ReadonlySet<PRIVILEGE_TYPE> = new Set([
  PRIVILEGE_TYPE.BOX_TEN,
  PRIVILEGE_TYPE.FISH_TRUST_OPEN,
  PRIVILEGE_TYPE.EMPEROR_IMPROVE_OPEN,
]);
const noCard = -1;

export class PrivilegeFlushData {
  /** Grows with every message about the cards. */
  @smartdata flush = 0;
  /** The player has just got the highest card and seen what came with it. */
  @smartdata is_first_active_2 = false;
}

/** The privilege cards: each is bought once, after the one before it, and brings a gift every day. */
export class PrivilegeData extends DataBase {
  readonly FlushData = CreateSMD(PrivilegeFlushData);
  /** The cards by their bits; nothing before the first message. */
  private active: number | undefined;
  private fetched = 0;

  SetPrivilegeInfo({ activeFlag, fetchFlag }: PB_SCTeQuanInfo): void {
    const before = this.active;
    this.active = activeFlag;
    this.fetched = fetchFlag;
    this.FlushData.flush++;
    if (before === undefined) return;
    const bought = this.cards.filter(
      ({ card_type }) => this.IsPrivilegeActive(card_type) && !bit.hasflag(before, card_type),
    );
    if (bought.length > 0) this.showGifts(bought);
  }

  private showGifts(bought: readonly PrivilegeRewardRow[]): void {
    ViewManager.Inst().OpenView('CommonRewardView', {
      reward_data: bought.flatMap(({ buy_reward_item }) => buy_reward_item),
      call_back: () => {
        if (bought.some(({ card_type }) => card_type === EMPEROR_CARD))
          this.FlushData.is_first_active_2 = true;
      },
    });
  }

  private get cards(): readonly PrivilegeRewardRow[] {
    return Cfg.CfgPrivilegeCard?.reward ?? [];
  }

  IsPrivilegeActive(cardType: number): boolean {
    return cardType >= 0 && bit.hasflag(this.active ?? 0, cardType);
  }

  /** Whether today's gift of the card is taken. */
  IsPrivilegeRewardFetch(cardType: number): boolean {
    return bit.hasflag(this.fetched, cardType);
  }

  // ---- what the cards grant

  /**
   * The player's value of a privilege and the highest card that counts towards it. Without any such card it is the
   * first one that would grant it, to be named to the player; `ActiveParam` has only what is granted now.
   */
  GetPrivilegeParamByType(type: PRIVILEGE_TYPE): { card_type: number; param: number } {
    let [card_type, param] = [noCard, 0];
    for (const [index, row] of this.GetPrivilegeCfgsByType(type).entries()) {
      if (index > 0 && !this.IsPrivilegeActive(row.card_type)) break;
      card_type = Math.max(card_type, row.card_type);
      if (switches.has(type)) return { card_type, param: 1 };
      param = type === PRIVILEGE_TYPE.FISH_SPEED ? Math.max(param, row.parameter) : param + row.parameter;
    }
    return { card_type, param };
  }

  /** What the player's cards grant now; 0 when none does. */
  ActiveParam(type: PRIVILEGE_TYPE): number {
    const { card_type, param } = this.GetPrivilegeParamByType(type);
    return this.IsPrivilegeActive(card_type) ? param : 0;
  }

  GetPrivilegeCfgsByType(type: PRIVILEGE_TYPE): CardBenefitRow[] {
    return Cfg.CfgPrivilegeCard?.card_configuration.filter((row) => row.privilege_type === type) ?? [];
  }

  GetPrivilegeCfgByCardType(cardType: number): CardBenefitRow[] {
    return Cfg.CfgPrivilegeCard?.card_configuration.filter((row) => row.card_type === cardType) ?? [];
  }

  GetPrivilegeRewardCfgByCardType(cardType: number): PrivilegeRewardRow | undefined {
    return this.cards[cardType];
  }

  /** The cards that the player has or can buy next. */
  GetOfferedCards(): PrivilegeRewardRow[] {
    return this.cards.filter(({ card_type }) => card_type === 0 || this.IsPrivilegeActive(card_type - 1));
  }

  /** With any card boxes may open fast. */
  get IsCanBoxSpeed(): boolean {
    return this.cards.some(({ card_type }) => this.IsPrivilegeActive(card_type));
  }

  override onSwitch(): void {
    this.active = undefined;
    this.fetched = 0;
    ResetSMD(this.FlushData);
    this.FlushData.flush++;
  }
}
