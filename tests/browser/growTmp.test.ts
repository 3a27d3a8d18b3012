import { test } from 'vitest';
import { GamePage } from './GamePage';
test('shots', async () => {
  const game = await GamePage.open();
  const run = (body: string) => game.page.evaluate(`(async () => {
    const { FishData } = await import('/src/game/digging/FishData.ts');
    const { ViewManager } = await import('/src/ui/ViewManager.ts');
    const d = FishData.Inst(), v = ViewManager.Inst(); ${body} })()`);
  const shot = async (name: string, wait = 500) => { await game.page.waitForTimeout(wait); await game.shot('grow/' + name); };
  try {
    await game.logIn('grower');
    await game.page.waitForTimeout(2500);
    for (const v of ['LetterView', 'GuideView', 'CommonRewardView']) await game.closeWindow(v).catch(() => {});
    await run(`d.SetWaBaoIntegrityInfo({isLogin:0,dataList:[{itemId:20101,maxIntegrity:5},{itemId:20102,maxIntegrity:5},{itemId:20103,maxIntegrity:5}]});
      v.OpenView('FishCollectRewardView', { orb_map: 1 })`);
    await shot('page1', 4000);
    await game.closeWindow('FishCollectRewardView');
    await run(`d.SetWaBaoInfo({...d.ResultData.WaBaoInfo, collectionBuyTimes:6, collectionLevelUpTime: Math.floor(Date.now()/1000)+5000}); v.OpenView('FishBoxUpView')`);
    await shot('boxuping', 1500);
    await game.closeWindow('FishBoxUpView');
    for (const v of ['LetterView', 'GuideView', 'CommonRewardView']) await game.closeWindow(v).catch(() => {});
    await run(`v.OpenView('FishAttrView', { attrList: d.GetEquipAttrListShow() })`);
    await shot('attr', 1000);
    console.log(game.errors.join('\n'));
  } finally { await game.close(); }
}, 240000);
