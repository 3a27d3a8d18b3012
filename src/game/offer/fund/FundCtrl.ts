/*
 * Joins a fund to the hub and keeps its record up to date, while subclasses supply the data and
 * the module key. `recvInfo` puts each server message into `ResultData`, the same record the hub
 * is given in `initCtrl`.
 */
import { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { SMDTriggerNotify } from '#framework/smartdata/smartdata';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { joinHub } from '#game/activity/hub/joinHub';
import { FUND_OP_TYPE } from './FUND_OP_TYPE';
import type { FundFlags } from './Fund';
import type { FundData } from './FundData';

/** The base of the funds' controllers. */
export abstract class FundCtrl extends BaseCtrl {
  protected abstract get data(): FundData;
  protected abstract readonly modKey: number;

  protected override initCtrl(): void {
    const { data } = this;
    joinHub(this.handleCollector, this.modKey, {
      type: data.activity,
      record: data.ResultData,
      // Passed as functions, so the answers are worked out from the current flags whenever they
      // are asked for.
      isOpen: () => data.GetIsActiveOver(),
      red: () => data.GetRed(),
      ask: () => ActivityCtrl.Inst().SendAngelReq(data.activity, FUND_OP_TYPE.INFO),
    });
  }

  /** What opens rows has changed in these fields: the red dot and an open page count again. */
  protected follow<T extends object>(record: T, ...fields: (keyof T & string)[]): void {
    const { ResultData } = this.data;
    // Nothing in `ResultData` changes here; the notification alone makes its watchers count again,
    // because progress is read from elsewhere.
    this.handleCollector.Add(SMDHandle.Create(record, () => SMDTriggerNotify(ResultData), ...fields));
  }

  protected recvInfo(message: FundFlags): void {
    this.data.ResultData.info = message;
  }
}
