import '#ui/widgets/commonComponents';
import './windows';
import { AudioManager } from '#boot/audio/AudioManager';
import { ReportManager, ReportType } from '#boot/host/ReportManager';
import { PackageData } from '#boot/launch/PackageData';
import { Preload } from '#boot/launch/Preload';
import { Progress } from '#boot/launch/Progress';
import { reportProgress } from '#boot/launch/reportProgress';
import { defineScene, loadScene } from '#boot/launch/scenes';
import { CameraManager } from '#boot/login/CameraManager';
import { GameStart } from '#boot/login/GameStart';
import { LoginData } from '#boot/login/LoginData';
import { prompt } from '#boot/login/prompt';
import { waitAndRetry } from '#boot/login/waitAndRetry';
import { cfgHooks } from '#config/CfgManager';
import { Tip } from '#config/texts/shared';
import { hooks } from '#framework/hooks';
import { Looper } from '#framework/Looper';
import { BattleScene } from '#game/battle/BattleScene';
import { FunOpen } from '#game/role/funopen/FunOpen';
import { GuideCtrl } from '#game/role/guide/GuideCtrl';
import { RoleData } from '#game/role/RoleData';
import { LingShiData } from '#game/spirits/LingShiData';
import { registerKinds } from '#platform/ui/index';
import type { UIObject } from '#platform/ui/UIObject';
import { PublicPopupCtrl } from '#ui/dialogs/PublicPopupCtrl';
import { NodePools } from '#ui/effects/NodePools';
import { controllers } from './controllers';

/** Starts the client in the environment that is in use. */
export function startClient(): void {
  registerKinds();
  fillHooks();
  GameStart.controllers = controllers;
  defineScene('Start', [Looper, Preload]);
  defineScene('Game', [Looper, NodePools, CameraManager, AudioManager, BattleScene, GameStart]);
  loadScene('Start');
}

/** The answers that the layers below need from the features. */
function fillHooks(): void {
  Object.assign(hooks, {
    isFunctionOpen(key) {
      const { is_open, content } = FunOpen.Inst().GetFunIsOpen(key);
      return { isOpen: is_open, reason: content };
    },
    roleId: () => RoleData.Inst().GetRoleId(),
    roleLevel: () => RoleData.Inst().GetRoleLevel(),
    wornSpirit: () => LingShiData.Inst().GetFieldBonus(),
    loginRecord: () => LoginData.Inst().ResultData,
    isSmartDataChecked: () => PackageData.Inst().getCheckSMD(),
    askDeveloper: (question) => globalThis.confirm?.(question),
    showText: (text) => PublicPopupCtrl.Inst().Center(text),
    viewRequested: (viewKey) => GuideCtrl.Inst().OnViewRequested(viewKey),
    viewClosed: () => GuideCtrl.Inst().CheckNoviceGuide(),
    guideAnchor: (name, component) => GuideCtrl.Inst().SetGuideUi(name, component as UIObject | null),
    reportProgress: (point) => reportProgress(point as Progress),
    askRetry: waitAndRetry,
  } satisfies Partial<typeof hooks>);
  Object.assign(cfgHooks, {
    begin: () => reportProgress(Progress.TablesBegin),
    complete() {
      reportProgress(Progress.TablesDone);
      ReportManager.Inst().sendPoint(ReportType.endLoadConfig);
    },
    askRetry: (retry) => prompt(Tip.connectError, retry),
  } satisfies Partial<typeof cfgHooks>);
}
