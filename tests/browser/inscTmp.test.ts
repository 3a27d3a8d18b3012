import { test } from 'vitest';
import { GamePage } from './GamePage';
test('look', async () => {
  const game = await GamePage.open();
  await game.logIn();
  await game.page.evaluate(`(async () => {
    const { GMCmdCtrl } = await import('/src/game/role/gm/GMCmdCtrl.ts');
    const { RoleData } = await import('/src/game/role/RoleData.ts');
    globalThis.gm = (t, c) => GMCmdCtrl.Inst().SendGMCommand(t, c);
    gm('setrolelevel', '110'); gm('gmrune', '2 60'); gm('additem', '70086 1'); gm('additem', '70003 1');gm('additem', '70008 2');
    const { InscriptionCtrl } = await import('/src/game/inscription/InscriptionCtrl.ts');
    const send = (...a) => InscriptionCtrl.Inst().SendCSRuneReq(...a);
    await new Promise((r) => setTimeout(r, 1000));
    send(3, 0, 0); send(3, 1, 2); send(3, 18, 7);
  })()`);
  await game.page.waitForTimeout(1500);
  for (const w of ['LevelupView', 'LetterView', 'FunOpenRewardView', 'CommonRewardView']) await game.closeWindow(w);
  const shots = [];
  for (const w of ['InscriptionSelectView','InscriptionTowerView','InscriptionRewardView','InscriptionTurntableView','InscriptionTurntableAdView','InscriptionChengJiuView']) {
    await game.open(w); await game.page.waitForTimeout(1200); await game.shot('insc/' + w); shots.push('insc/' + w); await game.closeWindow(w);
  }
  await game.open('InscriptionView'); await game.page.waitForTimeout(1000); await game.shot('insc/main0'); shots.push('insc/main0');
  for (const [i, key] of [[1, 31002], [2, 31003]]) {
    await game.page.evaluate(`(async () => { const { ViewManager } = await import('/src/ui/ViewManager.ts'); ViewManager.Inst().getView('InscriptionView').SelectTabbar(${key}); })()`);
    await game.page.waitForTimeout(1200); await game.shot('insc/main' + i); shots.push('insc/main' + i);
  }
  await game.sheet('insc/sheet', shots);
  console.log(game.errors);
  await game.close();
}, 280_000);
