/*
 * Checks the way from a key, given as number or text, through `ParseKey` to the declared window.
 */
import { expect, test } from 'vitest';
import { Mod } from './Mod';
import { ModManger } from './ModManger';

test('finds the window of a key, of a text key and of any key of a declared group', () => {
  class BoxWindow {}
  class GuildWindow {}
  class NewerWindow {}
  ModManger.DeclareView(Mod.Pet.PetBox, BoxWindow);
  ModManger.DeclareView(Mod.Guild, GuildWindow);
  const manager = ModManger.Inst();
  const viewOf = (key: number | string) => manager.GetView(manager.ParseKey(key).key);
  expect(viewOf('5006')).toBe(BoxWindow);
  // `ParseKey` turns the single key into its group, under which the window was declared.
  expect(viewOf(Mod.Guild.GuildInfo)).toBe(GuildWindow);
  // `Pet` was never declared as a group, so only its `PetBox` key leads to a window.
  expect(viewOf(Mod.Pet.PetInfo)).toBeUndefined();
  expect(manager.ParseKey('5001')).toEqual({ key: 5001, param_t: { modkey: 5001 } });
  ModManger.DeclareView(Mod.Pet.PetBox, NewerWindow);
  expect(viewOf(Mod.Pet.PetBox)).toBe(NewerWindow);
  expect(ModManger.TabMod(1)).toBe(ModManger.TabMod(1));
});
