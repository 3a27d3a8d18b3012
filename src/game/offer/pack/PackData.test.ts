/*
 * Checks how PackData sells: which way of paying a tap leads to, when a tap must do nothing, and
 * where sold-out packs stand. A small subclass serves rows as they are given, and the outer calls
 * are replaced by spies that write a line into `done`, so each outcome can be compared as text.
 * Tests empty that list with splice as they read it, because it is shared.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { AdType } from '#framework/enums/AdType';
import { CommonId } from '#framework/enums/CommonId';
import { gameClock } from '#framework/time/gameClock';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityCtrl } from '#game/activity/ActivityCtrl';
import { ActivityData } from '#game/activity/ActivityData';
import { ActivityRandData } from '#game/activity/ActivityRandData';
import { Item } from '#game/bag/Item';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { OrderCtrl } from '#game/orders/OrderCtrl';
import type { PackRow } from './Pack';
import { PackData } from './PackData';

/**
 * The base that cases vary: one purchase allowed, at a price of 10, which is just what the player
 * is made to own below.
 */
const row: PackRow = {
  id: 3,
  name: '',
  rewards: [],
  price: 10,
  currency: CommonId.Gold,
  bought: 0,
  limit: 1,
};

/**
 * The smallest offer: its message already holds the rows. isReversed is redeclared without
 * readonly so that one object can try both orders.
 */
class Offer extends PackData<{ rows: PackRow[] }> {
  readonly type = ACTIVITY_TYPE.DailyGift;
  protected override readonly soldOutTip = 'sold out';
  protected override isReversed = false;
  protected packs = ({ rows }: { rows: PackRow[] }) => rows;

  order3(isReversed: boolean): number[] {
    this.isReversed = isReversed;
    return this.GetPackList().map(({ id }) => id);
  }
}

const offer = new Offer();
const done: string[] = [];
/**
 * Read by the spy at each call, so a test can move the end after the spies are set.
 */
let end = 0;

beforeEach(() => {
  vi.spyOn(ActivityRandData.Inst(), 'IsACtOpen').mockReturnValue(true);
  vi.spyOn(ActivityData.Inst(), 'GetEndStampTime').mockImplementation(() => end);
  vi.spyOn(Item, 'GetNum').mockReturnValue(10);
  vi.spyOn(ActivityCtrl.Inst(), 'SendAngelReq').mockImplementation((...request) => {
    done.push(`ask ${request.join(' ')}`);
  });
  vi.spyOn(OrderCtrl, 'generateOrder').mockImplementation(({ moneyAmount, point }) => {
    done.push(`pay ${moneyAmount} ${point}`);
  });
  vi.spyOn(ChannelAgent.Inst(), 'advert').mockImplementation((...advert) => {
    done.push(`watch ${advert[1]} ${advert[4]}`);
  });
  vi.spyOn(PublicPopupCtrl.Inst(), 'ItemNotEnoughNotice').mockImplementation((id) => {
    done.push(`lack ${id}`);
  });
  vi.spyOn(PublicPopupCtrl.Inst(), 'Center').mockImplementation((text) => {
    done.push(text);
  });
});

// Money is priced in thousandths, so 6000 is paid as 6. Two purchases against a limit of 1 count
// as sold out, while the same two with limit 0 do not. One second past the end nothing happens,
// not even a message.
test.each<[what: string, change: Partial<PackRow>, outcome: string[], secondsLeft?: number]>([
  ['that the player can pay', { id: 1 }, ['ask 2054 1 1']],
  ['that costs more than there is', { price: 11 }, ['lack 40000']],
  ['for money', { price: 6000, currency: 0 }, ['pay 6 2054-3-0']],
  ['that is free', { id: 2, price: 0, currency: 0 }, ['ask 2054 1 2']],
  ['behind an advert', { price: 0, advert: AdType.daily_free_gift }, ['watch 13 3']],
  ['that is bought up', { price: 6000, currency: 0, bought: 2 }, ['sold out']],
  ['without a limit', { price: 6000, currency: 0, bought: 2, limit: 0 }, ['pay 6 2054-3-0']],
  ['after the end', { price: 6000, currency: 0 }, [], -1],
])('a tap on a pack %s', (_, change, outcome, secondsLeft = 100) => {
  end = gameClock.server + secondsLeft;
  offer.SetInfo({ rows: [{ ...row, ...change }] });
  const [pack] = offer.GetPackList();
  offer.Buy(pack!);
  expect(done.splice(0)).toEqual(outcome);
});

test('nothing is bought that is not what the player saw, and a second tap asks for nothing', () => {
  // Zero stands for no end, so the offer stays open.
  end = 0;
  offer.SetInfo({ rows: [{ ...row, id: 5 }] });
  const [pack] = offer.GetPackList();
  offer.Buy(pack!);
  // The count of purchases has not changed since the first tap, so that request is still pending.
  offer.Buy(pack!);
  expect(done.splice(0)).toEqual(['ask 2054 1 5']);
  // In turn the pack is gone, costs money instead of the item, or has become cheaper. Even the
  // lower price stops the purchase, as it is not the one shown.
  for (const rows of [[], [{ ...row, id: 5, price: 6000, currency: 0 }], [{ ...row, id: 5, price: 9 }]]) {
    offer.SetInfo({ rows });
    offer.Buy(pack!);
  }
  expect(done).toEqual([]);
});

test('sold-out packs stand last, as their offer says', () => {
  // The odd ids are bought once against a limit of 1 and so are sold out: 2 and 4 lead, and 1 and
  // 3 follow in table order or reversed.
  offer.SetInfo({ rows: [1, 2, 3, 4].map((id) => ({ ...row, id, bought: id % 2 })) });
  expect([offer.order3(false), offer.order3(true)]).toEqual([
    [2, 4, 1, 3],
    [2, 4, 3, 1],
  ]);
  // Clears the message, and without one there are no packs to list.
  offer.onSwitch();
  expect(offer.GetPackList()).toEqual([]);
});
