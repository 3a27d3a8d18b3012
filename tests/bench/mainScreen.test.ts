import { beforeAll, test } from 'vitest';
import { setBoxSet, startAuto } from '#game/box/autoOpening';
import { BoxData } from '#game/box/BoxData';
import { LetterCtrl } from '#game/guide/LetterCtrl';
import { PB_BoxSet } from '#proto';
import { TestClient } from '#tests/TestClient';
import { ViewManager } from '#ui/ViewManager';
import { figure } from './figure';

/** Milliseconds between two pictures on the screen. */
const frame = 16.7;
let client: TestClient;

beforeAll(async () => {
  client = await TestClient.start();
  await client.logIn();
  LetterCtrl.Inst().SendReq();
  await client.wait(1);
  ViewManager.Inst().ShowMain();
  await client.wait(3);
}, 60_000);

/** The script time of each frame while something holds. */
async function frameTimes(goesOn: (count: number) => boolean): Promise<number[]> {
  const { stage } = client.program;
  const times: number[] = [];
  const step = stage.step.bind(stage);
  stage.step = (seconds) => {
    const start = performance.now();
    step(seconds);
    times.push(performance.now() - start);
  };
  while (goesOn(times.length)) await client.frames();
  stage.step = step;
  return times;
}

test('the main screen at rest', async () => {
  const times = await frameTimes((count) => count < 600);
  const mean = times.reduce((sum, time) => sum + time, 0) / times.length;
  figure('Main screen at rest, script per frame', mean, 2, ' ms');
});

test('ten boxes that open by themselves', async () => {
  const opened = () => BoxData.Inst().GetBoxInfo()?.openNum ?? 0;
  setBoxSet(PB_BoxSet.create({ equipEqality: 9 }));
  startAuto();
  // One of a role's first boxes holds none of its own pieces and halts the others.
  await client.until('the right to welfare coins', () => client.isOpen('FuliBiOpenView'), 120);
  client.close('FuliBiOpenView');
  await client.wait(1);
  startAuto();
  const last = opened() + 10;
  const times = await frameTimes(() => opened() < last);
  figure('Ten boxes by themselves, longest frame', Math.max(...times), frame, ' ms');
});
