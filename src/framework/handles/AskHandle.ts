import { CommonEvent } from '../CommonEvent';
import { EventCtrl } from '../EventCtrl';
import { ObjectPool } from '../ObjectPool';
import { HandleBase } from './HandleBase';

/** Asks the server at once, and again after each login: a line that dies without a word takes the question with it. */
export class AskHandle extends HandleBase<[ask: () => void]> {
  static Create(ask: () => void): AskHandle {
    return ObjectPool.Get(AskHandle).init(ask);
  }

  register(): void {
    const [ask] = this.values;
    EventCtrl.Inst().on(CommonEvent.IN_PLAY, ask, this);
    ask();
  }

  unregister(): void {
    EventCtrl.Inst().off(CommonEvent.IN_PLAY, this.values[0], this);
  }
}
