import { afterAll, expect, test } from 'vitest';
import { PB_CSBoxReq } from '#proto';
import { TestClient } from './TestClient';

let client: TestClient;
afterAll(() => client.world.close());

const finger = 'Finger/ClickFrame';
const isShown = (view: string, path: string) => client.isOpen(view) && client.find(view, path).isShown;

/** Waits for the finger and taps it; answers where it pointed. */
async function followFinger(view: string, path: string): Promise<void> {
  await client.until(`the finger shows ${path}`, () => isShown('GuideView', finger) && isShown(view, path));
  await client.frames(2);
  const middleOf = (of: string, part: string) => {
    const target = client.find(of, part);
    return target.localToRoot({ x: target.width / 2, y: target.height / 2 });
  };
  const [tip, button] = [middleOf('GuideView', finger), middleOf(view, path)];
  expect(Math.hypot(tip.x - button.x, tip.y - button.y)).toBeLessThan(1);
  await client.tap('GuideView', finger);
}

test.each([
  ['tall', 720, 1600],
  ['wide', 1600, 900],
])(
  'on a %s screen a new role is led from the letter through the first boxes to the wheel',
  async (name, width, height) => {
    client = await TestClient.start({ world: client?.world });
    client.program.uiRoot.setScreenSize(width, height);
    await client.logIn(name);
    await client.shows('LetterView');
    await client.wait(2);
    await client.tap('LetterView', 'BtnConfirm');
    await followFinger('LetterView', 'BtnMail');
    await client.shows('CommonRewardView');
    client.close('CommonRewardView');

    await client.until('the guide speaks', () => isShown('GuideView', 'Leader'));
    await client.tap('GuideView', 'Block');
    for (let box = 1; box <= 3; box++) {
      await followFinger('MainView', 'BottomInfo/BtnBoxOpen');
      await client.shows('BoxEquipView');
      await followFinger('BoxEquipView', 'BtnEquip');
      await client.wait(1);
      // What a better piece has replaced is sold.
      if (client.isOpen('BoxEquipView')) await client.tap('BoxEquipView', 'BtnSale');
    }
    expect(client.sent(PB_CSBoxReq).length).toBeGreaterThan(4);

    await followFinger('FuliBiOpenView', 'Block');
    await client.until('the guide speaks', () => isShown('GuideView', 'Leader'));
    await client.tap('GuideView', 'Block');
    await client.until('the finger shows the new entry', () => isShown('GuideView', finger));
    await client.tap('GuideView', finger);
    await followFinger('FuLiBiHeadView', 'FuLiBiView/BtnZhuanPan');
    await followFinger('FuLiBiZhuanPanView', 'BtnSure');
    await client.wait(3);
    client.close('CommonRewardView');
    await followFinger('FuLiBiZhuanPanView', 'BlockGuide');
    expect(client.isOpen('FuLiBiZhuanPanView')).toBe(false);
    expect(client.errors).toEqual([]);
  },
);

test('the letter comes once for each role, also when roles change without a restart', async () => {
  client = await TestClient.start({ world: client?.world });
  await client.logIn('reader');
  await client.shows('LetterView');
  await client.wait(2);
  await client.tap('LetterView', 'BtnConfirm');
  await followFinger('LetterView', 'BtnMail');
  await client.shows('CommonRewardView');
  client = await client.restart();
  await client.logIn('reader');
  await client.wait(3);
  expect(client.isOpen('LetterView')).toBe(false);
  expect(isShown('GuideView', finger)).toBe(false);

  const { LoginCtrl } = await import('#game/login/LoginCtrl');
  LoginCtrl.Inst().OnLougout();
  await client.logIn('other');
  await client.shows('LetterView');
  expect(client.errors).toEqual([]);
});
