/*
 * Stores the player's agreement as a number through LocalStorageHelper and emits an event whenever
 * it is set.
 */
import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { LocalStorageHelper } from '#framework/helpers/LocalStorageHelper';

const { PrefsInt, ProtocolAgree } = LocalStorageHelper;
const given = 1;
const refused = -1;

/** Whether the player has agreed to the terms. */
export const UserProtocolData = {
  // PrefsInt reads when given the key alone and writes when given a value too. Any number but 1
  // means not agreed.
  IsUserProtocolAgree: (): boolean => PrefsInt(ProtocolAgree()) === given,

  SetUserProtocolAgree(isGiven: boolean): void {
    PrefsInt(ProtocolAgree(), isGiven ? given : refused);
    EventCtrl.Inst().emit(CommonEvent.SWITCH_USERPROTOCOL);
  },

  InitUserProtocolAgreeStatus(): void {
    if (!UserProtocolData.IsUserProtocolAgree()) UserProtocolData.SetUserProtocolAgree(true);
  },
};
