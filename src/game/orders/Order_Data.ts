import { Language } from '#config/Language';
import { gameClock } from '#framework/time/gameClock';
import { LoginData } from '#game/login/LoginData';
import { RoleData } from '#game/role/RoleData';

/** A purchase as the host receives it; the order of the fields counts. */
export class Order_Data {
  /** The price in whole units of money. */
  moneyAmount = 0;
  /** The price in units of the tables; for a tier of the top-up list the diamonds that it grants. */
  currencyAmount = 0;
  currencyName: string = Language.Recharge.Diamond;
  productId = '';
  productName = '';
  productDescription = '';
  count = 1;
  orderId = '';
  /** An activity's type or a `RechargeType`. */
  type = 0;
  param1 = 0;
  param2 = 0;
  /** What is bought: type and parameters. */
  point = '';

  static initOrder(
    param1: number | string,
    type: number,
    moneyAmount: number,
    currencyAmount: number,
    name: string,
    param2: number | string = 0,
  ): Order_Data {
    const order = new Order_Data();
    order.moneyAmount = moneyAmount;
    order.currencyAmount = currencyAmount;
    order.productName = name;
    order.productDescription = name;
    order.type = type;
    order.param1 = Number(param1);
    order.param2 = Number(param2);
    order.point = [type, param1, param2].join('-');
    order.orderId = orderId(order.point);
    return order;
  }
}

/** Unique by who buys what, where and when. */
function orderId(point: string): string {
  const query = LoginData.GetUrlParm();
  return [
    LoginData.Inst().ResultData.currentId,
    RoleData.Inst().GetRoleId(),
    query?.server_info.spid,
    LoginData.Inst().GetLoginRespUserData()?.uid,
    Math.floor(gameClock.server),
    query?.version_info.assets_info?.resources,
    point,
  ].join('_');
}
