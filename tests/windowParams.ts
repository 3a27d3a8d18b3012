import { CommonConfirmTipData } from '#ui/popups/CommonConfirmTipView';
import { CommonTipData } from '#ui/popups/CommonTipView';

/** What the rounds through all windows open them with, by window key. Most windows need nothing. */
export const windowParams: Record<string, () => unknown> = {
  CommonTipView: () => new CommonTipData('提示', '冒险者，欢迎回来！'),
  CommonConfirmTipView: () => new CommonConfirmTipData('提示', '是否继续冒险？'),
  DialogTipsView: () => ({ desc: '是否出售这件装备？', not_tips: true }),
};
