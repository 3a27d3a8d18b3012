import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { frames } from '#tests/fixtures/frames';
import { HandleCollector } from '../handles/HandleCollector';
import { RemindGroupMonitor } from '../handles/RemindGroupMonitor';
import { RemindRegister } from '../handles/RemindRegister';
import { Mod } from '../mod/Mod';
import { ModManger } from '../mod/ModManger';
import { CreateSMD, smartdata } from '../smartdata/smartdata';
import { RemindCtrl } from './RemindCtrl';

class Record {
  @smartdata gifts = 0;
}

const reminds = RemindCtrl.Inst();
let owner: HandleCollector;
let record: Record;

beforeEach(() => {
  frames(6);
  owner = HandleCollector.Create();
  record = CreateSMD(Record);
});
afterEach(() => HandleCollector.Destory(owner));

test('counts 100 ms after a change and tells every group that holds the key', () => {
  const [main, fishBox, single, own, other] = [vi.fn(), vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  owner.KeyAdd(
    'count',
    RemindRegister.Create(Mod.Main.View, record, () => record.gifts, 'gifts'),
  );
  owner.Add(RemindGroupMonitor.Create(Mod.Main, main));
  owner.Add(RemindGroupMonitor.Create(Mod.FishBox, fishBox, true));
  owner.Add(RemindGroupMonitor.Create(ModManger.TabMod(Mod.Main.View), single));
  owner.Add(RemindGroupMonitor.Create({ main: Mod.Main.View, pet: Mod.Pet.View }, own));
  owner.Add(RemindGroupMonitor.Create(Mod.Pet, other));
  expect(fishBox).toHaveBeenCalledOnce();

  record.gifts = 1;
  frames(4);
  expect(reminds.GetRemindNum(Mod.Main.View)).toBe(0);
  // Too soon for a recount of its own, but in time for the one that waits.
  record.gifts = 3;
  frames(4);
  expect(reminds.GetGroupNum(Mod.FishBox)).toBe(3);
  expect([main, fishBox, single, own, other].map(({ mock }) => mock.calls.length)).toEqual([1, 2, 1, 1, 0]);

  owner.KeyRemove('count');
  expect(reminds.GetGroupNum(Mod.Main)).toBe(0);
  expect(main).toHaveBeenCalledOnce();
});

test.each([5, 20, 30, 50, 60, 144])('counts what changes last at %d frames a second', (rate) => {
  owner.Add(RemindRegister.Create(Mod.Main.View, record, () => record.gifts));
  for (let gifts = 1; gifts <= 20; gifts++) {
    record.gifts = gifts;
    frames(1, 1 / rate);
  }
  frames(Math.ceil(rate / 5) + 1, 1 / rate);
  expect(reminds.GetRemindNum(Mod.Main.View)).toBe(20);
});

test('sums watched groups only', () => {
  owner.Add(RemindRegister.Create(Mod.Pet.PetGem, record, () => 1));
  owner.Add(RemindRegister.Create(Mod.Pet.PetSkill, record, () => 1));
  record.gifts = 1;
  frames(10);
  expect(reminds.GetGroupNum(Mod.Pet)).toBe(0);
  owner.Add(RemindGroupMonitor.Create(Mod.Pet, () => {}));
  expect(reminds.GetGroupNum(Mod.Pet)).toBe(2);
});

test('an ended registration is not counted any more', () => {
  const count = vi.fn(() => 1);
  owner.KeyAdd('count', RemindRegister.Create(Mod.Bag.View, record, count));
  record.gifts = 1;
  frames();
  owner.KeyRemove('count');
  frames(10);
  expect(count).not.toHaveBeenCalled();
});
