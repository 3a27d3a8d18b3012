import { Cfg } from '#config/tables/index';
import { DataBase } from '#framework/DataBase';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';

export class ManualResultData {
  @smartdata info: { level: number } | undefined;
}

/** The level of the player's knights' manual, which titles show. The server tells of none yet. */
export class ManualData extends DataBase {
  readonly result_data = CreateSMD(ManualResultData);

  GetLevel(): number {
    return Math.min(this.result_data.info?.level ?? 0, Cfg.CfgKnightsData?.knights_reward.length ?? 0);
  }

  override onSwitch(): void {
    this.result_data.info = undefined;
  }
}
