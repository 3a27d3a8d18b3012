import { Language } from '#config/Language';
import type { ItemAmount } from '#config/tables/cells';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { RichTextImg } from '#framework/helpers/richText';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { mayWatchAdvert } from '#game/role/adverts';
import type { Currency2 } from '#game/widgets/Currency';
import { askOnce } from '#ui/popups/askOnce';
import { DialogTipsTypes } from '#ui/popups/DialogTipsTypes';
import { LingShiCtrl } from './LingShiCtrl';
import { LingShiData } from './LingShiData';

/** How many spirits are drawn at a time. */
export enum DrawCount {
  One = 1,
  Ten = 10,
}

/** What draws cost. Ten are paid in the other way when the bag has enough for that one only. */
export function drawCost(count: DrawCount): ItemAmount | undefined {
  const data = LingShiData.Inst();
  if (count === DrawCount.One) return data.CfgOtherOneConsume;
  const [usual, other] = data.CfgOtherTenConsume;
  const has = (cost: ItemAmount | undefined) => cost !== undefined && Item.GetNum(cost.item_id) >= cost.num;
  return !has(usual) && has(other) ? other : usual;
}

/** Shows what draws cost beside what the bag holds of it. */
export function showDrawCost(counter: Currency2, count: DrawCount): void {
  const cost = drawCost(count);
  if (cost !== undefined)
    counter.SetCurrencyId(cost.item_id, `${Item.GetNum(cost.item_id)}/${cost.num}`, true);
}

/** Asks the player, then the server. */
export function askDraw(count: DrawCount): void {
  PublicPopupCtrl.Inst().AskFirst('LingShiDraw', () => {
    const cost = drawCost(count);
    if (cost === undefined) return undefined;
    const { Draw1Tips, Draw10Tips } = Language.LingShi;
    const icon = RichTextImg('LingShiDraw', String(Item.GetIconId(cost.item_id)));
    const desc = Format(count === DrawCount.One ? Draw1Tips : Draw10Tips, `${icon}${cost.num}`);
    const cb = () => untilDrawn(() => LingShiCtrl.Inst().SendLingShiReqDraw(count));
    return { desc, type: DialogTipsTypes.lingshi_draw, cb };
  });
}

/** The draw of the day that an advert pays for. */
export function drawForAdvert(): void {
  if (mayWatchAdvert(AdType.lingshi_draw))
    untilDrawn(() => ChannelAgent.Inst().advert(GameToChannel.wx_advert, AdType.lingshi_draw, ''));
}

function untilDrawn(send: () => void): void {
  const { FlushData } = LingShiData.Inst();
  const before = FlushData.LingShiDrawRewards;
  askOnce('LingShiDraw', FlushData, () => FlushData.LingShiDrawRewards !== before, send);
}
