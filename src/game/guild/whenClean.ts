import { BannedWordFilter } from '#config/filter/BannedWordFilter';
import { ChatFilter } from '#config/filter/ChatFilter';
import { Language } from '#config/Language';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { ChannelAgent } from '#game/host/ChannelAgent';
import type { WordFilterType } from '#game/host/GameToChannel';

/** Goes on with a text that neither the game nor the channel objects to, and tells the player otherwise. */
export function whenClean(text: string, kind: WordFilterType, goOn: () => void): void {
  const decide = (isClean: boolean) => {
    if (isClean) goOn();
    else PublicPopupCtrl.Inst().Center(Language.Common.bannedWordTip);
  };
  if (BannedWordFilter.ins.filterWord(text).has || ChatFilter.Inst().IsIllegal(text)) decide(false);
  else if (!ChannelAgent.Inst().CheckContent(kind, text, decide)) goOn();
}
