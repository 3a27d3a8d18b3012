import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { RemindRegister } from '#framework/handles/RemindRegister';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { Mod } from '#framework/mod/Mod';
import { BagData } from '#game/bag/BagData';
import { FishData } from '#game/digging/FishData';
import { RoleData } from '#game/role/RoleData';
import { FunOpen } from '#game/unlocks/FunOpen';
import {
  PB_CSTerritoryReq,
  PB_SCRaTerritoryGift,
  PB_SCTerritoryBotInfo,
  PB_SCTerritoryInfo,
  PB_SCTerritoryNeighbourInfo,
  PB_SCTerritoryRedInfo,
  PB_SCTerritoryReportInfo,
} from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { type RefreshPayment, TERRITORY_REQ, TerritoryReason } from './TERRITORY_REQ';
import { TerritoryData } from './TerritoryData';

/** The territories, on which bots gather items and fight for them. */
const questions: ReadonlySet<TERRITORY_REQ> = new Set([
  TERRITORY_REQ.INFO,
  TERRITORY_REQ.NEIGHBOUR,
  TERRITORY_REQ.BOT_STATUS,
  TERRITORY_REQ.Log,
]);

export class TerritoryCtrl extends BaseCtrl {
  protected override MsgCfg() {
    const data = TerritoryData.Inst();
    return [
      receive(PB_SCTerritoryInfo, this.recvTerritoryInfo),
      receive(PB_SCTerritoryNeighbourInfo, (message) => data.SetTerritoryNeighbourInfo(message)),
      receive(PB_SCTerritoryBotInfo, (message) => data.SetTerritoryBotInfo(message)),
      receive(PB_SCTerritoryReportInfo, (message) => data.SetTerritoryReportInfo(message)),
      receive(PB_SCTerritoryRedInfo, ({ rewardFlag }) => data.SetRewardFlag(rewardFlag)),
      receive(PB_SCRaTerritoryGift, (message) => data.SetGiftInfo(message)),
    ];
  }

  protected override initCtrl(): void {
    const data = TerritoryData.Inst();
    const { Main } = Mod.Territory;
    const countRed = () => data.CountRed();
    FunOpen.Inst().RgCheckFunc(Main, (_, isOpen) => {
      if (isOpen && data.my_territory === undefined) this.askFirst();
    });
    this.handleCollector.Add(RemindRegister.Create(Main, data.FlushData, () => data.GetTerrtoryRedPoint()));
    this.handleCollector.Add(SMDHandle.Create(BagData.Inst().BagItemData, countRed, 'OtherChange'));
    this.handleCollector.Add(SMDHandle.Create(FishData.Inst().ResultData, countRed));
  }

  private get isOpen(): boolean {
    return FunOpen.Inst().GetFunIsOpen(Mod.Territory.Main).is_open;
  }

  /** Every role asks for its territory once, as soon as it has one. */
  private askFirst(): void {
    const data = TerritoryData.Inst();
    const isTold = () => data.my_territory !== undefined;
    askOnce('my territory', data.FlushData, isTold, () => this.SendMyTerritory());
  }

  private recvTerritoryInfo(message: PB_SCTerritoryInfo): void {
    const data = TerritoryData.Inst();
    if (this.isOpen) this.SendTerritoryReq(TERRITORY_REQ.Log);
    if (message.reason === TerritoryReason.Show) {
      data.SetTerritoryInfo(message);
      this.SendTerritoryReq(TERRITORY_REQ.BOT_STATUS);
    } else if (message.reason === TerritoryReason.Changed) {
      const { botNum, botRunNum } = message;
      // The last bot may have come home: a count of 0 is one when the message tells of bots at all.
      const tellsBots = botRunNum > 0 || botNum > 0;
      if (!data.show_mine && tellsBots && data.my_territory !== undefined) {
        data.my_territory.botRunNum = botRunNum;
      }
      this.SendTerritoryInfo2();
    }
  }

  // ---- requests

  SendTerritoryReq(type: TERRITORY_REQ, param: number[] = []): void {
    const request = Object.assign(this.GetProtocol(PB_CSTerritoryReq), { type, param });
    if (questions.has(type)) this.AskServer(request);
    else this.SendToServer(request);
  }

  SendTerritoryInfo(roleId: number): void {
    this.SendTerritoryReq(TERRITORY_REQ.INFO, [roleId]);
  }

  SendMyTerritory(): void {
    this.SendTerritoryInfo(RoleData.Inst().GetRoleId());
  }

  /** Asks again for the territory on screen. */
  SendTerritoryInfo2(): void {
    const { show_mine, other_territory } = TerritoryData.Inst();
    if (show_mine) this.SendMyTerritory();
    else if (other_territory?.roleInfo) this.SendTerritoryInfo(other_territory.roleInfo.roleId);
  }

  SendTerritoryNeighbour(): void {
    this.SendTerritoryReq(TERRITORY_REQ.NEIGHBOUR);
  }

  /** Puts so many of the player's bots on a slot; 0 recalls them. */
  SendFetchItem(ownerId: number, index: number, count: number): void {
    this.SendTerritoryReq(TERRITORY_REQ.FETCH_ITEM, [ownerId, index, count]);
  }

  SendFetchReward(): void {
    TerritoryData.Inst().reward_flag = 0;
    this.SendTerritoryReq(TERRITORY_REQ.FETCH_REWARD);
  }

  SendRefreshContainerInfo(payment: RefreshPayment): void {
    this.SendTerritoryReq(TERRITORY_REQ.REFRESH_CONTAINER, [payment]);
  }
}
