import type { OrbPictureRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { bit } from '#framework/helpers/bit';
import { WaBaoReqType, WaBaoToolGradeConditionType, WaBaoToolType } from '#game/digging/FishConfig';
import { GuildHelpType } from '#game/guild/GuildConfig';
import { PB_SCWaBaoBookListInfo, PB_SCWaBaoCollectionBookInfo, PB_SCWaBaoToolInfo } from '#proto';
import type { Feature } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { SteppedLevel } from '../SteppedLevel';
import { advertUses } from './adverts';
import { pay } from './bag';
import { digging, diggingRequests, findListeners, sendDiggingInfo } from './diggingState';
import { helpWorks } from './guildHelp';
import { role } from './role';
import { attributeSources, sendAttributes } from './roleGrowth';
import { VipPrivilege } from './vip';

enum Refusal {
  Fetched = 504,
  LastLevel = 507,
  NotDone = 545,
}

const growth = new PlayerState('diggingGrowth', () => ({
  tools: Array.from({ length: WaBaoToolType.max }, () => ({ level: 1, grade: 0 })),
  /** The levels of the collectibles' pictures, by handbook type. */
  collectibles: new Map<number, number>(),
  activated: new Set<OrbPictureRow>(),
}));

const table = () => Cfg.CfgOrbData!;

// ---- tools

const levelRow = (seq: number, level: number) =>
  table().upgrade.find((row) => row.item_seq === seq && row.item_level === level);
const gradeRow = (seq: number, grade: number) =>
  table().advance.find((row) => row.item_seq === seq && row.advance === grade);

/** What the tools are good for, by their `seq`. */
export enum ToolUse {
  size = 0,
  luck = 1,
  strength = 2,
  guard = 3,
  price = 4,
}

/** What a tool adds, as a share of 1. */
export function toolBonus(player: Player, seq: ToolUse | undefined): number {
  if (seq === undefined) return 0;
  const { level, grade } = growth.of(player).tools[seq]!;
  const hundredths = (levelRow(seq, level)?.item_att_num ?? 0) + (gradeRow(seq, grade)?.item_att_num ?? 0);
  return hundredths / 10_000;
}

/** How far the condition of the tool's next grade is met. */
function gradeProgress(player: Player, seq: number): number {
  const condition = gradeRow(seq, growth.of(player).tools[seq]!.grade)?.condition;
  if (condition === undefined) return 0;
  if (condition === WaBaoToolGradeConditionType.level) return role.of(player).level;
  return digging.of(player).finds[condition - WaBaoToolGradeConditionType.mineral] ?? 0;
}

function sendTools(player: Player): void {
  const { tools } = growth.of(player);
  player.send(
    PB_SCWaBaoToolInfo.create({
      toolLevel: tools.map(({ level }) => level),
      toolGrade: tools.map(({ grade }) => grade),
      conditionNum: tools.map((_, seq) => gradeProgress(player, seq)),
    }),
  );
}

function levelTool(player: Player, seq: number): void {
  const tool = growth.of(player).tools[seq];
  if (tool === undefined) return;
  const isCapped = tool.level >= (gradeRow(seq, tool.grade)?.advance_need ?? 0);
  if (isCapped || levelRow(seq, tool.level + 1) === undefined) player.refuse(Refusal.LastLevel);
  else if (pay(player, levelRow(seq, tool.level)!.up_item)) {
    tool.level++;
    sendTools(player);
  }
}

function gradeTool(player: Player, seq: number): void {
  const tool = growth.of(player).tools[seq];
  const row = tool && gradeRow(seq, tool.grade);
  if (tool === undefined || row === undefined) return;
  if (gradeRow(seq, tool.grade + 1) === undefined) player.refuse(Refusal.LastLevel);
  else if (tool.level < row.advance_need || gradeProgress(player, seq) < row.param) {
    player.refuse(Refusal.NotDone);
  } else {
    tool.grade++;
    sendTools(player);
  }
}

// ---- handbook

const pictureItems = ({ handbook_treasure }: OrbPictureRow) =>
  String(handbook_treasure).split('|').map(Number);
const pictureOf = (map: number, type: number) =>
  table().picture.find((row) => row.orb_map === map && row.handbook_type === type);
const collectibleRow = (type: number, level: number) =>
  table().collectible_handbook.find((row) => row.handbook_type === type && row.level === level);

function isComplete(player: Player, picture: OrbPictureRow): boolean {
  return pictureItems(picture).every((id) => digging.of(player).records.has(id));
}

attributeSources.push((player) => {
  const { collectibles, activated } = growth.of(player);
  return table().picture.flatMap((picture) => {
    const { orb_map, handbook_type, jihuo_att } = picture;
    if (orb_map > 0) return activated.has(picture) ? jihuo_att : [];
    const level = collectibles.get(handbook_type) ?? 0;
    return level === 0 ? [] : [...jihuo_att, ...(collectibleRow(handbook_type, level)?.up_att ?? [])];
  });
});

/** A list by number, from 0 to the highest number that there is. */
function byNumber(numbers: readonly number[], value: (number: number) => number): number[] {
  return Array.from({ length: Math.max(...numbers) + 1 }, (_, number) => value(number));
}

function sendCollectibles(player: Player): void {
  const types = table().collectible_handbook.map(({ handbook_type }) => handbook_type);
  const level = byNumber(types, (type) => growth.of(player).collectibles.get(type) ?? 0);
  player.send(PB_SCWaBaoCollectionBookInfo.create({ level }));
}

function sendPictures(player: Player): void {
  const activated = [...growth.of(player).activated];
  const maps = table().picture.map(({ orb_map }) => orb_map);
  const activateFlag = byNumber(maps, (map) =>
    bit.flag(activated.filter(({ orb_map }) => orb_map === map).map(({ handbook_type }) => handbook_type)),
  );
  player.send(PB_SCWaBaoBookListInfo.create({ activateFlag }));
}

function activate(player: Player, map: number, type: number): void {
  const picture = pictureOf(map, type);
  const { activated } = growth.of(player);
  if (picture === undefined || map === 0 || !isComplete(player, picture)) player.refuse(Refusal.NotDone);
  else if (activated.has(picture)) player.refuse(Refusal.Fetched);
  else {
    activated.add(picture);
    sendPictures(player);
    sendAttributes(player);
  }
}

/** Whoever digs up a collectible has its picture. */
function addFoundCollectibles(player: Player): void {
  const { collectibles } = growth.of(player);
  const found = table().picture.filter(
    (picture) =>
      picture.orb_map === 0 && !collectibles.has(picture.handbook_type) && isComplete(player, picture),
  );
  for (const { handbook_type } of found) collectibles.set(handbook_type, 1);
  if (found.length > 0) sendCollectibles(player);
}

function raiseCollectible(player: Player, type: number): void {
  const { collectibles } = growth.of(player);
  const level = collectibles.get(type) ?? 0;
  const { up_item_id = 0, up_item_num = 0 } = collectibleRow(type, level || 1) ?? {};
  if (up_item_id === 0) player.refuse(Refusal.LastLevel);
  else if (pay(player, [{ item_id: up_item_id, num: up_item_num }])) {
    collectibles.set(type, level + 1);
    sendCollectibles(player);
    sendAttributes(player);
  }
}

findListeners.push(sendTools, addFoundCollectibles, sendAttributes);

// ---- showcase

const showcase = new SteppedLevel({
  of: (player) => digging.of(player).showcase,
  row(level) {
    const row = table().gather.find((entry) => entry.level === level);
    return row && { ...row, steps: row.up_num };
  },
  items() {
    const { box_up_item, up_time_item } = table().other[0]!;
    return { currency: box_up_item, speed: up_time_item };
  },
  tell: sendDiggingInfo,
  vipPrivilege: VipPrivilege.ShowcaseUpgrade,
});

helpWorks.set(GuildHelpType.fish_box, {
  level: (player) => (showcase.isUpgrading(player) ? digging.of(player).showcase.level : undefined),
  shorten: showcase.shorten,
});

advertUses.set(AdType.fish_speed_up, showcase.useAtOnce);

for (const [operation, handler] of [
  [WaBaoReqType.tool_up_level, levelTool],
  [WaBaoReqType.tool_up_grade, gradeTool],
  [WaBaoReqType.activate_book, activate],
  [WaBaoReqType.collection_book_level_up, raiseCollectible],
  [WaBaoReqType.collection_buy, showcase.buyStep],
  [WaBaoReqType.collection_up, showcase.start],
  [WaBaoReqType.collection_quicken, showcase.speedUp],
  [WaBaoReqType.fetch_collection_level_reward, showcase.fetchReward],
] as const) {
  diggingRequests.set(operation, handler);
}

/** What grows with the digging: its tools, the handbook and the showcase. */
export const diggingGrowthFeature: Feature = {
  name: 'diggingGrowth',
  handlers: [],
  onLogin(player) {
    showcase.end(player);
    sendTools(player);
    sendCollectibles(player);
    sendPictures(player);
  },
};
