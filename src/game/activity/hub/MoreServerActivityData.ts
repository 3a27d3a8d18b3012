import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { Mod } from '#framework/mod/Mod';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { ACTIVITY_ENTER_TYPE } from '../ACTIVITY_ENTER_TYPE';
import type { ActivityEntry } from '../ActivityRandData';
import type { ActIconTitle } from '../MainActIconTitle';
import { hubTabs } from './hubTabs';

const { CaveLoot, WeekendRecharge, CommodityGuild, AffordPresent, JiFenChouJiang, ShenQiDuoBao } =
  Mod.MoreServer;
const { WarOrder, ForeverCard } = Mod.ServerActivity;

/** The offers whose red dots also show on the hub's entry. */
const countedKeys = new Set<number>([
  CaveLoot,
  WeekendRecharge,
  CommodityGuild,
  AffordPresent,
  JiFenChouJiang,
  ShenQiDuoBao,
  WarOrder,
  ForeverCard,
]);

export class MoreServerAvtivityResultData {
  /** Grows when the red dot of the hub's entry has to be counted again. */
  @smartdata flush = 0;
}

export class MoreServerActivityData extends DataBase {
  readonly ResultData = CreateSMD(MoreServerAvtivityResultData);

  GetOpenActivityList(): ActivityEntry[] {
    return hubTabs(ACTIVITY_ENTER_TYPE.MORE);
  }

  GetMoreServerIsOPen(): boolean {
    return this.GetOpenActivityList().length > 0;
  }

  FlushRedPoint(): void {
    this.ResultData.flush++;
  }

  GetAllRed(): number {
    const counted = this.GetOpenActivityList().filter(({ mod_key }) => countedKeys.has(Number(mod_key)));
    return Number(counted.some(({ mod_key }) => RemindCtrl.Inst().GetRemindNum(Number(mod_key)) > 0));
  }

  /** The look of the hub's entry: that of a single offer, else one by the day of the week. */
  GetEntryLook(): ActIconTitle | undefined {
    const [only, ...others] = this.GetOpenActivityList();
    if (only !== undefined && others.length === 0)
      return { title: only.text, icon: only.sprite, type: ACTIVITY_ENTER_TYPE.MORE };
    const looks = Cfg.CfgActivityData?.sprite_change ?? [];
    const today = String(TimeCtrl.Inst().GetWeek());
    const look = looks.find(({ time }) => time.split('|').includes(today)) ?? looks[1];
    return look && { title: look.text, icon: look.sprite, over_effect: look.over_special_effect_id };
  }
}
