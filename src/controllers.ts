import { ChatFilter } from '#config/filter/ChatFilter';
import { TimeCtrl } from '#config/time/TimeCtrl';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';

/** All controllers, in the order in which they are created and initialised: of two that want one message the first gets it. */
export const controllers: readonly { Inst(): BaseCtrl }[] = [ChatFilter, TimeCtrl];
