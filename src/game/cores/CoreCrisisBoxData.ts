import { cardsPerBox, OpenedBox } from '#game/activity/draws/OpenedBox';
import type { PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { CoreCrisisChipToType, type CoreCrisisType } from './CoreCrisisType';

/** Chips of one core out of a box. */
export interface CoreBoxGain {
  type: CoreCrisisType;
  num: number;
}

/** The last box with core chips. */
export class CoreCrisisBoxData extends OpenedBox<CoreBoxGain> {
  static itemId2CoreCrisisType(itemId: number): CoreCrisisType | undefined {
    return CoreCrisisChipToType[itemId];
  }

  get OpenBoxRet(): readonly CoreBoxGain[] {
    return this.result.cards;
  }

  /** Shows the box as it opens. What is no core chip is only in the bag. */
  SetBoxRet({ itemList }: Pick<PB_SCGetItemNotice, 'itemList'>): void {
    if (itemList.length < cardsPerBox) {
      console.error(
        `限制核心宝箱获取的物品类型小于3个，显示会出现错误！请联系服务器修复,下面的table是物品信息。BoxType=${this.BoxQuality}`,
        itemList,
      );
    }
    this.result.cards = itemList.slice(0, cardsPerBox).flatMap(({ itemId, num }) => {
      const type = CoreCrisisBoxData.itemId2CoreCrisisType(itemId);
      return type === undefined ? [] : [{ type, num: Number(num) }];
    });
    if (this.OpenBoxRet.length > 0) ViewManager.Inst().OpenView('CoreCrisisBoxView');
  }
}
