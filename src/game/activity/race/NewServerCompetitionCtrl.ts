/*
 * Connects the races of a new server to the network: end times and ranking lists that arrive go
 * into NewServerCompetitionData, and requests leave through ActivityCtrl. The end times come
 * first, because their arrival is what makes the controller ask for the list of each race that has
 * begun.
 */
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { Mod } from '#framework/mod/Mod';
import { PB_SCRANewServerRankList, PB_SCRaNewServerGlobalInfo, PB_SCRaNewServerInfo } from '#proto';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { ActivityRandData } from '../ActivityRandData';
import { joinHub } from '../hub/joinHub';
import { NewServerCompetitionData } from './NewServerCompetitionData';
import { RaceReqType, raceRankings } from './raceRankings';

const type = ACTIVITY_TYPE.NewServerCompetition;

export class NewServerCompetitionCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [
      // Which rewards were claimed: they come by mail, and nobody has to claim them here.
      receive(PB_SCRaNewServerInfo, () => {}),
      receive(PB_SCRaNewServerGlobalInfo, this.recvEndTimes),
      receive(PB_SCRANewServerRankList, (message) =>
        NewServerCompetitionData.Inst().SetRANewServerRankList(message),
      ),
    ];
  }

  protected override initCtrl(): void {
    joinHub(this.handleCollector, Mod.MoreServer.NewServerCompetition, {
      type,
      record: NewServerCompetitionData.Inst().ResultData,
      ask: () => ActivityCtrl.Inst().SendAngelReq(type, RaceReqType.END_TIMES),
    });
  }

  /** The lists of the races that have begun are there when the player comes to look. */
  private recvEndTimes(message: PB_SCRaNewServerGlobalInfo): void {
    // The end times are stored before the loop, because IsStarted reads them back from ResultData.
    const data = NewServerCompetitionData.Inst();
    data.ResultData.GlobalInfo = message;
    if (!ActivityRandData.Inst().IsACtOpen(type)) return;
    for (const race of data.GetRaces()) if (data.IsStarted(race)) this.SendRankReq(race.rank_type);
  }

  /**
   * Takes the race's type, not its ranking: race 2 is sent as BiPinDengJi, the key under which the
   * data looks up the list.
   */
  SendRankReq(race: number): void {
    ActivityCtrl.Inst().SendAngelReq(type, RaceReqType.RANK_LIST, raceRankings[race]);
  }
}
