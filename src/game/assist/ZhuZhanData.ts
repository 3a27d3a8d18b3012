import { Language } from '#config/Language';
import { Cfg } from '#config/tables/index';
import type { DundriesZhuzhanRow } from '#config/tables/role';
import { DataBase } from '#framework/DataBase';
import { hooks } from '#framework/hooks';
import { Mod } from '#framework/mod/Mod';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import type {
  PB_SCZhuZhanInfo,
  PB_SCZhuZhanItem,
  PB_SCZhuZhanOneInfo,
  PB_SCZhuZhanTimesInfo,
  PB_SCZhuZhanTimesItem,
} from '#proto';
import { ZhuZhanType } from './ZhuZhanType';

export class ActInfoData {
  /** Grows with every message about invitations. */
  @smartdata flush = 0;
  zhuZhanList: PB_SCZhuZhanItem[] = [];
  tiemsInfo: PB_SCZhuZhanTimesItem[] = [];
}

/** A tab of the window of invitations. */
export interface HelpTab {
  type: ZhuZhanType;
  title: string;
}

const roleOf = ({ roleInfo }: PB_SCZhuZhanItem): number => roleInfo?.roleId ?? 0;

/** Players who ask for help, and how often the player has asked and helped today. */
export class ZhuZhanData extends DataBase {
  readonly ActInfo = CreateSMD(ActInfoData);

  // ---- what the server tells

  SetAllInfo({ zhuZhanList }: PB_SCZhuZhanInfo): void {
    this.ActInfo.zhuZhanList = zhuZhanList.filter((entry) => roleOf(entry) > 0);
    this.change();
  }

  /** An entry without a role stands for an invitation that is gone. */
  SetOneInfo({ zhuZhanItem }: PB_SCZhuZhanOneInfo): void {
    if (zhuZhanItem) this.replace(zhuZhanItem);
    this.change();
  }

  private replace(entry: PB_SCZhuZhanItem): void {
    const { zhuZhanList } = this.ActInfo;
    const at = zhuZhanList.findIndex(
      ({ zhuZhanType, index }) => zhuZhanType === entry.zhuZhanType && index === entry.index,
    );
    if (roleOf(entry) > 0) zhuZhanList.splice(at < 0 ? zhuZhanList.length : at, 1, entry);
    else if (at >= 0) zhuZhanList.splice(at, 1);
  }

  SetTimesInfo({ tiemsInfo }: PB_SCZhuZhanTimesInfo): void {
    this.ActInfo.tiemsInfo = tiemsInfo;
    this.change();
  }

  // ---- invitations

  GetZhuZhanList(type: ZhuZhanType, withoutOwn = false): PB_SCZhuZhanItem[] {
    const own = withoutOwn ? RoleData.Inst().GetRoleId() : undefined;
    return this.ActInfo.zhuZhanList.filter(
      (entry) => entry.zhuZhanType === type && (own === undefined || roleOf(entry) !== own),
    );
  }

  /** Whether such an invitation is still open; a parameter that is 0 or missing matches any. */
  ValidExist(type: ZhuZhanType, roleId: number, param1?: number, param2?: number): boolean {
    return this.GetZhuZhanList(type).some(
      (entry) =>
        roleOf(entry) === roleId &&
        (!param1 || entry.param_1 === param1) &&
        (!param2 || entry.param_2 === param2),
    );
  }

  // ---- how often

  GetInviteTimes(type: ZhuZhanType): number {
    return this.timesOf(type)?.zhuZhanReqNum ?? 0;
  }

  GetHelpOtherTimes(type: ZhuZhanType): number {
    return this.timesOf(type)?.zhuZhanNum ?? 0;
  }

  GetInviteMaxTimes(type: ZhuZhanType): number {
    return limitsOf(type)?.zhuzhan_num1 ?? 0;
  }

  GetHelpOtherMaxTimes(type: ZhuZhanType): number {
    return limitsOf(type)?.zhuzhan_num2 ?? 0;
  }

  private timesOf(type: ZhuZhanType): PB_SCZhuZhanTimesItem | undefined {
    return this.ActInfo.tiemsInfo.find(({ zhuZhanType }) => zhuZhanType === type);
  }

  /** Only what the player has unlocked. */
  GetTabList(): HelpTab[] {
    const [tower = '', boss = ''] = Language.ZhuZhan.Tab;
    const tabs = [
      { type: ZhuZhanType.TYPE_TOWER, title: tower, modKey: Mod.InscriptionTower.Main },
      { type: ZhuZhanType.TYPE_BOSS, title: boss, modKey: Mod.ShuXingBoss.View },
    ];
    return tabs.filter(({ modKey }) => hooks.isFunctionOpen(modKey).isOpen);
  }

  override onSwitch(): void {
    this.ActInfo.zhuZhanList = [];
    this.ActInfo.tiemsInfo = [];
    this.change();
  }

  private change(): void {
    this.ActInfo.flush++;
  }
}

function limitsOf(type: ZhuZhanType): DundriesZhuzhanRow | undefined {
  return Cfg.CfgDundriesData?.zhuzhan.find(({ zhuzhan_type }) => zhuzhan_type === type);
}
