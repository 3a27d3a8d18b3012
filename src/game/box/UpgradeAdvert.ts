import { Language } from '#config/Language';
import { TimeFormatType, timeText } from '#config/time/TimeFormat';
import type { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { Timer, type TimerHandle } from '#framework/Timer';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { RoleData } from '#game/role/RoleData';
import type { CommonButton } from '#game/widgets/CommonButton';

const minutesPerAward = 5;

/** Whether an advert that shortens an upgrade may be watched now. */
export function isUpgradeAdvertReady(type: AdType, mostTimes: number): boolean {
  const role = RoleData.Inst();
  const advert = role.GetAdvertisementInfoBySeq(type);
  if (role.GetRoleLevel() < (role.CfgAdTypeSeq(type)?.level ?? 0)) return false;
  if (advert === undefined) return true;
  return advert.todayCount < mostTimes && advert.nextFetchTime <= TimeCtrl.Inst().ServerTime;
}

/** The button behind which such an advert waits; it counts down until the next one may be watched. */
export class UpgradeAdvert {
  private timer: TimerHandle | undefined;

  constructor(
    private readonly button: CommonButton,
    private readonly type: AdType,
    /** How many may be watched a day. */
    private readonly mostTimes: () => number,
  ) {
    button.onClick(this.watch, this);
  }

  private get advert() {
    return RoleData.Inst().GetAdvertisementInfoBySeq(this.type);
  }

  flush(): void {
    const { button } = this;
    const next = this.advert?.nextFetchTime ?? 0;
    const isReady = isUpgradeAdvertReady(this.type, this.mostTimes());
    button.greyed = !isReady;
    button.ShowRedPoint(isReady);
    button.title = Language.Box.BtnReduceTime;
    this.stop();
    if (next <= TimeCtrl.Inst().ServerTime) return;
    const tick = () => {
      button.title = timeText(next - TimeCtrl.Inst().ServerTime, TimeFormatType.TYPE_TIME_0);
    };
    this.timer = Timer.Inst().AddCountDownCT(tick, () => this.flush(), next);
  }

  stop(): void {
    Timer.Inst().CancelTimer(this.timer);
  }

  private watch(): void {
    const { advert, type } = this;
    const { AdFreeTime, AdColdTime } = Language.Common;
    if (advert !== undefined && advert.todayCount >= this.mostTimes()) {
      PublicPopupCtrl.Inst().Center(AdFreeTime);
    } else if (advert !== undefined && advert.nextFetchTime > TimeCtrl.Inst().ServerTime) {
      PublicPopupCtrl.Inst().Center(AdColdTime);
    } else {
      const count = RoleData.Inst().CfgAdTypeSeq(type)?.ad_award[0]?.num ?? 0;
      const tip = Format(Language.adv.speed, minutesPerAward * count);
      ChannelAgent.Inst().advert(GameToChannel.wx_advert, type, tip);
    }
  }
}
