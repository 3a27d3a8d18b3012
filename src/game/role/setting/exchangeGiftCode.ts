import { Language } from '#config/Language';
import { HTTP } from '#framework/net/HTTP';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { LoginData } from '#game/login/LoginData';
import { PackageData } from '#launch/PackageData';
import { signedQuery } from '#launch/signedQuery';
import { withLimit } from '#launch/withLimit';
import { RoleData } from '../RoleData';

/** A code is asked for once at a time. */
let isAsking = false;

/** Asks the gift service for what a code is worth, which comes by mail; tells the player how that went. */
export function exchangeGiftCode(typed: string): void {
  const { EmptyHint, RetCode, OtherError } = Language.CDKeyExchange;
  // Keyboards and copied messages add blanks.
  const code = typed.trim();
  if (code === '') {
    PublicPopupCtrl.Inst().Center(EmptyHint);
    return;
  }
  if (isAsking) return;
  isAsking = true;
  const receive = withLimit((_status, answer) => {
    isAsking = false;
    const { ret } = (answer ?? {}) as { ret?: unknown };
    if (typeof ret === 'number' && ret >= 0) PublicPopupCtrl.Inst().Center(RetCode[ret] ?? OtherError);
  });
  HTTP.GetJson(addressOf(code), receive);
}

function addressOf(card: string): string {
  const login = LoginData.Inst();
  const query = signedQuery({
    spid: PackageData.Inst().getSpid(),
    server: login.ResultData.currentId,
    user: login.GetLoginData().accountId,
    role: RoleData.Inst().GetRoleId(),
    level: RoleData.Inst().GetRoleLevel(),
    card,
    time: Math.floor(gameClock.server),
  });
  // The service wants a VIP level too, but not in the signature.
  return `${LoginData.GetUrlParm()?.param_list.gift_fetch_url}?${query.replace('&card=', '&vip=0&card=')}`;
}
