import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import type { PB_ItemData, PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { GET_TYPE } from './GET_TYPE';
import { Item } from './Item';

/** What the window of granted items is opened with. */
export interface RewardParam {
  reward_data: readonly PB_ItemData[];
  /** Runs when the window closes. */
  call_back?: () => void;
  get_type?: number;
}

export type Notice = Pick<PB_SCGetItemNotice, 'getType' | 'itemList'>;

/** What happens with granted items, by reason. Features that show them in their own way register here. */
export const BagNoticeFun = new Map<number, (notice: Notice) => void>([
  [GET_TYPE.PUT_REASON_NO_NOTICE, () => {}],
  [GET_TYPE.PUT_REASON_GM, () => {}],
  [GET_TYPE.PUT_REASON_KNIGHTS, showUnlessTitle],
]);

/** Blocks are shown once their own data has arrived: their feature takes what came with them until then. */
export const blockRewards: { keep?: (others: PB_ItemData[]) => void } = {};

export function showNotice(notice: Notice): void {
  (BagNoticeFun.get(notice.getType) ?? showRewards)(notice);
}

export function showRewards({ getType, itemList }: Notice): void {
  const others = itemList.filter(({ itemId }) => Item.GetBigType(itemId) !== ITEM_BIG_TYPE.Block);
  if (others.length < itemList.length && blockRewards.keep !== undefined) blockRewards.keep(others);
  else openRewards({ reward_data: itemList, get_type: getType });
}

export function openRewards(param: RewardParam): void {
  ViewManager.Inst().OpenView('CommonRewardView', param);
}

/** A title shows its attributes when it enters the bag. */
function showUnlessTitle({ getType, itemList }: Notice): void {
  const [first] = itemList;
  if (first !== undefined && Item.GetBigType(first.itemId) === ITEM_BIG_TYPE.TITLE_ITEM) return;
  openRewards({ reward_data: itemList, get_type: getType });
}
