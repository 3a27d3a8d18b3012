import { Language } from '#config/Language';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { gameClock } from '#framework/time/gameClock';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIText } from '#platform/ui/UIText';
import { UH } from '#ui/UH';
import { GetAdRed } from '../redDots';
import { AdvertDraw } from './AdvertDraw';

/** The turns of the wheel that adverts pay for. */
function advert() {
  const role = RoleData.Inst();
  const row = role.CfgAdTypeSeq(AdType.inscription_tower_draw);
  const { todayCount = 0, nextFetchTime = 0 } =
    role.GetAdvertisementInfoBySeq(AdType.inscription_tower_draw) ?? {};
  const left = Number(row?.ad_param ?? 0) - todayCount;
  const isOffered = row !== undefined && role.GetRoleLevel() >= row.level && left > 0;
  return { row, left, nextFetchTime, isOffered };
}

export const isAdvertOffered = (): boolean => advert().isOffered;

/** Tells why no advert can be watched now; true when one can. */
function mayWatch(): boolean {
  const { left, nextFetchTime } = advert();
  const { AdFreeTime, AdColdTime } = Language.Common;
  if (left > 0 && nextFetchTime <= gameClock.server) return true;
  PublicPopupCtrl.Inst().Center(left <= 0 ? AdFreeTime : AdColdTime);
  return false;
}

export function watchAdvert(): void {
  if (!mayWatch()) return;
  const turns = advert().row?.ad_award[0]?.num ?? 1;
  const tip = Format(Language.adv.inscription_turntable, turns);
  const { wx_advert } = GameToChannel;
  ChannelAgent.Inst().advert(wx_advert, AdType.inscription_tower_draw, tip, 0, AdvertDraw.Turntable);
}

/** The turn without the advert. */
export function skipAdvert(): void {
  if (mayWatch()) {
    RoleCtrl.Inst().ReqAdverReward(AdType.inscription_tower_draw, 1, AdvertDraw.Turntable);
  }
}

/** Shows how many adverts are left today and when the next one may be watched. */
export class AdvertDisplay {
  private timer: TimerHandle | undefined;

  constructor(
    private readonly button: CommonButtonBuy,
    private readonly times: UIText,
  ) {}

  flush(): void {
    const { button, times } = this;
    const { left, nextFetchTime, isOffered } = advert();
    const { FreeTimes, BtnFree } = Language.Inscription.Turntable;
    this.end();
    UH.SetText(times, isOffered ? Format(FreeTimes, left) : '');
    button.greyed = GetAdRed() === 0;
    button.SetTitle(BtnFree);
    if (nextFetchTime <= gameClock.server) return;
    const tick = () => {
      button.title = timeText(Math.max(0, nextFetchTime - gameClock.server), TimeFormatType.TYPE_TIME_0);
    };
    this.timer = Timer.Inst().AddCountDownCT(tick, () => this.flush(), nextFetchTime);
  }

  end(): void {
    Timer.Inst().CancelTimer(this.timer);
    this.timer = undefined;
  }
}
