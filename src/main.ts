import '#game/widgets/commonComponents';
import './windows';
import { cfgHooks } from '#config/CfgManager';
import { hooks } from '#framework/hooks';
import { Looper } from '#framework/Looper';
import { AudioManager } from '#game/audio/AudioManager';
import { BattleScene } from '#game/battle/BattleScene';
import { PublicPopupCtrl } from '#game/dialogs/PublicPopupCtrl';
import { GuideCtrl } from '#game/guide/GuideCtrl';
import { IdleHint } from '#game/guide/IdleHint';
import { ReportManager, ReportType } from '#game/host/ReportManager';
import { CameraManager } from '#game/login/CameraManager';
import { GameStart } from '#game/login/GameStart';
import { Preload } from '#game/login/Preload';
import { waitAndRetry } from '#game/login/waitAndRetry';
import { RoleData } from '#game/role/RoleData';
import { LingShiData } from '#game/spirits/LingShiData';
import { FunOpen } from '#game/unlocks/FunOpen';
import { PackageData } from '#launch/PackageData';
import { Progress } from '#launch/Progress';
import { reportProgress } from '#launch/reportProgress';
import { defineScene, loadScene } from '#launch/scenes';
import { registerKinds } from '#platform/ui/index';
import type { UIObject } from '#platform/ui/UIObject';
import { NodePools } from '#ui/effects/NodePools';
import { FloatingTextDate } from '#ui/popups/FloatingTextDate';
import { controllers } from './controllers';

/** Starts the client in the environment that is in use. */
export function startClient(): void {
  registerKinds();
  fillHooks();
  GameStart.controllers = controllers;
  defineScene('Start', [Looper, Preload]);
  defineScene('Game', [Looper, NodePools, CameraManager, AudioManager, IdleHint, BattleScene, GameStart]);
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
    isSmartDataChecked: () => PackageData.Inst().getCheckSMD(),
    askDeveloper: (question) => globalThis.confirm?.(question),
    showText: (text) => PublicPopupCtrl.Inst().Center(text),
    viewRequested(viewKey) {
      GuideCtrl.Inst().OnViewRequested(viewKey);
      FloatingTextDate.Inst().EndGains();
    },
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
    askRetry: waitAndRetry,
  } satisfies Partial<typeof cfgHooks>);
}
