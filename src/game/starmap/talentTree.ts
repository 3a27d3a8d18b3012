import { sumAttrs } from '#config/helpers/sumAttrs';
import type { AttrAmount, ItemAmount } from '#config/tables/cells';
import type { StarMapNewSuperstarRow } from '#config/tables/collections';
import { Cfg } from '#config/tables/index';
import type { TextColorName } from '#framework/enums/COLORS';
import { Item } from '#game/bag/Item';
import { StarMapSuperData } from './StarMapSuperData';
import { sumItems } from './sumItems';

/** Activations and resets wait for each other: each changes what the next one costs and brings. */
export const talentRequest = 'talent';

/** The numbers are also the pages of the talents' cells. */
export enum StarMapNodeState {
  Hide = 0,
  CanActive = 1,
  /** Activated. */
  Show = 2,
}

/** How a route of talents looks; its sprites are those of the package "StarMapSuperNew". */
export interface RouteLook {
  /** The route's place among the tab titles, which begin with 1. */
  route: number;
  /** Of the lines between its talents. */
  color: string;
  tabImg: string;
  NodeBG: string;
  NodeBGMax: string;
  AttrIcon: string;
  AttrIconMax: string;
  FontColor: TextColorName;
}

const look = (
  route: number,
  color: string,
  plate: string,
  attr: string,
  FontColor: TextColorName,
): RouteLook => ({
  route,
  color,
  tabImg: `BiaoQian${attr}`,
  NodeBG: `${plate}1`,
  NodeBGMax: `${plate}2`,
  AttrIcon: `TuBiao${attr}1`,
  AttrIconMax: `TuBiao${attr}2`,
  FontColor,
});

/** By route. */
export const StarMapSuperNewCfg: readonly RouteLook[] = [
  look(1, 'e2b2a3', 'HongDi', 'GongJi', 'Yellow8'),
  look(2, 'd7c488', 'HuangDi', 'FangYu', 'Yellow8'),
  look(3, 'a3e2a9', 'LvDi', 'ShengMing', 'Green4'),
  look(4, 'a0afda', 'LanDi', 'SuDu', 'Blue4'),
];

/** The drawing size of talents that carry a skill. */
const skillSize = 1.2;

export const isSkillNode = ({ icon_size }: StarMapNewSuperstarRow): boolean => icon_size === skillSize;

const nodes = () => Cfg.CfgStarMapData?.new_superstar ?? [];

/** The talents of all routes at one place of the way. */
export interface TalentGroup {
  star_id: number;
  list: StarMapNewSuperstarRow[];
}

export function GetNodeLevelCfg(route: number, star: number): StarMapNewSuperstarRow | undefined {
  return nodes().find((row) => row.route === route && row.star_id === star);
}

export function GetNodeState({ route, star_id }: StarMapNewSuperstarRow): StarMapNodeState {
  const ahead = star_id - StarMapSuperData.Inst().GetRouteLevel(route);
  if (ahead > 1) return StarMapNodeState.Hide;
  return ahead === 1 ? StarMapNodeState.CanActive : StarMapNodeState.Show;
}

/** What activating a talent takes; the route multiplies it. */
export function nodeCost({ route, cost_item: [first] }: StarMapNewSuperstarRow): ItemAmount {
  const { item_id, num } = first ?? { item_id: 0, num: 0 };
  return { item_id, num: num * StarMapSuperData.Inst().GetRouteConsume(route) };
}

export function isNodeAffordable(row: StarMapNewSuperstarRow): boolean {
  const { item_id, num } = nodeCost(row);
  return Item.GetNum(item_id) >= num;
}

/** The rows of the talents' list: the routes' heads, one row for each place of the way, and room at the end. */
export function GetGroupItemDatas(): (TalentGroup | undefined)[] {
  const groups: TalentGroup[] = [];
  for (const row of nodes()) {
    groups[row.star_id] ??= { star_id: row.star_id, list: [] };
    groups[row.star_id]!.list.push(row);
  }
  return [undefined, ...groups, undefined];
}

const activated = () => nodes().filter((row) => GetNodeState(row) === StarMapNodeState.Show);

/** All that the activated talents give. */
export function talentAttrs(): AttrAmount[] {
  return sumAttrs(activated().flatMap(({ jihuo_att }) => jihuo_att.slice(0, 1)));
}

/** The same as the list of attributes wants it. */
export function GetSuperStarAllAttr(): { attrType: number; attrValue: number }[] {
  return talentAttrs().map(({ type, add }) => ({ attrType: type, attrValue: add }));
}

/** What a reset gives back. */
export function resetRefund(): ItemAmount[] {
  return sumItems(activated().map(nodeCost));
}

export function resetPrice(): ItemAmount {
  return Cfg.CfgStarMapData?.other[0]?.reset_big[0] ?? { item_id: 0, num: 0 };
}

/** 1 when a talent can be activated and paid for. */
export function GetSuperRemind(): number {
  return Number(
    nodes().some((row) => GetNodeState(row) === StarMapNodeState.CanActive && isNodeAffordable(row)),
  );
}
