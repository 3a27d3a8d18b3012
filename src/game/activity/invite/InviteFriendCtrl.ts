/*
 * Connects the assist rewards to the server and handles shared invitations. States go into
 * InviteFriendData, and claims go out through ActivityCtrl. A share carries the sender's identity
 * as one text through the channel. After login the host is asked for such a text, and onShare
 * reports sender and newcomer together to the address in the login parameters.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { BaseCtrl, receive } from '#framework/ctrl/BaseCtrl';
import { EventCtrl } from '#framework/EventCtrl';
import { Mod } from '#framework/mod/Mod';
import { HTTP } from '#framework/net/HTTP';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { LoginData } from '#game/login/LoginData';
import { RoleData } from '#game/role/RoleData';
import { PB_SCRaFriendInfo } from '#proto';
import { askOnce } from '#ui/popups/askOnce';
import { ACTIVITY_TYPE } from '../ACTIVITY_TYPE';
import { ActivityCtrl } from '../ActivityCtrl';
import { joinHub } from '../hub/joinHub';
import { InviteFriend_OP_TYPE } from './InviteFriend_OP_TYPE';
import { InviteFriendData } from './InviteFriendData';

/** Who plays where: what a share carries, so that the one who follows it can be credited to the one who sent it. */
function player(): { userId: string; roleId: number; serverId: number } {
  const login = LoginData.Inst();
  return {
    userId: login.GetLoginRespUserData()?.uid ?? '',
    roleId: RoleData.Inst().GetRoleId(),
    serverId: login.GetCurServerInfo()?.id ?? 0,
  };
}

export class InviteFriendCtrl extends BaseCtrl {
  protected override MsgCfg() {
    return [receive(PB_SCRaFriendInfo, (message) => InviteFriendData.Inst().OnInviteFriendInfo(message))];
  }

  protected override initCtrl(): void {
    const data = InviteFriendData.Inst();
    joinHub(this.handleCollector, Mod.ServerActivity.InviteFriend, {
      type: ACTIVITY_TYPE.InviteFriend,
      record: data.ResultData,
      // Despite its name, this returns true while the activity is open and a tier is unclaimed.
      isOpen: () => data.GetInviteIsClose(),
      red: () => data.GetAllRed(),
    });
    // Waits for the role's data, because the report needs the role id of the player who followed
    // the invitation.
    EventCtrl.Inst().on(CommonEvent.LOGIN_SUCC_ROLEDATA, this.check, this);
  }

  /** Claims a tier. */
  SendInviteGetReward(type: number): void {
    const data = InviteFriendData.Inst();
    // The tier is part of the key, which tells claims for different tiers apart. A claim is done
    // once the tier's flag is set in the server's state.
    askOnce(
      `assist tier ${type}`,
      data.ResultData,
      () => data.GetInviteIsGet(type),
      () => ActivityCtrl.Inst().SendAngelReq(ACTIVITY_TYPE.InviteFriend, InviteFriend_OP_TYPE.FETCH, type),
    );
  }

  /** Lets the player share an invitation to the game through the channel. */
  InviteFriend(): void {
    const { userId, roleId, serverId } = player();
    // The order matters, as onShare takes the text apart by position: type, user, role, server.
    const payload = [ACTIVITY_TYPE.InviteFriend, userId, roleId, serverId].join('-');
    ChannelAgent.Inst().OnMessage(GameToChannel.arouseShare, payload);
  }

  /** Asks the host whether somebody's invitation has brought the player here. */
  private check(): void {
    // Listens before asking, so that an answer given at once is not missed.
    EventCtrl.Inst().on(CommonEvent.PACK_WX_BE_AROUSESHARESUC, this.onShare, this);
    ChannelAgent.Inst().OnMessage(GameToChannel.arouseShareCheck);
  }

  /**
   * The outer parts may not hold "-", so the greedy middle takes the rest: in "9-a-b-7-3" the user
   * is "a-b", the role 7 and the server 3. A text that does not match leaves type undefined, which
   * becomes NaN and ends the method at the check below.
   */
  private onShare(payload = ''): void {
    // The user id of some channels holds "-" itself.
    const [, type, share_userId = '', share_roleId = '', share_serverId = ''] =
      /^([^-]*)-(.*)-([^-]*)-([^-]*)$/.exec(payload) ?? [];
    const address = LoginData.GetUrlParm()?.param_list.wx_shareplay_url;
    if (Number(type) !== ACTIVITY_TYPE.InviteFriend || !address) return;
    const { userId, roleId } = player();
    const values = { userId, share_userId, roleId, share_roleId, share_serverId };
    // Encoded one by one, so that a "&" or "=" inside an id cannot break the query apart.
    const query = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
    HTTP.GetJson(`${address}?${query.join('&')}`);
  }
}
