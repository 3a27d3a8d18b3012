/*
 * Pays the reward for sharing, once in each period of `today`. The plain request and the advert
 * lead to the same `fetch` and differ only in the factor, so whichever comes first uses up the one
 * claim. The count is sent after a claim and on request.
 */
import { Cfg } from '#config/tables/index';
import { AdType } from '#framework/enums/AdType';
import { ACTIVITY_TYPE } from '#game/activity/ACTIVITY_TYPE';
import { ActivityFuncsData } from '#game/activity/ActivityFuncsData';
import { TodayShare_OP_TYPE } from '#game/activity/share/TodayShare_OP_TYPE';
import { PB_SCRaDailySharingInfo } from '#proto';
import { PeriodState } from '../PeriodState';
import type { Player } from '../Player';
import { activityOperations } from './activity';
import { advertRewards } from './adverts';
import { addItems } from './bag';
import { role } from './role';

const alreadyFetched = 100114;

const today = new PeriodState('todayShare', () => ({ fetched: 0 }));

const sendShare = (player: Player) =>
  player.send(PB_SCRaDailySharingInfo.create({ fetchCount: today.of(player).fetched }));

/** The server takes the client's word for the share: only the channel knows of it. */
function fetch(player: Player, times: number): void {
  if (today.of(player).fetched > 0) {
    player.refuse(alreadyFetched);
    return;
  }
  const [band] = ActivityFuncsData.GetLevelCfg(Cfg.CfgJinRiFenXiang!.reward, role.of(player).level);
  // Set before the items are added and the count is sent, so the message already shows 1. Without
  // a band for the level the claim is used up all the same, with an empty list.
  today.of(player).fetched = 1;
  addItems(
    player,
    (band?.reward_item ?? []).map(({ item_id, num }) => ({ item_id, num: num * times })),
  );
  sendShare(player);
}

// The advert pays double: an amount of 50 becomes 100.
advertRewards.set(AdType.today_share_twice, (player) => fetch(player, 2));
activityOperations.set(ACTIVITY_TYPE.TodayShare, (player, { operaType }) => {
  if (operaType === TodayShare_OP_TYPE.INFO) sendShare(player);
  else if (operaType === TodayShare_OP_TYPE.FETCH) fetch(player, 1);
});
