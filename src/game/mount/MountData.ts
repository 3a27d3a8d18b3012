import { DataBase } from '#framework/DataBase';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { firstMountSkin, GetCfgMountApp } from '#game/battle/bodies/looks';
import { tellAttrs } from '#game/dialogs/tellAttrs';
import type {
  PB_HarnessData,
  PB_SCMountHarnessInfo,
  PB_SCMountHarnessListInfo,
  PB_SCMountHarnessOneInfo,
  PB_SCMountInfo,
  PB_SCMountOpRet,
} from '#proto';
import { MOUNR_RET_TYPE } from './MOUNR_RET_TYPE';
import { skinAttrs } from './mountSkins';

/** The appearance id of a role without a mount. */
export const noMount = -1;

export class MountFlushInfo {
  /** Grows with every change that the mount windows and their red dots look at. */
  @smartdata needflush = 0;
  /** Grows when the player has put on a piece of harness. */
  @smartdata equiped = 0;
  /** Grows with every message about the harness slots and the harness shop. */
  @smartdata buyflush = 0;
  /** The lines that the next re-roll is to keep, as bits. */
  @smartdata wash_mark = 0;
}

export interface MountRecord {
  /** 0 until it is raised for the first time. */
  level: number;
  /** 0 while the mount is locked. */
  grade: number;
  /** When its finds were last collected, in server seconds. */
  lastExploreTime: number;
}

type HarnessInfo = Pick<
  PB_SCMountHarnessInfo,
  'wearIdx' | 'freeTime' | 'refresh_1Num' | 'refresh_2Num' | 'buyFlag' | 'buySeqList'
>;

/** The player's mounts, their skins and their harness, as the server last told them. */
export class MountData extends DataBase {
  readonly flush_info = CreateSMD(MountFlushInfo);
  /** By mount. */
  mount_info: MountRecord[] = [];
  /** Levels by skin, 0 for those that the player lacks. */
  pifu_list: number[] = [];
  appearance_id = noMount;
  /** The pieces by their place in the harness bag. */
  harness_list = new Map<number, PB_HarnessData>();
  /** The worn pieces and the shop; nothing before the first message. */
  harness_info: HarnessInfo | undefined;

  /** Windows and red dots look at everything again. */
  flush(): void {
    this.flush_info.needflush++;
  }

  GetMountNetInfo(mountId: number): MountRecord | undefined {
    return this.mount_info[mountId];
  }

  GetMountIsRideOn(mountId: number): boolean {
    return this.appearance_id === mountId;
  }

  /** The resource of a mount or skin; 0 when there is none. */
  GetCfgMountApp(appearanceId: number): number {
    return GetCfgMountApp(appearanceId);
  }

  // ---- mounts and skins

  SetSCMountInfo({
    mountList,
    appearanceId,
    pifuList,
  }: Pick<PB_SCMountInfo, 'mountList' | 'appearanceId' | 'pifuList'>): void {
    for (const [id, { level, grade, lastExploreTime }] of mountList.entries()) {
      this.mount_info[id] = { level, grade, lastExploreTime: Number(lastExploreTime) };
    }
    this.appearance_id = appearanceId;
    this.pifu_list = [...pifuList];
    this.flush();
  }

  SetSCMountOpRet({ retType, param1, param2 }: Pick<PB_SCMountOpRet, 'retType' | 'param1' | 'param2'>): void {
    const mount = this.mount_info[param1];
    if (retType === MOUNR_RET_TYPE.SET_APP) this.showAppearance(param1);
    else if (retType === MOUNR_RET_TYPE.USE_PIFU) this.showAppearance(firstMountSkin + param1);
    else if (retType === MOUNR_RET_TYPE.PIFU_UP) this.pifu_list[param1] = param2;
    else if (mount === undefined) return;
    else if (retType === MOUNR_RET_TYPE.LEVEL_UP) mount.level = param2;
    else if (retType === MOUNR_RET_TYPE.GRADE_UP) mount.grade = param2;
    else if (retType === MOUNR_RET_TYPE.EXPLORE) mount.lastExploreTime = param2;
    this.flush();
  }

  /** A skin gives its attributes only while it is on show: the player is told what comes or goes. */
  private showAppearance(id: number): void {
    const former = this.appearance_id;
    this.appearance_id = id;
    const isOn = id >= firstMountSkin;
    const skin = (isOn ? id : former) - firstMountSkin;
    if (id !== former && skin >= 0) tellAttrs(skinAttrs(skin, this.pifu_list[skin] ?? 0), isOn);
  }

  // ---- harness

  SetSCMountHarnessList({ harnessList }: Pick<PB_SCMountHarnessListInfo, 'harnessList'>): void {
    this.harness_list = new Map(harnessList.map((piece) => [piece.index, piece]));
    this.flush();
  }

  SetSCMountHarnessOneInfo({ harnessData }: Pick<PB_SCMountHarnessOneInfo, 'harnessData'>): void {
    if (harnessData) this.harness_list.set(harnessData.index, harnessData);
    this.flush();
  }

  SetSCMountHarnessInfo(info: HarnessInfo): void {
    this.harness_info = info;
    this.flush_info.buyflush++;
    this.flush();
  }

  /** The worn piece of a slot, 0 for none. */
  wornHarness(slot: number): number {
    return this.harness_info?.wearIdx[slot] ?? 0;
  }

  override onSwitch(): void {
    this.mount_info = [];
    this.pifu_list = [];
    this.appearance_id = noMount;
    this.harness_list = new Map();
    this.harness_info = undefined;
    ResetSMD(this.flush_info);
    this.flush();
  }
}
