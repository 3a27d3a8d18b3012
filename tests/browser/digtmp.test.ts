import { test } from 'vitest';
import { GamePage } from './GamePage';
test('shots', async () => {
  const game = await GamePage.open();
  try {
    await game.logIn('digger');
    await game.page.waitForTimeout(6000);
    for (const v of ['LetterView', 'GuideView', 'CommonRewardView']) await game.closeWindow(v).catch(() => {});
    await game.open('FishView');
    await game.page.waitForTimeout(2500);
    await game.closeWindow('LetterView').catch(() => {});
    await game.page.waitForTimeout(800);
    await game.shot('dig/0-idle');
    for (const v of ['FishMapView']) {
      await game.open(v);
      await game.page.waitForTimeout(400);
      await game.shot(`dig/${v}`);
      await game.closeWindow(v);
    }
    await game.page.evaluate(`(async () => { const { FishData } = await import('/src/game/digging/FishData.ts'); FishData.Inst().WaBaoStart(); })()`);
    await game.page.waitForTimeout(700);
    await game.shot('dig/1-swing');
    for (let i = 0; i < 40; i++) {
      if (await game.isOpen('FishGetView')) break;
      await game.page.waitForTimeout(200);
    }
    await game.shot('dig/2-get');
    await game.page.waitForTimeout(1500);
    await game.shot('dig/3-get');
    await game.tap('FishGetView', 'BtnSell').catch(() => {});
    await game.page.waitForTimeout(500);
    await game.shot('dig/5-sold');
    await game.page.evaluate(`(async () => { const { FishData } = await import('/src/game/digging/FishData.ts'); const d = FishData.Inst(); d.SetWaBaoItemInfo({result:1,itemData:{itemId:20905,attrType1:0,attrValue1:0,attrType2:0,attrValue2:0}}); })()`);
    await game.page.waitForTimeout(2500);
    await game.shot('dig/4-mono');
    console.log(game.errors.join('\n'));
  } finally {
    await game.close();
  }
}, 240000);
