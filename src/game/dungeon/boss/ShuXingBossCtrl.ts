/*
 * Passes boss news from the server into `ShuXingBossData` and sends fight requests the other way.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { BattleCtrl } from '#game/battle/BattleCtrl';
import { ENUM_BATTLE } from '#game/battle/ENUM_BATTLE';
import { PB_SCShuXingBossInfo } from '#proto';
import { ShuXingBossData } from './ShuXingBossData';

/** The only operation that the server knows. */
export const fightBoss = 0;

export class ShuXingBossCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCShuXingBossInfo, this.OnShuXingBossInfo)];
  }

  private OnShuXingBossInfo(message: PB_SCShuXingBossInfo): void {
    ShuXingBossData.Inst().SetShuXingBossInfo(message);
  }

  /** Fights the next level of a boss type. */
  SendBattle(type: number): void {
    // The caller names only the type; the level follows from the progress. With level 3 cleared, 4
    // is sent; without a row, nothing is.
    const row = ShuXingBossData.Inst().GetBossCfgByBossType(type);
    if (row !== undefined) BattleCtrl.Inst().reqFight(ENUM_BATTLE.SHU_XING_BOSS, fightBoss, type, row.level);
  }
}
