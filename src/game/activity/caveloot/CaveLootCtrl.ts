/*
 * Links the cave loot activity to the server: incoming messages go into CaveLootData, and draws
 * and claims go out through ActivityCtrl under the activity's type. Both kinds of claim pass
 * through askOnce with a check that tells from the stored data whether the reward has arrived.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { PB_SCRaCaveLootInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import { CaveLootData } from './CaveLootData';
import { CaveLootReqType } from './CaveLootReqType';

export class CaveLootCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaCaveLootInfo, (message) => CaveLootData.Inst().SetInfo(message))];
  }

  protected override initCtrl(): void {
    const data = CaveLootData.Inst();
    // Registers the activity with the hub, handing over its record and a function for the red
    // number, which is worked out at each call.
    joinHub(this.handleCollector, Mod.MoreServer.CaveLoot, {
      type: data.type,
      record: data.ResultData,
      red: () => data.GetAllRed(),
    });
  }

  /** Draws once or ten times. */
  SendChouJiang(times: 1 | 10): void {
    this.send(times === 1 ? CaveLootReqType.DRAW_ONE : CaveLootReqType.DRAW_TEN);
  }

  SendTaskGift(taskType: number): void {
    const received = () => CaveLootData.Inst().CaveLootInfo?.rewardReceive[taskType] ?? 0;
    // A task type can be claimed more than once, so success means a count above the one before the
    // request: from 1 it has to reach 2.
    const before = received();
    this.claim(CaveLootReqType.TASK, taskType, () => received() > before);
  }

  SendRechargeReward(seq: number): void {
    // A tier has a plain fetched flag, so no earlier state needs remembering. The list is read
    // anew at each check.
    const isFetched = () =>
      CaveLootData.Inst()
        .GetRechargeList()
        .some((tier) => tier.seq === seq && tier.isFetched);
    this.claim(CaveLootReqType.RECHARGE, seq, isFetched);
  }

  private claim(operation: CaveLootReqType, param: number, isFetched: () => boolean): void {
    const { ResultData } = CaveLootData.Inst();
    // The key joins operation and number, so a claim for task 2 differs from one for tier 2 or
    // task 3.
    askOnce(`cave loot ${operation} ${param}`, ResultData, isFetched, () => this.send(operation, param));
  }

  private send(operation: CaveLootReqType, param?: number): void {
    ActivityCtrl.Inst().SendAngelReq(CaveLootData.Inst().type, operation, param);
  }
}
