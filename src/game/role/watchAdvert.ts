import type { AdType } from '#framework/enums/AdType';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { askOnce } from '#ui/popups/askOnce';
import { RoleData } from './RoleData';

/** Shows an advert, whose reward comes once; `param` is the feature's own value. */
export function watchAdvert(type: AdType, tip = '', param = 0): void {
  const role = RoleData.Inst();
  const watched = () => role.GetAdvertisementInfoBySeq(type)?.todayCount;
  const before = watched();
  askOnce(
    `advert ${type}`,
    role.AdFlush,
    () => watched() !== before,
    () => ChannelAgent.Inst().advert(GameToChannel.wx_advert, type, tip, 0, param),
  );
}
