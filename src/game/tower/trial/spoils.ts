import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { ShiLianPagodaClearanceRow } from '#config/tables/stages';
import { ITEM_BIG_TYPE } from '#framework/enums/ITEM_BIG_TYPE';
import { Format } from '#framework/helpers/Format';
import { BagData } from '#game/bag/BagData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import type { TrialSlot } from '#game/widgets/ItemCellShiLian';
import { askOnce } from '#ui/popups/askOnce';
import { TrialSlotState } from './TrialConfig';
import { TrialCtrl } from './TrialCtrl';
import { TrialData } from './TrialData';

/** The table's row of a floor. */
export function CfgShiLianClearance(floor: number): ShiLianPagodaClearanceRow | undefined {
  return Cfg.CfgShiLianPagodaData?.clearance[floor - 1];
}

/** What a victory on the floor brings: it is paid once in a season, also when the climb has begun anew. */
export function floorRewards({ level, win }: ShiLianPagodaClearanceRow): Item[] {
  const isPaid = level <= TrialData.Inst().ResultData.TrialInfo.bestLeve;
  return Item.DefaultCreateListItem(win, { is_num: true, is_gray: isPaid });
}

/** The currency of the tower. */
export function CfgShiLianOtherShiLianCoinId(): number {
  return Cfg.CfgShiLianPagodaData?.other[0]?.shilian_coin_id ?? 0;
}

const slots = () => TrialData.Inst().ResultData.TrialInfo.useItem;

/** The slots with the levels of what is worn there: a spoil's level is the number held. */
export function GetTrialInfoUseItemShow(): TrialSlot[] {
  return slots().map((itemId) => ({ itemId, num: itemId > 0 ? BagData.Inst().getItemNum(itemId) : 0 }));
}

/** The spoils to choose from; none while no choice is open. */
export function GetTrialInfoRandomIdShow(): TrialSlot[] {
  const { randomId } = TrialData.Inst().ResultData.TrialInfo;
  return (randomId[0] ?? 0) > 0 ? randomId.map((itemId) => ({ itemId, num: 1 })) : [];
}

/** The spoils that are not worn, then the free places. */
export function GetTrialBagList(): TrialSlot[] {
  const held = [...BagData.Inst().getItemMap(ITEM_BIG_TYPE.EQUIP_SHILIAN)];
  const spare = held.filter(([itemId]) => !slots().includes(itemId));
  const free = Math.max(0, (Cfg.CfgShiLianPagodaData?.other[0]?.bag_max ?? 0) - held.length);
  return [
    ...spare.map(([itemId, num]) => ({ itemId, num })),
    ...Array.from({ length: free }, () => ({ itemId: TrialSlotState.Empty })),
  ];
}

/** Whether the next slot can be paid for; says what it costs when it can't. */
export function GetTrialLockEnough(): boolean {
  const next = slots().indexOf(TrialSlotState.Locked);
  const price = Cfg.CfgShiLianPagodaData?.open.find(({ seq }) => seq === next + 1);
  if (next <= 0 || price === undefined) return false;
  const { open_item_id, open_item_num } = price;
  if (BagData.Inst().getItemNum(open_item_id) >= open_item_num) return true;
  const text = Format(Language.Trial.TrialTower.LockTips, open_item_num, Item.GetName(open_item_id));
  PublicPopupCtrl.Inst().Center(text);
  return false;
}

/** A tap on a slot: a locked one is unlocked when the player can pay for it. */
export function tapSlot(index: number): void {
  if (slots()[index] !== TrialSlotState.Locked || !GetTrialLockEnough()) return;
  const locked = () => slots().filter((entry) => entry === TrialSlotState.Locked).length;
  const before = locked();
  askOnce(
    'trial slot',
    TrialData.Inst().ResultData,
    () => locked() < before,
    () => TrialCtrl.Inst().SendShiLianPagodaReqOpen(index),
  );
}
