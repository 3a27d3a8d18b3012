import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';
import { PackageData } from '#launch/PackageData';
import type { SwitchList } from '#launch/QueryData';
import { environment } from '#platform/env/Environment';

const { PrefsInt, ProtocolAgree } = LocalStorageHelper;
const given = 1;
const refused = -1;

/** How the player agrees, where the channel has a say in it. */
export enum ProtocolMode {
  /** The player has to agree. */
  Asked = 1,
  /** The same, and only the login screen's check box counts. */
  CheckBoxOnly = 2,
}

/** The channel's switches for the agreement; debug packages go without. */
function protocolSwitches(): SwitchList {
  const data = PackageData.Inst();
  return (data.getIsDebug() ? undefined : data.getQueryData()?.param_list.switch_list) ?? {};
}

/** Whether the player has agreed to the terms. */
export const UserProtocolData = {
  IsUserProtocolAgree: (): boolean => PrefsInt(ProtocolAgree()) === given,

  SetUserProtocolAgree(isGiven: boolean): void {
    PrefsInt(ProtocolAgree(), isGiven ? given : refused);
    EventCtrl.Inst().emit(CommonEvent.SWITCH_USERPROTOCOL);
  },

  protocolMode: (): number | undefined => protocolSwitches().user_protocol_mode,

  /** The answer that a start begins with: given, unless the channel wants the player asked. */
  InitUserProtocolAgreeStatus(): void {
    const switches = protocolSwitches();
    const isWechat = environment().kind === 'wechat';
    const isUnderReview = isWechat ? switches.wx_audit_version : switches.audit_version;
    const mode = switches.user_protocol_mode;
    const isAsked = isUnderReview || mode === ProtocolMode.Asked || mode === ProtocolMode.CheckBoxOnly;
    if (switches.user_protocol_hook_mode === 1) UserProtocolData.SetUserProtocolAgree(false);
    else if (!isAsked && !UserProtocolData.IsUserProtocolAgree()) UserProtocolData.SetUserProtocolAgree(true);
  },
};
