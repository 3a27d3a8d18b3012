/*
 * Connects the inscriptions with the server and the red dots. Messages are handed to
 * InscriptionData, and its flush_info has the red dots counted again; changes of cores, bag items
 * and free draws are led into the same counter. Prizes of the wheel are stored first and shown at
 * once only if the wheel's window is closed. Requests leave through SendCSRuneReq, but tower
 * fights go by way of BattleCtrl and those of the fund by way of ActivityCtrl.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { BoxDrawData } from '#game/activity/draws/BoxDrawData';
import { BagData } from '#game/bag/BagData';
import { BagNoticeFun } from '#game/bag/BagNoticeFun';
import { GET_TYPE } from '#game/bag/GET_TYPE';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { CoreCrisisData } from '#game/cores/CoreCrisisData';
import { RoleData } from '#game/role/RoleData';
import type { Trail_CJ_TYPE } from '#game/tower/Trail_CJ_TYPE';
import {
  PB_CSRuneReq,
  type PB_SCGetItemNotice,
  PB_SCRaRuneTowerFundInfo,
  PB_SCRuneInfo,
  PB_SCRuneRet,
} from '#proto';
import { ViewManager } from '#ui/ViewManager';
import { InscriptionData } from './InscriptionData';
import { RUNE_REQ_TYPE } from './RUNE_REQ_TYPE';
import { GetAdRed, GetCenterRed, GetRedNum, GetTowerRedPoint } from './redDots';
import { inscriptionFund } from './tower/inscriptionFund';

/** The inscriptions, their tower and its wheel. */
export class InscriptionCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      receive(PB_SCRuneInfo, this.onSCRuneInfo),
      receive(PB_SCRuneRet, this.onSCRuneRet),
      receive(PB_SCRaRuneTowerFundInfo, this.onSCRaRuneTowerFundInfo),
    ];
  }

  protected override initCtrl(): void {
    const { handleCollector } = this;
    const data = InscriptionData.Inst();
    // InscriptionData keeps this one object and resets it in place in onSwitch, so what is
    // registered on it here stays valid after a switch.
    const { flush_info } = data;
    const { AdFlush } = RoleData.Inst();
    const { Inscription, InscriptionTower } = Mod;
    const flush = () => data.flush();
    handleCollector.Add(RemindRegister.Create(Inscription.Center, flush_info, GetCenterRed));
    handleCollector.Add(RemindRegister.Create(Inscription.Main, flush_info, GetRedNum));
    handleCollector.Add(RemindRegister.Create(Inscription.Turntable, AdFlush, GetAdRed));
    handleCollector.Add(RemindRegister.Create(InscriptionTower.Main, flush_info, GetTowerRedPoint));
    // A second count for the same entry as the line above: the fund's rewards light the tower's
    // dot as well.
    handleCollector.Add(
      RemindRegister.Create(InscriptionTower.Main, flush_info, () => inscriptionFund.AllRed()),
    );
    handleCollector.Add(SMDHandle.Create(CoreCrisisData.Inst().flush_info, flush, 'need_flush'));
    handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, flush, 'OtherChange'));
    // The free draw counts for the tower and for the whole feature too.
    handleCollector.Add(SMDHandle.Create(AdFlush, flush));
    BagNoticeFun.set(GET_TYPE.PUT_REASON_INSCRIPTION_TURNTABLE, (notice) => this.onPrizes(notice));
    BagNoticeFun.set(GET_TYPE.PUT_REASON_INSCRIPTION_BOX, (notice) => BoxDrawData.Inst().SetBoxRet(notice));
  }

  private onSCRuneInfo(message: PB_SCRuneInfo): void {
    InscriptionData.Inst().SetInscriptionInfo(message);
  }

  private onSCRuneRet(message: PB_SCRuneRet): void {
    InscriptionData.Inst().SetInscriptionRetInfo(message);
  }

  /**
   * Storing the message is the signal here: chengjiu_info is a smartdata field. Unlike the other
   * two messages, this one doesn't raise flushneed.
   */
  private onSCRaRuneTowerFundInfo(message: PB_SCRaRuneTowerFundInfo): void {
    InscriptionData.Inst().SetInscriptionChengJiuInfo(message);
  }

  /** The wheel shows its prizes when it has stopped; where none turns they are shown at once. */
  private onPrizes({ itemList, getType }: Pick<PB_SCGetItemNotice, 'itemList' | 'getType'>): void {
    const data = InscriptionData.Inst();
    // This check must come before PutTurntableRewards, which sets turntable_drawing itself when no
    // draw runs. Asked afterwards, the flag would be true in both cases and the window would stay
    // open.
    if (!data.turntable_drawing) ViewManager.Inst().CloseView('InscriptionTurntableAdView');
    data.PutTurntableRewards(itemList, getType);
    if (!ViewManager.Inst().IsOpen('InscriptionTurntableView')) data.TurntableRewardsShow();
  }

  /**
   * Parameters left out go as 0 or as empty lists: SendCSRuneReq(UPRUNE, 4) sends p1 = 4 and p2 =
   * 0.
   */
  SendCSRuneReq(
    operType: RUNE_REQ_TYPE,
    p1 = 0,
    p2 = 0,
    p1List: readonly number[] = [],
    p2List: readonly number[] = [],
  ): void {
    // A fight is started by BattleCtrl with the operation and both numbers; the lists are not
    // passed on.
    if (operType === RUNE_REQ_TYPE.FIGHT) {
      BattleCtrl.Inst().reqFight(ENUM_BATTLE.HERO_BATTLE_TYPE_INSCRIPTION_TOWER, operType, p1, p2);
      return;
    }
    this.SendToServer(Object.assign(this.GetProtocol(PB_CSRuneReq), { operType, p1, p2, p1List, p2List }));
  }

  /**
   * The fund is run as an activity, so its requests don't use PB_CSRuneReq.
   */
  SendChengJiuReq(type: Trail_CJ_TYPE, seq = 0): void {
    ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.InscripeChengJiu, type, seq);
  }
}
