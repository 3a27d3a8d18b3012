/*
 * Holds what the server told of the red packets and offers it as two RedPackets over one record,
 * one for levels and one for login days. Each kind brings its own rows, claimed flags and present
 * value, so the code that uses them needs no case for either.
 */
import Long from 'long';
import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import type { PB_SCRaHongBaoInfo } from '#proto';
import { REQ_TYPE } from './REQ_TYPE';
import { RedPackets } from './RedPackets';

export class ActInfoData {
  @smartdata loginDay = 0;
  /** Bit n stands for the packet with the `seq` n. */
  @smartdata LevelFetchFlag = Long.UZERO;
  @smartdata loginFetchFlag = Long.UZERO;
}

/** Red packets for the role's level and for the days of its logins. */
export class HongBaoData extends DataBase {
  /**
   * Must stand before Level and Day: fields are set in order, and both are handed this record when
   * they are made.
   */
  readonly ActInfo = CreateSMD(ActInfoData);

  readonly Level = new RedPackets(this.ActInfo, {
    operation: REQ_TYPE.LEVEL,
    // Renames the column to `need`, so a row with level 30 becomes one with need 30 and both kinds
    // look alike.
    rows: () => (Cfg.CfgHongBao?.level_welfare ?? []).map(({ level, ...row }) => ({ ...row, need: level })),
    // A function, because SetActInfo replaces the flag with every message and a value taken once
    // would go stale.
    fetchFlag: () => this.ActInfo.LevelFetchFlag,
    // The level isn't part of ActInfo, so a change of it doesn't wake this record's subscribers;
    // who shows it must follow the role too.
    value: () => RoleData.Inst().GetRoleLevel(),
    valueText: Language.HongBao.CurrLevel,
    needText: Language.HongBao.NeedLevel,
  });

  readonly Day = new RedPackets(this.ActInfo, {
    operation: REQ_TYPE.DAY,
    rows: () => (Cfg.CfgHongBao?.day_welfare ?? []).map(({ day, ...row }) => ({ ...row, need: day })),
    fetchFlag: () => this.ActInfo.loginFetchFlag,
    value: () => this.ActInfo.loginDay,
    valueText: Language.HongBao.CurrDay,
    needText: Language.HongBao.NeedDay,
  });

  SetActInfo({ loginDay, levelFetchFlag, loginFetchFlag }: PB_SCRaHongBaoInfo): void {
    this.ActInfo.loginDay = loginDay;
    this.ActInfo.LevelFetchFlag = levelFetchFlag;
    this.ActInfo.loginFetchFlag = loginFetchFlag;
  }

  override onSwitch(): void {
    // The record is reset in place, as Level, Day and the subscribers hold on to this very object.
    ResetSMD(this.ActInfo);
  }
}
