import { Language } from '#config/Language';
import type { AdType } from '#framework/enums/AdType';
import { Format } from '#framework/helpers/Format';
import { advertState, mayWatchAdvert, watchAdvert } from '#game/role/adverts';
import { RoleData } from '#game/role/RoleData';
import { AdvertButton } from '#game/widgets/AdvertButton';
import type { CommonButton } from '#game/widgets/CommonButton';

const minutesPerAward = 5;

/** The button of the adverts that shorten an upgrade. */
export class UpgradeAdvert extends AdvertButton {
  /** `most` says how many may be watched a day. */
  constructor(button: CommonButton, type: AdType, most: () => number) {
    super(button, Language.Box.BtnReduceTime, () => advertState(type, most()));
    button.onClick(() => {
      if (!mayWatchAdvert(type, most())) return;
      const count = RoleData.Inst().CfgAdTypeSeq(type)?.ad_award[0]?.num ?? 0;
      watchAdvert(type, Format(Language.adv.speed, minutesPerAward * count));
    });
  }
}
