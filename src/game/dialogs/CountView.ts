import { BaseView } from '#ui/BaseView';
import { PublicPopupCtrl } from './PublicPopupCtrl';

/** The base of windows in which the player chooses how many: from 1 up to what there is. */
export abstract class CountView<Param> extends BaseView<Param> {
  protected cur_num = 1;
  /** What the player is told at 1; nothing when empty. */
  protected readonly leastText: string = '';
  /** Shows the count and what depends on it. */
  protected abstract FlushNum(): void;
  /** Why the count may not grow, if it may not. */
  protected abstract refuseMore(): string | undefined;

  OnClickAdd(): void {
    const refusal = this.refuseMore();
    if (refusal !== undefined) PublicPopupCtrl.Inst().Center(refusal);
    else this.SetNum(this.cur_num + 1);
  }

  OnClickReduce(): void {
    if (this.cur_num > 1) this.SetNum(this.cur_num - 1);
    else if (this.leastText !== '') PublicPopupCtrl.Inst().Center(this.leastText);
  }

  protected SetNum(count: number): void {
    this.cur_num = count;
    this.FlushNum();
  }
}
