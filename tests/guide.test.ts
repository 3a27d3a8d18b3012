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

/** A new role reads its letter and takes the gift. */
async function takeLetter(name: string): Promise<void> {
  await client.logIn(name);
  await client.shows('LetterView');
  await client.wait(2);
  await client.tap('LetterView', 'BtnConfirm');
  await followFinger('LetterView', 'BtnMail');
  await client.shows('CommonRewardView');
}

/** Closes the gift and hears what the box is for. */
async function meetBox(): Promise<void> {
  client.close('CommonRewardView');
  await client.until('the guide speaks', () => isShown('GuideView', 'Leader'));
  await client.tap('GuideView', 'Block');
}

test.each([
  ['tall', 720, 1600],
  ['wide', 1600, 900],
])(
  'on a %s screen a new role is led from the letter through the first boxes to the wheel',
  async (name, width, height) => {
    client = await TestClient.start({ world: client?.world });
    client.program.uiRoot.setScreenSize(width, height);
    await takeLetter(name);
    await meetBox();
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

test('the finger waits for its button on a slow device and a bad connection, and follows who goes ahead', async () => {
  const box = ['MainView', 'BottomInfo/BtnBoxOpen'] as const;
  const wear = ['BoxEquipView', 'BtnEquip'] as const;
  const reconnect = async () => {
    await client.shows('WaitView');
    await client.until('the connection is back', () => !client.isOpen('WaitView'));
  };
  client = await TestClient.start({ world: client?.world });
  await takeLetter('slow');
  await meetBox();
  await followFinger(...box);
  // Other windows close while the box opens.
  for (let times = 0; times < 5; times++) {
    client.close('WaitView');
    await client.frames(2);
  }
  await followFinger(...wear);

  await client.until('the finger shows the box', () => isShown('GuideView', finger));
  client.cut();
  await client.tap('GuideView', finger);
  // That tap got lost with the connection.
  await reconnect();
  await followFinger(...box);
  await followFinger(...wear);

  await client.until('the finger shows the box', () => isShown('GuideView', finger));
  client.cut();
  await reconnect();
  await client.until('the finger still shows the box', () => isShown('GuideView', finger));
  client.find(...box).fireClick();
  await followFinger(...wear);
  await followFinger('FuliBiOpenView', 'Block');
});

test('the letter comes once for each role, also when roles change without a restart', async () => {
  client = await TestClient.start({ world: client?.world });
  await takeLetter('reader');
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
