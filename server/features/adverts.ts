import type { ItemAmount } from '#config/tables/cells';
import { Cfg } from '#config/tables/index';
import { PB_CSAdvertisementFetch, PB_SCAdvertisement, PB_SCAdvertisementInfo } from '#proto';
import { dayOf } from '../calendar';
import { type Feature, on } from '../Feature';
import { type Player, PlayerState } from '../Player';
import { addItems, pay } from './bag';
import { privilegeParam } from './privilege';
import { role } from './role';

enum Refusal {
  Level = 110,
  Waiting = 100017,
  TodayDone = 100028,
}

/** How often each advert was watched on a day, and from when on it may be watched again. */
const adverts = new PlayerState('adverts', () => ({ day: 0, seen: new Map<number, PB_SCAdvertisement>() }));

/** What an advert brings beside its items, by `AdType`; `param` is the feature's own value. */
export const advertRewards = new Map<number, (player: Player, param: number) => void>();

/** Uses an advert's items as they come, by `AdType`, and answers what is left for the bag. */
export const advertUses = new Map<number, (player: Player, item: ItemAmount) => ItemAmount>();

/** What the reward costs without watching, by `AdType`: who pays does not wait either. */
export const advertPrices = new Map<number, () => ItemAmount[]>();

function seenToday(player: Player): Map<number, PB_SCAdvertisement> {
  const state = adverts.of(player);
  const day = dayOf(player);
  if (day !== state.day) {
    state.day = day;
    state.seen.clear();
  }
  return state.seen;
}

function watch(player: Player, seq: number, param: number, isPaid: boolean): void {
  const row = Cfg.CfgAdData!.ad_type.find((entry) => entry.seq === seq);
  if (row === undefined) return;
  const seen = seenToday(player);
  const { todayCount, nextFetchTime } = seen.get(seq) ?? PB_SCAdvertisement.create();
  const price = isPaid ? advertPrices.get(seq)?.() : undefined;
  // No limit of its own: the feature knows what is due.
  const limit =
    row.ad_param > 0 ? row.ad_param + privilegeParam(player, row.privilege_type) : Number.POSITIVE_INFINITY;
  if (role.of(player).level < row.level) player.refuse(Refusal.Level);
  else if (todayCount >= limit) player.refuse(Refusal.TodayDone);
  else if (price === undefined && nextFetchTime > player.now()) player.refuse(Refusal.Waiting);
  else if (price === undefined || pay(player, price)) {
    // After the day's last one there is none to wait for.
    const next = todayCount + 1 < limit ? player.now() + row.interval : 0;
    const entry = PB_SCAdvertisement.create({ seq, todayCount: todayCount + 1, nextFetchTime: next });
    seen.set(seq, entry);
    const use = advertUses.get(seq);
    addItems(player, use ? row.ad_award.map((item) => use(player, item)) : row.ad_award);
    advertRewards.get(seq)?.(player, param);
    player.send(PB_SCAdvertisementInfo.create({ isInit: 0, adList: [entry] }));
  }
}

function sendAdverts(player: Player): void {
  const adList = Cfg.CfgAdData!.ad_type.map(
    ({ seq }) => seenToday(player).get(seq) ?? PB_SCAdvertisement.create({ seq }),
  );
  player.send(PB_SCAdvertisementInfo.create({ isInit: 1, adList }));
}

export const advertsFeature: Feature = {
  name: 'adverts',
  handlers: [
    on(PB_CSAdvertisementFetch, (player, { seq, param, isDia }) => watch(player, seq, param, isDia === 1)),
  ],
  onLogin: sendAdverts,
  onDay: sendAdverts,
};
