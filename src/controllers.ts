import { LoginCtrl } from '#boot/login/LoginCtrl';
import { AnnounceCtrl } from '#boot/notices/AnnounceCtrl';
import { ChatFilter } from '#config/filter/ChatFilter';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { RemindCtrl } from '#framework/remind/RemindCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { BagCtrl } from '#game/main/bag/BagCtrl';
import { FunOpen } from '#game/role/funopen/FunOpen';
import { GMCmdCtrl } from '#game/role/gm/GMCmdCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { PublicPopupCtrl } from '#ui/dialogs/PublicPopupCtrl';

/** All controllers, in the order in which they are created and initialised: of two that want one message the first gets it. */
export const controllers: readonly { Inst(): BaseCtrl }[] = [
  TimeCtrl,
  RemindCtrl,
  LoginCtrl,
  PublicPopupCtrl,
  ChatFilter,
  FunOpen,
  RoleCtrl,
  AnnounceCtrl,
  BagCtrl,
  GMCmdCtrl,
];
