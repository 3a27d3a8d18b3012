/*
 * Starts the purchase of one tier from the top-up list. The price is converted first, then the
 * purchase is reported to the address in the launch parameters, and the order goes to `OrderCtrl`.
 * The report therefore tells of a purchase that was begun, not of one that was paid.
 */
import { HTTP } from '#framework/net/HTTP';
import { gameClock } from '#framework/time/gameClock';
import { LoginData } from '#game/login/LoginData';
import { RoleData } from '#game/role/RoleData';
import { PackageData } from '#launch/PackageData';
import { signedQuery } from '#launch/signedQuery';
import type { PB_ChongzhiInfo } from '#proto';
import { Order_Data } from './Order_Data';
import { OrderCtrl } from './OrderCtrl';
import { RechargeType } from './RechargeType';

/** Prices of tiers are told in hundredths. */
const centsPerMoney = 100;
const payEvent = 2;

/** Buys a tier of the top-up list. */
export function buyTier({ seq, moneyShow, addGold }: PB_ChongzhiInfo): void {
  // A `moneyShow` of 648 becomes 6.48, which both the report and the order use.
  const money = moneyShow / centsPerMoney;
  reportPayment(money);
  OrderCtrl.generateOrder(Order_Data.initOrder(seq, RechargeType.BUY_TIME_TYPE_CHONGZHI, money, addGold, ''));
}

function reportPayment(money: number): void {
  const address = LoginData.GetUrlParm()?.param_list.pay_event_url;
  // Without an address only the report is dropped; `buyTier` still places the order.
  if (!address) return;
  const login = LoginData.Inst();
  const values = {
    type: payEvent,
    spid: PackageData.Inst().getPackage_spid(),
    user_id: login.GetLoginRespUserData()?.uid ?? '',
    role_id: RoleData.Inst().GetRoleId(),
    server_id: login.GetServerItemInfoById(login.ResultData.currentId)?.id ?? 0,
    data: money,
    time: Math.floor(gameClock.server),
  };
  HTTP.GetJson(`${address}?${signedQuery(values)}`);
}
