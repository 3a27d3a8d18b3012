import { Item } from '#game/main/bag/Item';
import { EquipBagData } from '#game/main/equip/EquipBagData';
import { PB_EquipBagData, PB_EquipData } from '#proto';
import { CommonConfirmTipData } from '#ui/popups/CommonConfirmTipView';
import { CommonTipData } from '#ui/popups/CommonTipView';

const piece = PB_EquipData.create({ itemId: 5085, equipType: 8, hp: 480, attack: 260, scrollEqBuff: 3 });

/** What the rounds through all windows open them with, by window key. Most windows need nothing. */
export const windowParams: Record<string, () => unknown> = {
  CommonTipView: () => new CommonTipData('提示', '冒险者，欢迎回来！'),
  CommonConfirmTipView: () => new CommonConfirmTipData('提示', '是否继续冒险？'),
  DialogTipsView: () => ({ desc: '是否出售这件装备？', not_tips: true }),
  EquipInfoView: () => Item.Create(piece),
  EquipShiLianInfoView: () => Item.Create({ item_id: 30002, num: 2 }),
  EnchantView: () => Item.Create(piece),
  BagEquipConpareView: () =>
    EquipBagData.Inst().SetEquipBagListInfo({
      bagList: [PB_EquipBagData.create({ index: 1, bagData: piece })],
    }),
};
