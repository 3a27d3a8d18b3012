import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import type { PB_SCGetItemNotice } from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { CoreCrisisBoxType } from './CoreCrisisBoxType';
import { CoreCrisisChipToType, CoreCrisisType } from './CoreCrisisType';

/** Chips of one core out of a box. */
export interface CoreBoxGain {
  type: CoreCrisisType;
  num: number;
}

/** A box holds chips of so many cores. */
export const gainsPerBox = 3;

const nothing: readonly CoreBoxGain[] = Array.from({ length: gainsPerBox }, () => ({
  type: CoreCrisisType.Mount,
  num: 0,
}));

class CoreBoxResult {
  /** Always as many as a box holds. A new list with every box. */
  @smartdata gains = nothing;
}

/** What came out of the last box, and which box it was. */
export class CoreCrisisBoxData extends DataBase {
  readonly result = CreateSMD(CoreBoxResult);
  /** Set by whoever asks for a box: the answer doesn't tell. */
  BoxQuality = CoreCrisisBoxType.High;

  static itemId2CoreCrisisType(itemId: number): CoreCrisisType | undefined {
    return CoreCrisisChipToType[itemId];
  }

  get OpenBoxRet(): readonly CoreBoxGain[] {
    return this.result.gains;
  }

  /** Shows the box as it opens. */
  SetBoxRet({ itemList }: Pick<PB_SCGetItemNotice, 'itemList'>): void {
    if (itemList.length < gainsPerBox) {
      console.error(
        `限制核心宝箱获取的物品类型小于3个，显示会出现错误！请联系服务器修复,下面的table是物品信息。BoxType=${this.BoxQuality}`,
        itemList,
      );
    }
    this.result.gains = this.OpenBoxRet.map((before, index) => {
      const item = itemList[index];
      if (item === undefined) return before;
      const type = CoreCrisisBoxData.itemId2CoreCrisisType(item.itemId) ?? CoreCrisisType.Mount;
      return { type, num: Number(item.num) };
    });
    ViewManager.Inst().OpenView('CoreCrisisBoxView');
  }

  override onSwitch(): void {
    ResetSMD(this.result);
    this.BoxQuality = CoreCrisisBoxType.High;
  }
}
