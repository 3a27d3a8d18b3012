import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from './GamePage';

const finger = ['GuideView', 'Finger/ClickFrame'] as const;
let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open();
  await game.logIn('小勇士');
});
afterAll(() => game.close());

/** Taps a part once it can be seen. */
async function tap(view: string, part: string): Promise<void> {
  await game.shows(view, part);
  await game.page.waitForTimeout(300);
  await game.tap(view, part);
}

test('a new role opens three boxes, wears what is better, sells the rest and grows stronger', async () => {
  await game.shows('LetterView', 'BtnConfirm');
  await game.page.waitForTimeout(3000); // the letter unfolds
  await game.shot('boxes/0-letter');
  await game.pressUntil('LetterView', 'BtnConfirm', () => game.isShown(...finger));
  await tap(...finger);
  await game.shows('CommonRewardView');
  await game.shot('boxes/1-gift');
  await game.closeWindow('CommonRewardView');
  await tap('GuideView', 'Block');
  const before = await game.power();
  for (const box of [1, 2, 3]) {
    await tap(...finger);
    await game.shows('BoxEquipView', 'BtnEquip');
    await game.page.waitForTimeout(500);
    await game.shot(`boxes/2-piece-${box}`);
    if (box < 3) await tap(...finger);
    else await tap('BoxEquipView', 'BtnEquip');
    // What a better piece has replaced lies in the box now.
    await game.pressUntil('BoxEquipView', 'BtnSale', async () => !(await game.isOpen('BoxEquipView')));
  }
  await expect.poll(() => game.power(), { timeout: 20_000 }).toBeGreaterThan(before);
  await game.page.waitForTimeout(1500);
  await game.shot('boxes/3-stronger');
  expect(game.errors).toEqual([]);
});
