import { DataManager } from './DataManager';
import { Singleton } from './Singleton';

/** The base of every feature's data object. */
export abstract class DataBase extends Singleton {
  constructor() {
    super();
    DataManager.Inst().RegisterData(this);
  }

  /** Forgets what belongs to one role or one server; see `ResetSMD` for smart records. */
  onSwitch(): void {}
}
