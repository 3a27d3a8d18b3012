import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { secondsOfDay } from './calendar';
import { addItems, pay } from './features/bag';
import { type VipPrivilege, vipParam } from './features/vip';
import type { Player } from './Player';
import { time } from './time';

enum Refusal {
  Fetched = 504,
  LastLevel = 507,
  Upgrading = 508,
  StepsMissing = 509,
  NotUpgrading = 510,
  UpgradeFirst = 511,
}

const wholeShare = 10_000;

/** What an item takes off an upgrade. */
const minutesOf = (itemId: number): number => Number(Cfg.CfgOtherData![itemId]!.param);

export interface SteppedState {
  level: number;
  /** Bought towards the next level, and which of their rewards were fetched. */
  steps: number;
  fetched: Set<number>;
  /** When the running upgrade ends, in seconds; 0 while none runs. */
  upgradeEnd: number;
}

export const newSteppedState = (): SteppedState => ({
  level: 1,
  steps: 0,
  fetched: new Set(),
  upgradeEnd: 0,
});

interface SteppedRules {
  of(player: Player): SteppedState;
  /** Of a level; none above the highest. */
  row(
    level: number,
  ): { steps: number; price: number; up_time_minute: number; reward: readonly ItemAmount[] } | undefined;
  /** What steps cost, and what shortens an upgrade. */
  items(): { currency: number; speed: number };
  /** Tells the player how it stands. */
  tell(player: Player): void;
  onRise?(player: Player): void;
  /** The privilege of VIP levels that makes upgrades shorter. */
  vipPrivilege: VipPrivilege;
}

/** Something that is bought step by step, each with a reward, and then takes its time to rise a level. */
export class SteppedLevel {
  constructor(private readonly rules: SteppedRules) {}

  isUpgrading(player: Player): boolean {
    return this.rules.of(player).upgradeEnd > 0;
  }

  /** Why neither steps can be bought nor an upgrade started; nothing when they can. */
  private refusal(player: Player): Refusal | undefined {
    if (this.rules.row(this.rules.of(player).level + 1) === undefined) return Refusal.LastLevel;
    return this.isUpgrading(player) ? Refusal.Upgrading : undefined;
  }

  private row(player: Player) {
    return this.rules.row(this.rules.of(player).level)!;
  }

  readonly buyStep = (player: Player): void => {
    const state = this.rules.of(player);
    const { price, steps } = this.row(player);
    const refusal = this.refusal(player) ?? (state.steps >= steps ? Refusal.UpgradeFirst : undefined);
    if (refusal !== undefined) player.refuse(refusal);
    else if (pay(player, [{ item_id: this.rules.items().currency, num: price }])) {
      state.steps++;
      this.rules.tell(player);
    }
  };

  readonly fetchReward = (player: Player, seq: number): void => {
    const { steps, fetched } = this.rules.of(player);
    const reward = this.row(player).reward[seq - 1];
    if (reward === undefined || seq > steps) player.refuse(Refusal.StepsMissing);
    else if (fetched.has(seq)) player.refuse(Refusal.Fetched);
    else {
      fetched.add(seq);
      addItems(player, [reward]);
      this.rules.tell(player);
    }
  };

  readonly start = (player: Player): void => {
    const state = this.rules.of(player);
    const { steps, up_time_minute, reward } = this.row(player);
    const refusal = this.refusal(player) ?? (state.steps < steps ? Refusal.StepsMissing : undefined);
    if (refusal !== undefined) {
      player.refuse(refusal);
      return;
    }
    // What the player has not fetched would be lost with the level.
    const rest = reward.filter((_, index) => !state.fetched.has(index + 1));
    state.fetched = new Set(reward.map((_, index) => index + 1));
    const share = 1 - vipParam(player, this.rules.vipPrivilege) / wholeShare;
    state.upgradeEnd = player.now() + Math.ceil(up_time_minute * 60 * share);
    addItems(player, rest);
    this.rules.tell(player);
    this.await(player);
  };

  /** Shortens the upgrade with items from the bag. */
  readonly speedUp = (player: Player, num: number): void => {
    const item_id = this.rules.items().speed;
    const used = this.needed(player, { item_id, num });
    if (!this.isUpgrading(player)) player.refuse(Refusal.NotUpgrading);
    else if (used > 0 && pay(player, [{ item_id, num: used }]))
      this.shorten(player, used * minutesOf(item_id));
  };

  /** Shortens the upgrade with items that are in no bag yet, and answers those that it did not need. */
  readonly useAtOnce = (player: Player, { item_id, num }: ItemAmount): ItemAmount => {
    const used = this.needed(player, { item_id, num });
    if (used > 0) this.shorten(player, used * minutesOf(item_id));
    return { item_id, num: num - used };
  };

  /** How many of the items the time left needs. */
  private needed(player: Player, { item_id, num }: ItemAmount): number {
    const left = Math.max(0, this.rules.of(player).upgradeEnd - player.now());
    return Math.min(num, Math.ceil(left / 60 / minutesOf(item_id)));
  }

  readonly shorten = (player: Player, minutes: number): void => {
    const state = this.rules.of(player);
    if (state.upgradeEnd === 0) return;
    state.upgradeEnd = Math.max(state.upgradeEnd - minutes * 60, player.now());
    if (this.end(player)) return;
    this.rules.tell(player);
    this.await(player);
  };

  private await(player: Player): void {
    const state = this.rules.of(player);
    const { upgradeEnd } = state;
    const left = upgradeEnd - player.now();
    const check = () => {
      // A shorter time has its own check.
      if (state.upgradeEnd === upgradeEnd && !this.end(player)) this.await(player);
    };
    time.later(Math.min(Math.max(left, 1), secondsOfDay), check);
  }

  /** Raises the level when the time has come. */
  end(player: Player): boolean {
    const state = this.rules.of(player);
    if (state.upgradeEnd === 0 || state.upgradeEnd > player.now()) return false;
    Object.assign(state, newSteppedState(), { level: state.level + 1 });
    this.rules.tell(player);
    this.rules.onRise?.(player);
    return true;
  }
}
