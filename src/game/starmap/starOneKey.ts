import { Cfg } from '#config/tables/index';
import { CommonId } from '#framework/enums/CommonId';
import { Item } from '#game/bag/Item';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { CoreCrisisType } from '#game/cores/CoreCrisisType';
import { CheckGradeUnLock, GetStarMapPointUpParam, highestStarLevel, starPoints } from './starPoints';

/** What raising a whole constellation by one level takes. */
export interface OneKeyCheck {
  type: number;
  grade: number;
  /** What the bag holds of the material, what is missing, and what that would cost in diamonds. */
  num_1: number;
  num_2: number;
  num_3: number;
  icon_1: number | string;
  icon_2: number | string;
  icon_3: number | string;
  /** The points below the highest level. */
  point_list: number[];
  /** A core keeps points from rising. */
  is_limit: boolean;
  stuffId: number;
}

export function StarMapOneKeyCheck(type: number, grade: number): OneKeyCheck {
  const check: OneKeyCheck = {
    type,
    grade,
    num_1: 0,
    num_2: 0,
    num_3: 0,
    icon_1: 0,
    icon_2: 0,
    icon_3: Item.GetIconId(CommonId.Diamond),
    point_list: [],
    is_limit: false,
    stuffId: 0,
  };
  if (!CheckGradeUnLock(type, grade)) return check;
  for (const { id, level } of starPoints(type, grade)) {
    if (CoreCrisisData.Inst().CheckIsCoreLimiting(CoreCrisisType.StarMap, level + 1)) check.is_limit = true;
    else if (level < highestStarLevel) addPoint(check, id);
  }
  check.num_2 = Math.max(0, check.num_2 - check.num_1);
  const offer = Cfg.CfgShopData?.shop.findLast(
    (row) => row.item_id === check.stuffId && row.exchange_item_id === CommonId.Diamond,
  );
  check.num_3 = (offer?.exchange_item_num ?? 0) * check.num_2;
  return check;
}

function addPoint(check: OneKeyCheck, id: number): void {
  const { cost_list } = GetStarMapPointUpParam(check.type, check.grade, id);
  const [first] = cost_list;
  if (check.stuffId === 0 && first !== undefined) {
    check.stuffId = first.item_id;
    check.icon_1 = Item.GetIconId(first.item_id);
    check.icon_2 = check.icon_1;
  }
  for (const { item_id, cost_num } of cost_list) {
    check.num_1 = Item.GetNum(item_id);
    check.num_2 += cost_num;
  }
  check.point_list.push(id);
}

/** Those of the points that rise next which the bag can pay for. */
export function affordablePoints({ type, grade, num_1 }: OneKeyCheck): number[] {
  const points = GetIsUpLevel(type, grade);
  let budget = num_1;
  const end = points.findIndex((id) => {
    for (const { cost_num } of GetStarMapPointUpParam(type, grade, id).cost_list) budget -= cost_num;
    return budget < 0;
  });
  return end < 0 ? points : points.slice(0, end);
}

/** The points that lag behind the first one, all when none does, in the order in which the lines lead to them. */
export function GetIsUpLevel(type: number, grade: number): number[] {
  const points = starPoints(type, grade);
  const lead = points.find(({ id }) => id === 0)?.level ?? 0;
  const lagging = points.filter(({ level }) => level < lead);
  const candidates = new Set((lagging.length > 0 ? lagging : points).map(({ id }) => id));
  return walk(type, grade).filter((id) => candidates.has(id));
}

/** Every point that can be reached from the first one, each line followed to its end. */
function walk(type: number, grade: number): number[] {
  const rows =
    Cfg.CfgStarMapData?.role_star_condition.filter((row) => row.type === type && row.grade === grade) ?? [];
  const reached = new Set<number>();
  const visit = (id: number) => {
    if (reached.has(id)) return;
    reached.add(id);
    const adjoin = rows.find(({ star_id }) => star_id === id)?.adjoin;
    if (adjoin !== undefined) String(adjoin).split('|').map(Number).forEach(visit);
  };
  visit(0);
  return [...reached];
}
