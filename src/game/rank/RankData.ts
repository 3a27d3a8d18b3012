import Long from 'long';
import { DataHelper } from '#config/helpers/DataHelper';
import { Language } from '#config/Language';
import { DataBase } from '#framework/DataBase';
import { RANK_TYPE } from '#framework/enums/RANK_TYPE';
import { CreateSMD, smartdata } from '#framework/smartdata/smartdata';
import { RoleData } from '#game/role/RoleData';
import { roleSources } from '#game/role/roleSources';
import { PB_RoleInfo, type PB_SCRankList, PB_SCRankNode } from '#proto';

const pageLength = 10;
const rolesPerZone = 5000;

export class RankResultData {
  /** Grows with every page that arrives. */
  @smartdata is_change = 0;
}

/** A row as ranking windows show it. */
export interface RankRow {
  info: PB_SCRankNode;
  /** The place, from 1; 0 for a player who has none. */
  rank: number;
  /** The text around the ranked value, with a place "{0}" for it. */
  value_show: string;
  name: string;
  server_id: number;
}

export interface OwnRankRow extends RankRow {
  roleKey: Long;
}

/** The rankings as far as their pages have arrived. A window clears its ranking when it closes. */
export class RankData extends DataBase {
  readonly result_info = CreateSMD(RankResultData);
  /** The ranking that the open window shows. */
  CurRankType: RANK_TYPE | undefined;
  private readonly rank_info = new Map<RANK_TYPE, PB_SCRankList>();

  /** A page must follow on what is known: one that was asked for before the ranking was cleared says nothing. */
  setRanInfo(answer: PB_SCRankList): void {
    if (answer.listBegin > this.count(answer.type)) return;
    if (answer.listBegin > 0) {
      const { ranklist } = this.rank_info.get(answer.type)!;
      for (const [index, row] of answer.ranklist.entries()) ranklist[answer.listBegin + index] = row;
      answer.ranklist = ranklist;
    }
    this.rank_info.set(answer.type, answer);
    this.change();
  }

  getRankInfo(type: RANK_TYPE): PB_SCRankList | undefined {
    return this.rank_info.get(type);
  }

  /** Whether the last page has arrived: it came back short. */
  IsMax(type: RANK_TYPE): boolean {
    return this.count(type) % pageLength !== 0;
  }

  /** Where the next page begins; a complete list begins anew. */
  GetReqParam(type: RANK_TYPE): number {
    return this.IsMax(type) ? 0 : this.count(type);
  }

  private count(type: RANK_TYPE): number {
    return this.rank_info.get(type)?.ranklist.length ?? 0;
  }

  clearRankData(type: RANK_TYPE): void {
    this.rank_info.delete(type);
  }

  /** All rows so far, and the player's own; nothing before the first page. */
  GetRankList(type: RANK_TYPE): { list: RankRow[]; own?: OwnRankRow } {
    const answer = this.rank_info.get(type);
    if (answer === undefined) return { list: [] };
    const value_show = this.GetValueShowDesc(type);
    const row = (info: PB_SCRankNode, rank: number): RankRow => ({
      info,
      rank,
      value_show,
      name: DataHelper.BytesToString(info.roleinfo?.name),
      server_id: DataHelper.Uid2ServerId(info.roleinfo?.roleId),
    });
    const ids = answer.ranklist.map(({ roleinfo }) => roleinfo?.roleId);
    // Who slid down between two pages stands on both: the row that was there first stays.
    const isFirst = (_: RankRow, at: number): boolean => !ids[at] || ids.indexOf(ids[at]) === at;
    return {
      list: answer.ranklist.map((info, index) => row(info, index + 1)).filter(isFirst),
      own: { ...row(ownNode(answer), answer.myRank), roleKey: answer.roleKey },
    };
  }

  GetValueShowDesc(type: RANK_TYPE): string {
    if (type === RANK_TYPE.TRIAL) return Language.Trial.TrialTower.RankLayerShow;
    return type === RANK_TYPE.Arena ? Language.Arena.RankScoreShow : '{0}';
  }

  GetMyRank(type: RANK_TYPE): number {
    return this.rank_info.get(type)?.myRank ?? 0;
  }

  GetTitle(type: RANK_TYPE): string {
    return type === RANK_TYPE.Arena ? Language.Arena.rank_title : Language.Common.rank;
  }

  /** The group of servers that the player's role competes in. */
  GetWarZone(): number {
    return Math.floor(RoleData.Inst().GetRoleId() / rolesPerZone);
  }

  override onSwitch(): void {
    this.rank_info.clear();
    this.CurRankType = undefined;
    this.change();
  }

  private change(): void {
    this.result_info.is_change++;
  }
}

function ownNode({ type, myRankValue }: PB_SCRankList): PB_SCRankNode {
  const role = RoleData.Inst();
  return PB_SCRankNode.create({
    roleinfo: PB_RoleInfo.create({
      roleId: role.GetRoleId(),
      name: DataHelper.StringToByte(role.GetRoleName()),
      level: role.GetRoleLevel(),
      headPicId: role.GetRoleHeadPic(),
      headChar: DataHelper.StringToByte(role.GetRoleHeadChar()),
      cap: Long.fromNumber(role.GetCapability()),
    }),
    // The tower's feature knows the layer before the ranking does.
    value: type === RANK_TYPE.TRIAL ? Long.fromNumber(roleSources.trialLayer()) : myRankValue,
  });
}
