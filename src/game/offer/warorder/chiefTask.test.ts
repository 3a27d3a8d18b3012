/*
 * Runs server features and client data together to check that a weekly pass task about chiefs
 * counts one for a fight and p2 for a mop-up.
 */
import { expect, test } from 'vitest';
import { LINGZHU_OP_TYPE } from '#game/dungeon/chief/LINGZHU_OP_TYPE';
import { PB_CSLingZhuReq } from '#proto';
import { chiefsFeature } from '#server/features/chiefs';
import { role } from '#server/features/role';
import { attributeSources } from '#server/features/roleGrowth';
import { warOrderFeature } from '#server/features/warOrder';
import { joined } from '#tests/fixtures/joined';
import { loadTables } from '../../../../server/tables';
import { WarOrderTaskKind } from './WarOrder_OP_TYPE';
import { WarOrderCtrl } from './WarOrderCtrl';
import { WarOrderData } from './WarOrderData';

test('chiefs count for the pass each time, also those that were beaten long ago', () => {
  loadTables();
  const { player, logIn } = joined([WarOrderCtrl], [warOrderFeature, chiefsFeature]);
  attributeSources.push(() => [1, 2, 3, 4].map((type) => ({ type, add: 10_000_000 })));
  role.of(player).level = 40;
  logIn();
  // Takes the function of the first handler in the list, so the test relies on the chief request
  // being registered first.
  const [[, ask]] = chiefsFeature.handlers as [(typeof chiefsFeature.handlers)[number]];
  const { Fight, Mop } = LINGZHU_OP_TYPE;
  // Finds the weekly task by the word for chief in its description and reads its count afresh on
  // each call. Without such a task in the tables, the destructuring throws and the test fails.
  const beaten = () => {
    const data = WarOrderData.Inst();
    const { type } = data
      .GetTaskListByType(WarOrderTaskKind.Week)
      .find(({ describe }) => describe.includes('首领'))!;
    return data.GetTaskReceive(WarOrderTaskKind.Week)[type];
  };
  ask(player, PB_CSLingZhuReq.create({ type: Fight, p1: 1 }) as never);
  expect(beaten()).toBe(1);
  ask(player, PB_CSLingZhuReq.create({ type: Mop, p1: 1, p2: 3 }) as never);
  // The fight's 1 and the mop-up's p2 of 3 add up to 4.
  expect(beaten()).toBe(4);
});
