import { guard } from '#platform/events';
import type { DataBase } from './DataBase';
import { Singleton } from './Singleton';
import { CleanSMDCache } from './smartdata/smartdata';

/** Knows every data object, to reset or tear down the state of all features at once. */
export class DataManager extends Singleton {
  private readonly datas = new Set<DataBase>();

  RegisterData(data: DataBase): void {
    this.datas.add(data);
  }

  /** After a logout or a switch to another server. The objects stay, and so do their subscribers. */
  onSwitch(): void {
    for (const data of this.datas) guard(data, data.onSwitch, data);
  }

  override onDestroy(): void {
    for (const data of this.datas) Singleton.Destroy.call(data.constructor as new () => DataBase);
    this.datas.clear();
    CleanSMDCache();
    super.onDestroy();
  }
}
