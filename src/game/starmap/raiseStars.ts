import { Language } from '#config/Language';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import { askOnce } from '#ui/popups/askOnce';
import { STAR_MAP_REQ_TYPE } from './STAR_MAP_REQ_TYPE';
import { StarMapCtrl } from './StarMapCtrl';
import { StarMapData } from './StarMapData';
import { type PointCost, starGains, starLevel } from './starPoints';

/** Whether the bag lacks something; the player is then told what and how much. */
export function isLacking(costs: readonly PointCost[]): boolean {
  const missing = costs.find(({ item_id, cost_num }) => Item.GetNum(item_id) < cost_num);
  if (missing === undefined) return false;
  const { item_id, cost_num } = missing;
  Item.OnItemInfo(Item.Create({ item_id, num: cost_num - Item.GetNum(item_id) }));
  PublicPopupCtrl.Inst().Center(Language.StarMap.ItemLack);
  return true;
}

/**
 * Raises points of a constellation by one level each; what the role gains is told once they have risen. Tells whether
 * the server was asked.
 */
export function raiseStars(type: number, grade: number, ids: readonly number[], inOneStep = false): boolean {
  const before = ids.map((id) => starLevel(type, grade, id));
  const gains = starGains(type, grade, ids);
  const haveRisen = () => ids.every((id, index) => starLevel(type, grade, id) > before[index]!);
  const send = () => {
    const ctrl = StarMapCtrl.Inst();
    const place = { param1: type, param2: grade };
    if (inOneStep) {
      ctrl.SendCSStarMapReq(STAR_MAP_REQ_TYPE.LEVEL_UP_ONE_KEY, { ...place, paramlist: [...ids] });
    } else ctrl.SendCSStarMapReq(STAR_MAP_REQ_TYPE.LEVEL_UP, { ...place, param3: ids[0]! });
  };
  const names = ids.map((id) => `star ${type} ${grade} ${id}`);
  return askOnce(names, StarMapData.Inst().flush_info, haveRisen, send, (isDone) => {
    if (isDone) tellAttrs(gains, true);
  });
}
