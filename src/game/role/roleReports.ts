import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { msgType, OPEM_PARAM } from '#framework/enums/OPEM_PARAM';
import { Base64 } from '#framework/helpers/Base64';
import { ConstValue } from '#framework/helpers/ConstValue';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { ReportManager, ReportType } from '#game/host/ReportManager';
import { LoginData } from '#game/login/LoginData';
import { RoleData } from './RoleData';

const { BehaveType } = ConstValue;

function accountAndServer(): [account: string, serverId: number] {
  const login = LoginData.Inst();
  return [login.GetLoginRespUserData()?.account ?? '', login.GetCurServerInfo()?.id ?? 0];
}

/** A milestone of the role, with who and where it is. */
export function reportRole(point: ReportType): void {
  const { roleId, name, level } = RoleData.Inst().ResultData.roleinfo;
  ReportManager.Inst().sendPoint(point, [...accountAndServer(), Base64.encode(name), roleId, level]);
}

/** The role of a login has arrived: the login window closes, and the channel hears of it. */
export function enterGame(isNewRole: boolean): void {
  if (isNewRole) {
    const [account, serverId] = accountAndServer();
    ReportManager.Inst().sendPoint(ReportType.endCreateRole, [account, serverId, account]);
    ChannelAgent.Inst().Behaveious(BehaveType.CreatRole);
  }
  EventCtrl.Inst().emit(CommonEvent.LOGIN_SUCC_ROLEDATA);
  ChannelAgent.Inst().Behaveious(BehaveType.RoleLogin);
}

/** The ranking of the player's friends shows the capability. */
export function tellOpenData(capability: number): void {
  const message = new OPEM_PARAM();
  message.type = msgType.setScore;
  message.value = capability;
  ChannelAgent.Inst().postMessageToOD(message);
}
