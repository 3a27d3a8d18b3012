import { CommonEvent } from '#framework/CommonEvent';
import { EventCtrl } from '#framework/EventCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { LoginView } from '#game/login/LoginView';
import type { PlatformUser } from '#game/role/platformUser';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { readHostJson } from '#launch/readHostJson';
import { ViewManager } from '#ui/ViewManager';

/** An advert that the player has watched to its end. */
interface WatchedAdvert {
  cfg_ad: { seq: number | string };
  is_dia?: number;
  param?: number;
  /** The client asks the server for the reward. */
  auto?: number | boolean;
}

const emit = (event: string) => (data?: string) => EventCtrl.Inst().emit(event, data);

function advertWatched(data?: string): void {
  const advert = data ? readHostJson<WatchedAdvert>('wx_advert-e', data) : undefined;
  if (advert === undefined) return;
  EventCtrl.Inst().emit(CommonEvent.PACK_WX_ADVERTSUC);
  if (advert.auto) RoleCtrl.Inst().ReqAdverReward(Number(advert.cfg_ad.seq), advert.is_dia, advert.param);
}

function avatarKnown(data?: string): void {
  const user = data ? readHostJson<PlatformUser>('avatar', data) : undefined;
  if (user !== undefined) EventCtrl.Inst().emit(CommonEvent.PACK_WX_BE_AVATAR, user);
}

/** What the host's messages do, by their kind; the others that it knows need no answer. */
export const channelToGame: ReadonlyMap<string, (data?: string) => void> = new Map([
  ['tip', (text = '') => PublicPopupCtrl.Inst().Center(text)],
  ['wx_advert-e', advertWatched],
  ['menuShare-1', emit(CommonEvent.PACK_WX_MENUSHARESUC)],
  ['arouseShare-1', emit(CommonEvent.PACK_WX_AROUSESHARESUC)],
  ['arouseShare-2', emit(CommonEvent.PACK_WX_BE_AROUSESHARESUC)],
  ['avatar', avatarKnown],
  ['EnterGame', () => ViewManager.Inst().getView<LoginView>(LoginView)?.EnterGame()],
]);
