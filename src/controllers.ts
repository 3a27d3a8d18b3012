import { LoginCtrl } from '#boot/login/LoginCtrl';
import { AnnounceCtrl } from '#boot/notices/AnnounceCtrl';
import { RechargeCtrl } from '#boot/orders/RechargeCtrl';
import { ChatFilter } from '#config/filter/ChatFilter';
import type { BaseCtrl } from '#framework/ctrl/BaseCtrl';
import { TimeCtrl } from '#framework/time/TimeCtrl';
import { GuildCtrl } from '#game/guild/GuildCtrl';
import { BagCtrl } from '#game/main/bag/BagCtrl';
import { BoxCtrl } from '#game/main/box/BoxCtrl';
import { EnchantCtrl } from '#game/main/enchant/EnchantCtrl';
import { EquipBagCtrl } from '#game/main/equip/EquipBagCtrl';
import { ActivityCtrl } from '#game/role/activity/ActivityCtrl';
import { FunOpen } from '#game/role/funopen/FunOpen';
import { GMCmdCtrl } from '#game/role/gm/GMCmdCtrl';
import { GuideCtrl } from '#game/role/guide/GuideCtrl';
import { LetterCtrl } from '#game/role/letter/LetterCtrl';
import { RoleCtrl } from '#game/role/RoleCtrl';
import { OtherRoleCtrl } from '#game/role/other/OtherRoleCtrl';
import { PrivilegeCtrl } from '#game/role/privilege/PrivilegeCtrl';
import { RankCtrl } from '#game/role/rank/RankCtrl';
import { TaskCtrl } from '#game/role/task/TaskCtrl';
import { VipCtrl } from '#game/role/vip/VipCtrl';
import { PublicPopupCtrl } from '#ui/dialogs/PublicPopupCtrl';
import { ModRegister } from './ModRegister';

/** All controllers, in the order in which they are created and initialised: of two that want one message the first gets it. */
export const controllers: readonly { Inst(): BaseCtrl }[] = [
  ChatFilter,
  ModRegister,
  FunOpen,
  LoginCtrl,
  GMCmdCtrl,
  TimeCtrl,
  PublicPopupCtrl,
  BoxCtrl,
  RoleCtrl,
  BagCtrl,
  GuideCtrl,
  RankCtrl,
  TaskCtrl,
  GuildCtrl,
  ActivityCtrl,
  RechargeCtrl,
  OtherRoleCtrl,
  EquipBagCtrl,
  AnnounceCtrl,
  EnchantCtrl,
  LetterCtrl,
  PrivilegeCtrl,
  VipCtrl,
];
