import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AngelData } from '#game/angel/AngelData';
import type { UIText } from '#platform/ui/UIText';
import { PB_CSAngelReq } from '#proto';
import { chance } from '#server/chance';
import { playVeteran } from './fixtures/veteran';
import type { TestClient } from './TestClient';

let client: TestClient;
const view = 'AngelView';
const level = () => AngelData.Inst().Info.angelLevel;
const isVisible = (path: string) => client.find(view, path).isVisible;

beforeEach(async () => {
  ({ client } = await playVeteran(60));
  await client.open(view);
});
afterEach(() => vi.mocked(chance.next).mockRestore?.());

test('levels that come at once land one after another, and all at once when the player looks away', async () => {
  // Lucky enough for two levels.
  vi.spyOn(chance, 'next').mockReturnValue(0.05);
  await client.tap(view, 'UpComp/BtnUp');
  await client.until('the levels are on their way', () => isVisible('UpComp/BaoJi'));
  const seen: number[] = [];
  for (const seconds of [1.8, 0.2, 0.5, 0.5]) {
    seen.push(level());
    await client.wait(seconds, 0.02);
  }
  expect([...seen, level()]).toEqual([0, 0, 1, 2, 2]);
  expect([isVisible('UpComp/BaoJi'), isVisible('UpComp/Block')]).toEqual([false, false]);

  await client.tap(view, 'UpComp/BtnUp');
  await client.until('the levels are on their way', () => isVisible('UpComp/BaoJi'));
  client.close(view);
  expect(level()).toBe(4);
});

test('a tap while the first one is unanswered asks for nothing', async () => {
  await client.open(view);
  const before = client.sent(PB_CSAngelReq).length;
  const button = client.find(view, 'UpComp/BtnUp');
  vi.spyOn(chance, 'next').mockReturnValue(0.9);
  button.fireClick();
  button.fireClick();
  await client.frames(5);
  expect([client.sent(PB_CSAngelReq).length - before, level()]).toEqual([1, 1]);
});

test('a piece of holy attire rises; an empty slot tells how it is filled', async () => {
  await client.tap(view, 'UpComp/Slot3');
  expect(client.texts.at(-1)).toBe('完成主线任务激活法阵圣装');
  await client.tap(view, 'UpComp/Slot0');
  await client.shows('HolAttireUpView');
  await client.tap('HolAttireUpView', 'BtnUp');
  await client.frames(3);
  expect(client.find<UIText>('HolAttireUpView', 'Cost0/TxtNum').text).toBe('92/11');
  client.close('HolAttireUpView');
  expect(client.errors).toEqual([]);
});
