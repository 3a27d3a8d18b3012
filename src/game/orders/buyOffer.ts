import { Order_Data } from './Order_Data';
import { OrderCtrl } from './OrderCtrl';
import { RechargeData } from './RechargeData';

/** Has the player pay for an offer. The type is its activity's or a `RechargeType`, the price the table's own. */
export function buyOffer(type: number, price: number, name: string, param1 = 0, param2 = 0): void {
  const money = RechargeData.GoldToMoney(price);
  OrderCtrl.generateOrder(Order_Data.initOrder(param1, type, money, price, name, param2));
}
