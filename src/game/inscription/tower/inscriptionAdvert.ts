/*
 * Lets the player earn turns of the inscription tower's wheel with adverts. The state of a single
 * advert type drives it all: whether adverts are unlocked and how many are left. Watching goes
 * through the channel with a text that names the reward, while skipping asks RoleCtrl for the
 * reward directly; both pass the same check first. The display reads the same state again at each
 * flush.
 */
import { Language } from '#config/Language';
import { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { ChannelAgent } from '#game/host/ChannelAgent';
import { GameToChannel } from '#game/host/GameToChannel';
import { advertLimit, advertState, mayWatchAdvert } from '#game/role/adverts';
import { advertRequest, RoleCtrl } from '#game/role/RoleCtrl';
import { RoleData } from '#game/role/RoleData';
import { AdvertButton } from '#game/widgets/AdvertButton';
import { spacedTitle } from '#game/widgets/CommonButton';
import type { CommonButtonBuy } from '#game/widgets/CommonButtonBuy';
import type { UIText } from '#platform/ui/UIText';
import { isUnanswered } from '#ui/popups/askOnce';
import { UH } from '#ui/UH';
import { AdvertDraw } from './AdvertDraw';

const type = AdType.inscription_tower_draw;

/** The turns of the wheel that adverts pay for. */
const advert = () => advertState(type);
export const advertsPerDay = () => advertLimit(type);

/**
 * Looks at the unlock and the number left only; watchAdvert and skipAdvert ask mayWatchAdvert
 * instead.
 */
export function isAdvertOffered(): boolean {
  const { isUnlocked, left } = advert();
  return isUnlocked && left > 0;
}

/** The server has yet to tell what the advert has brought. */
export const isAdvertUnderWay = () => isUnanswered(advertRequest(type));

export function watchAdvert(): void {
  if (!mayWatchAdvert(type)) return;
  // The number in the text is that of the first award; without a row or an award it is 1.
  const turns = RoleData.Inst().CfgAdTypeSeq(type)?.ad_award[0]?.num ?? 1;
  const tip = Format(Language.adv.inscription_turntable, turns);
  ChannelAgent.Inst().advert(GameToChannel.wx_advert, type, tip, 0, AdvertDraw.Turntable);
}

/** The turn without the advert. */
export function skipAdvert(): void {
  if (mayWatchAdvert(type)) RoleCtrl.Inst().ReqAdverReward(type, 1, AdvertDraw.Turntable);
}

/** Shows how many adverts are left today and when the next one may be watched. */
export class AdvertDisplay extends AdvertButton {
  constructor(
    button: CommonButtonBuy,
    private readonly times: UIText,
  ) {
    super(button, spacedTitle(Language.Inscription.Turntable.BtnFree), advert);
  }

  override flush(): void {
    super.flush();
    const { FreeTimes } = Language.Inscription.Turntable;
    // While locked or with none left the text is empty, so a count of 0 does not show.
    UH.SetText(this.times, isAdvertOffered() ? Format(FreeTimes, advert().left) : '');
  }
}
