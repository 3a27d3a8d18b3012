import { Cfg } from '#config/tables/index';
import { utf8Bytes } from '#framework/helpers/utf8';
import { PB_SCTerritoryRedInfo, PB_SCTerritoryReportNode } from '#proto';
import { dayOf, startOf } from '../calendar';
import { between, draw, happens, oneOf } from '../chance';
import { PeriodState } from '../PeriodState';
import { type Player, PlayerState } from '../Player';
import { isResident } from '../residents';
import { time } from '../time';
import { role, roleInfo } from './role';

export const slotCount = 6;
/** No window raises the level of a territory. */
export const territoryLevel = 1;
const itemLevels = 5;
/** How often one of the residents tries to carry a new item away. */
const raidRate = 0.25;

/** An item between its owner and whoever wants it. The position counts from the owner's end. */
interface Slot {
  /** 0: empty until `refreshTime`. */
  seq: number;
  refreshTime: number;
  /** Where the item was at the time `since`. */
  pos: number;
  since: number;
  /** Positions a second, below 0 towards the owner. */
  speed: number;
  endTime: number;
  defenders: number;
  attackers: number;
  attacker: Player | undefined;
}

const other = () => Cfg.CfgTerritoryData!.other[0]!;
export const itemRow = (seq: number) => Cfg.CfgTerritoryData!.item_information[seq - 1]!;

function newSlot(now: number): Slot {
  const { item_information, territory_rate } = Cfg.CfgTerritoryData!;
  const { item_level } = draw(territory_rate.filter((row) => row.territory_level === territoryLevel));
  const kind = between(0, item_information.length / itemLevels - 1);
  return {
    seq: kind * itemLevels + item_level,
    refreshTime: 0,
    pos: other().grid_centre,
    since: now,
    speed: 0,
    endTime: 0,
    defenders: 0,
    attackers: 0,
    attacker: undefined,
  };
}

const newSlots = (player: Player) => Array.from({ length: slotCount }, () => newSlot(player.now()));

export const territory = new PlayerState('territory', (player) => ({
  bought: 0,
  slots: newSlots(player),
  /** The items' rows that were gathered and wait to be fetched. */
  won: [] as number[],
  log: [] as PB_SCTerritoryReportNode[],
  neighbours: [] as Player[],
  neighbourTime: 0,
  enemies: new Set<Player>(),
}));

/** They hear whom a decided slot concerns: its owner, and whoever has attacked it. */
export const slotListeners: ((player: Player) => void)[] = [];

/** Gathers tire the bots until the next day. */
export const gathers = new PeriodState('territoryGathers', () => ({ count: 0 }));

/** All bots go home, and new items are there. */
export function renewSlots(player: Player): void {
  territory.of(player).slots = newSlots(player);
}

export function positionOf({ pos, speed, since }: Slot, now: number): number {
  return Math.min(other().grid_max, Math.max(0, Math.round(pos + speed * (now - since))));
}

/** The larger side pulls the item, the faster the larger it is; with sides alike the owner does. */
function pull(owner: Player, slot: Slot): void {
  const { defenders, attackers, attacker, pos, seq } = slot;
  slot.speed = 0;
  slot.endTime = 0;
  if (defenders + attackers === 0) return;
  const isLosing = attackers > defenders;
  const row = itemRow(seq);
  const { count } = gathers.of(isLosing ? attacker! : owner);
  const { efficiency } = Cfg.CfgTerritoryData!.monster_efficiency.findLast(({ num }) => num <= count)!;
  const more = isLosing ? row.enemy_decrease_time : row.myself_decrease_time;
  const lead = Math.max(1, Math.abs(attackers - defenders));
  const speed = ((row.speed + (lead - 1) * more) * efficiency) / 100;
  slot.speed = isLosing ? speed : -speed;
  slot.endTime = Math.ceil(slot.since + (isLosing ? other().grid_max - pos : pos) / speed);
  time.later(slot.endTime - owner.now(), () => settle(owner));
}

function moveUntil(slot: Slot, time: number): void {
  slot.pos = positionOf(slot, time);
  slot.since = time;
}

/** Bots that work since yesterday are as fresh as the others when the day begins. */
function wakeBots(owner: Player, slot: Slot): void {
  const morning = startOf(dayOf(owner));
  if (slot.since >= morning || slot.endTime <= morning) return;
  moveUntil(slot, morning);
  pull(owner, slot);
}

/** So many bots of the player are on the slot from now on. */
export function setBots(owner: Player, slot: Slot, player: Player, count: number): void {
  moveUntil(slot, owner.now());
  if (player === owner) slot.defenders = count;
  else {
    slot.attackers = count;
    slot.attacker = count > 0 ? player : undefined;
  }
  pull(owner, slot);
}

function report(owner: Player, about: Player, title: string, text: string): void {
  const { log } = territory.of(owner);
  log.unshift(
    PB_SCTerritoryReportNode.create({
      reportTime: owner.now(),
      reportSub: utf8Bytes(title),
      reportText: utf8Bytes(text),
      roleInfo: roleInfo(about),
    }),
  );
  log.length = Math.min(log.length, other().max_rizhi);
}

/** Lets the player know that rewards wait. */
export function tellRewards(player: Player): void {
  if (territory.of(player).won.length > 0) player.send(PB_SCTerritoryRedInfo.create({ rewardFlag: 1 }));
}

/** The item has reached an end of the track. */
function finish(owner: Player, slot: Slot): void {
  const { attacker, speed, seq, endTime } = slot;
  const winner = speed > 0 ? attacker! : owner;
  const item = itemRow(seq).item_name;
  territory.of(winner).won.push(seq);
  gathers.of(winner).count++;
  tellRewards(winner);
  if (attacker !== undefined) {
    const { name } = role.of(attacker);
    if (winner === owner) report(owner, attacker, '守住领地', `${name}没能抢走你的${item}`);
    else {
      territory.of(owner).enemies.add(attacker);
      report(owner, attacker, '领地被抢', `${name}趁你不在，抢走了${item}`);
    }
  }
  const { min_refresh_time: least, max_refresh_time: most } = other();
  const wait = between(least, most);
  Object.assign(slot, newSlot(endTime), { seq: 0, refreshTime: endTime + wait });
  for (const listener of slotListeners) for (const one of [owner, attacker]) if (one) listener(one);
}

/** A resident sends a bot to the slot. */
export function raid(owner: Player, slot: Slot): void {
  const raiders = owner.everybody().filter((one) => isResident(one) && one !== owner);
  if (raiders.length > 0) setBots(owner, slot, oneOf(raiders), 1);
}

/** Brings a territory up to the present. */
export function settle(owner: Player): void {
  const now = owner.now();
  for (const slot of territory.of(owner).slots) {
    wakeBots(owner, slot);
    if (slot.seq > 0 && slot.endTime > 0 && slot.endTime <= now) finish(owner, slot);
    if (slot.seq > 0 || slot.refreshTime > now) continue;
    Object.assign(slot, newSlot(now));
    if (happens(raidRate)) raid(owner, slot);
  }
}
