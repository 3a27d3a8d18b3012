import { cardsPerBox, OpenedBox } from '#game/activity/draws/OpenedBox';
import type { PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { CoreCrisisChipToType, CoreCrisisType } from './CoreCrisisType';

/** Chips of one core out of a box. */
export interface CoreBoxGain {
  type: CoreCrisisType;
  num: number;
}

const nothing: CoreBoxGain = { type: CoreCrisisType.Mount, num: 0 };

/** The last box with core chips. */
export class CoreCrisisBoxData extends OpenedBox<CoreBoxGain> {
  static itemId2CoreCrisisType(itemId: number): CoreCrisisType | undefined {
    return CoreCrisisChipToType[itemId];
  }

  /** Always as many as a box holds. */
  get OpenBoxRet(): readonly CoreBoxGain[] {
    return Array.from({ length: cardsPerBox }, (_, index) => this.result.cards[index] ?? nothing);
  }

  /** Shows the box as it opens. */
  SetBoxRet({ itemList }: Pick<PB_SCGetItemNotice, 'itemList'>): void {
    if (itemList.length < cardsPerBox) {
      console.error(
        `限制核心宝箱获取的物品类型小于3个，显示会出现错误！请联系服务器修复,下面的table是物品信息。BoxType=${this.BoxQuality}`,
        itemList,
      );
    }
    this.result.cards = itemList.slice(0, cardsPerBox).map(({ itemId, num }) => ({
      type: CoreCrisisBoxData.itemId2CoreCrisisType(itemId) ?? CoreCrisisType.Mount,
      num: Number(num),
    }));
    ViewManager.Inst().OpenView('CoreCrisisBoxView');
  }
}
