import { Cfg } from '#config/tables/index';
import type { GuildHelpRow } from '#config/tables/social';
import { DataBase } from '#framework/DataBase';
import { hooks } from '#framework/hooks';
import { CreateSMD, ResetSMD, smartdata } from '#framework/smartdata/smartdata';
import { type PB_SCGuildInfo, PB_SCGuildReportList, type PB_SCGuildReportNode } from '#proto';

/** The kind of guild event that asks the others for help. */
const helpEvent = 5;

export class GuildResultData {
  @smartdata Info: PB_SCGuildInfo | undefined;
  @smartdata ReportList = PB_SCGuildReportList.create();
}

export class GuildData extends DataBase {
  readonly ResultData = CreateSMD(GuildResultData);

  IsInGuild(): boolean {
    return (this.ResultData.Info?.guildId ?? 0) > 0;
  }

  /** The player's own open request for help with a kind of work at a level. */
  GetGuildRepotInfoByTypeLevel(helpType: number, level: number): PB_SCGuildReportNode | undefined {
    return this.ResultData.ReportList.reportList.find(
      ({ type, roleInfo, param_1, param_2 }) =>
        type === helpEvent &&
        roleInfo?.roleId === hooks.roleId() &&
        param_1 === helpType &&
        param_2 === level,
    );
  }

  /** How much help a request can receive. */
  GetHelpInfoByTypeLevel(helpType: number, level: number): GuildHelpRow | undefined {
    return Cfg.CfgGuildData?.help.find((row) => row.help_type === helpType && row.level === level);
  }

  override onSwitch(): void {
    ResetSMD(this.ResultData);
  }
}
