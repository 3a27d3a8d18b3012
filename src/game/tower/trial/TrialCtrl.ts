/*
 * Carries messages between the server and TrialData for both towers. The handlers listed in MsgCfg
 * store what arrives in TrialData, and the windows and red points that listen to its ResultData
 * follow from there. Outgoing requests pass through one of two general senders, which fill in
 * type, p1 and p2; the exceptions are the fights, which go through BattleCtrl, and
 * SendChengJiuReq, which goes through ActivityCtrl. No sender changes the stored data itself, so
 * an effect becomes visible only when the server's message has been stored.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { resultSources } from '#game/battle/result/resultSources';
import { roleSources } from '#game/role/roleSources';
import type { Trail_CJ_TYPE } from '#game/tower/Trail_CJ_TYPE';
import {
  PB_CSGuMoPagodaReq,
  PB_CSShiLianPagodaReq,
  PB_SCGuMoPagodaLayerInfo,
  PB_SCGuMoPagodaListInfo,
  PB_SCRaGuMoTowerFundInfo,
  PB_SCShiLianPagodaInfo,
} from '#proto';
import { GuMoReqType } from '../gumo/GuMoReqType';
import { guMoFund } from '../gumo/guMoFund';
import { GetGuMoRedPoint } from '../gumo/guMoLevels';
import { TrialData } from './TrialData';
import { TrialReqType } from './TrialReqType';

/** Both towers: the trial tower of each season and the tower of GuMo with its fund. */
export class TrialCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCShiLianPagodaInfo, this.OnShiLianPagodaInfo),
      receive(PB_SCGuMoPagodaListInfo, this.OnGuMoPagodaListInfo),
      receive(PB_SCGuMoPagodaLayerInfo, this.OnGuMoPagodaLayerInfo),
      receive(PB_SCRaGuMoTowerFundInfo, this.OnRaGuMoTowerFundInfo),
    ];
  }

  protected override initCtrl(): void {
    const data = TrialData.Inst();
    // Two counts share one module and one set of data: the first covers the daily reward and the
    // boxes of stars, the second the fund.
    for (const count of [GetGuMoRedPoint, () => guMoFund.AllRed()]) {
      this.handleCollector.Add(RemindRegister.Create(Mod.Dungeon.GuMo, data.ResultData, count));
    }
    // Functions are handed over instead of values, so whoever calls them gets the floor and the
    // stars of that moment.
    roleSources.trialLayer = () => data.GetTrialInfoPassLevel();
    // FinishStarFunc is undefined at the start and again after onSwitch; the result then counts as
    // 0 stars.
    resultSources.towerStars = () => data.FinishStarFunc?.() ?? 0;
  }

  private OnShiLianPagodaInfo(message: PB_SCShiLianPagodaInfo): void {
    TrialData.Inst().SetShiLianPagodaInfo(message);
  }

  private OnGuMoPagodaListInfo(message: PB_SCGuMoPagodaListInfo): void {
    TrialData.Inst().SetGuMoPagodaListInfo(message);
  }

  /**
   * The message brings either all layers, marked by -1, or a run that begins at its layer: two
   * entries with layer 3 replace layers 3 and 4. TrialData tells the cases apart, counts the stars
   * anew and raises GuMoLayerFlush, because GuMoLayerInfo itself is not a watched field.
   */
  private OnGuMoPagodaLayerInfo(message: PB_SCGuMoPagodaLayerInfo): void {
    TrialData.Inst().SetGuMoPagodaLayerInfo(message);
  }

  private OnRaGuMoTowerFundInfo(message: PB_SCRaGuMoTowerFundInfo): void {
    TrialData.Inst().SetGuMoTowerFundInfo(message);
  }

  // ---- the trial tower

  SendShiLianPagodaReq(type: TrialReqType, p1 = 0, p2 = 0): void {
    // Parameters that a request does not need go out as 0, so a reset is sent as 4, 0, 0.
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSShiLianPagodaReq), { type, p1, p2 }));
  }

  SendShiLianPagodaReqFight(): void {
    BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_SHI_LIAN_PAGODA, TrialReqType.fight);
  }

  /** Keeps an offered spoil, by its place in the offer; -1 gives all of them up. */
  SendShiLianPagodaReqChoice(index: number): void {
    this.SendShiLianPagodaReq(TrialReqType.choice, index);
  }

  SendShiLianPagodaReqOpen(slot: number): void {
    this.SendShiLianPagodaReq(TrialReqType.open, slot);
  }

  /**
   * The slot counts from 0, as it is an index into useItem.
   */
  SendShiLianPagodaReqUse(slot: number, itemId: number): void {
    this.SendShiLianPagodaReq(TrialReqType.use, slot, itemId);
  }

  SendShiLianPagodaReqReset(): void {
    this.SendShiLianPagodaReq(TrialReqType.reset);
  }

  // ---- the tower of GuMo

  SendGuMoPagodaReq(type: GuMoReqType, p1 = 0, p2 = 0): void {
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSGuMoPagodaReq), { type, p1, p2 }));
  }

  /** The level is counted over all layers. Tells whether the fight was asked for. */
  SendGuMoPagodaReqFight(level: number): boolean {
    // With five levels in a layer, level 2 of layer 3 is 12.
    return BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_GU_MO_PAGODA, GuMoReqType.fight, level);
  }

  SendGuMoPagodaReqFetchBox(layer: number, box: number): void {
    this.SendGuMoPagodaReq(GuMoReqType.fetch_box, layer, box);
  }

  SendGuMoPagodaReqDayReward(level: number): void {
    this.SendGuMoPagodaReq(GuMoReqType.day_reward, level);
  }

  SendChengJiuReq(type: Trail_CJ_TYPE, seq = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.GuMoChengJiu, type, seq);
  }
}
