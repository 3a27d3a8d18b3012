/*
 * Checks parseReport from text lines to the finished report, with the real tables loaded. Each
 * test parses its lines through parse, which leaves the result in the shared report variable for
 * the assertions and for the cleaning afterwards. Events are compared as short strings made by
 * told, so an expected list shows order, aim, waiting time and attached lines at once.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { Cfg } from '#config/tables/index';
import { PB_SCBattleReport, PB_SCBattleReward } from '#proto';
import { loadTables } from '#server/tables';
import type { BattleAttackerEventData } from './BattleEventData';
import { ENUM_BATTLE_EVENT_ATTACK } from './BattleEvents';
import { BattleReportData } from './BattleReportData';
import { parseReport } from './parseReport';

/** A role on the left against two monsters, in their first round. */
const begin = ['2 0 0 77 0 0', '2 3 1 1 0 0', '2 4 1 2 0 0', '1 1 0 0 0 0'];
/**
 * Skill ids that must exist in the passive table: the first has a kind that revives, the second
 * has not. The cases below depend on that difference.
 */
const revival = 25;
const rage = 27;

let report: BattleReportData;

// The parser looks up passive skills, monsters and costumes in Cfg, so the tables must be there
// before any case runs.
beforeAll(() => loadTables());
// Gives the pooled records back and destroys what the fighters hold.
afterEach(() => report.Clean());

function parse(lines: readonly string[], message = {}): BattleReportData {
  report = new BattleReportData(PB_SCBattleReport.create(message));
  parseReport(report, lines.join('\n'));
  return report;
}

/** An event as "type@position", its kind of attack, whom it is aimed at and the lines attached to it. */
function told(event: BattleAttackerEventData): string {
  const { type, p1, event_attack, target, dealyTime } = event;
  const kind = event_attack === ENUM_BATTLE_EVENT_ATTACK.NORMAL ? '' : ENUM_BATTLE_EVENT_ATTACK[event_attack];
  const aim = target === undefined ? '' : `>${target.index}`;
  // The map keeps the order in which types were first attached, so `5x1,7x1` also says that the
  // injury came before the life change.
  const lines = [...event.even_data].map(([line, list]) => `${line}x${list.length}`).join(',');
  return `${type}@${p1}${kind}${aim}${dealyTime ? ` ${dealyTime}s` : ''}[${lines}]`;
}

// In the first case the blow by 0 is normal, the one by 3 differs from the last attacker and is a
// counter-attack, and the next by 3 is a combo; `15 0 0` resets this, so the blow by 4 is normal
// again. In the case of senseless lines just `3 0` counts: position 1 is empty, `5 3 -10 0` is one
// number short, and `5 3 -10 0 5` names a source that does not exist.
test.each<[what: string, lines: string[], events: string[]]>([
  [
    'a blow, a counter-attack and a combo, until the attacker goes home',
    [
      '3 0',
      '5 3 -10 0 0',
      '7 3 90 100 0',
      '3 3',
      '5 0 -5 1 3',
      '3 3',
      '5 0 0 0 3',
      '15 0 0',
      '3 4',
      '5 0 5 0 4',
    ],
    ['3@0>3[5x1,7x1]', '3@3FANJI>0[5x1]', '3@3LIANJI>0[5x1]', '15@0[]', '3@4>0[5x1]'],
  ],
  [
    'a passive skill interrupts a blow and waits once somebody has lost life',
    ['3 0', `4 3 ${rage} 1`, '7 0 9 10 0', '7 0 8 10 0', `4 3 ${rage} 0`, '5 3 -1 0 0'],
    ['3@0>3[5x1]', '4@3>0 0.5s[7x2]'],
  ],
  ['a revival', ['3 0', `4 3 ${revival} 1`, '7 3 9 10 0', `4 3 ${revival} 0`], ['3@0[]', '999@3[7x1]']],
  ['a passive skill that no table knows', ['3 0', '4 3 9999 1', '7 3 9 10 0'], ['3@0[7x1]']],
  ['a blow at nobody but oneself has no target', ['3 0', '5 0 -1 0 0'], ['3@0[5x1]']],
  [
    'buffs that nobody casts stand for themselves, other effects without a cause are not played',
    ['15 0 0', '11 3 1 -2 1', '11 3 2 0 0', '15 0 0', '7 3 50 100 0'],
    ['15@0[]', '11@3[11x2]', '15@0[]'],
  ],
  ['a spirit and its cast', ['18 0 1 50 0', '19 0 1 1', '5 3 -9 0 0', '6 0'], ['18@0[]', '19@0>3[5x1,6x1]']],
  [
    'lines that make no sense',
    [
      '',
      '3',
      '3 x',
      '3 1',
      '3 0',
      '5 3 -10 0',
      '5 3 -10 0 5',
      '5 5 -1 0 0',
      '7 3 100 ',
      'abc',
      '<html>',
      '20 0 1',
    ],
    ['3@0[]'],
  ],
  ['line ends of other systems and double blanks', ['3 0\r', '5 3  1 0\r', '8\r'], ['3@0>3[5x1]']],
])('reads %s', (_what, lines, events) => {
  // The begin lines open round 1, so each case lists what was added after them.
  const round = parse([...begin, ...lines]).data_round.get(1)!;
  expect(round.data_event.map(told)).toEqual(events);
});

test('keeps what comes around a round with its beginning and its end', () => {
  parse([...begin, '7 0 80 100 0', '3 0', '8', '5 3 -1 0 0', '9 2', '']);
  const { data_event_begin, data_event_end } = report.data_round.get(1)!;
  expect([told(data_event_begin), told(data_event_end)]).toEqual(['1@1[7x1]', '8@0>3[5x1,9x1]']);
  expect(report.data_end).toBe(data_event_end);
  // The damage of 1 belongs to position 0, the last number of `5 3 -1 0 0`.
  expect([report.total_round, report.data_result.get(0)!.damage]).toEqual([1, 1]);
});

test('sums up its rewards; without any it takes those of the message', () => {
  const message = { rewardList: [PB_SCBattleReward.create({ itemId: 5 })] };
  const rewards = (lines: string[]) =>
    parse(lines, message).data_reward.map(({ item_id, num }) => [item_id, num]);
  // The two lines for 40001 add up to 150, and the result is sorted by id although 40001 came
  // first.
  expect(rewards(['10 40001 100', ...begin, '10 40000 20', '10 40001 50'])).toEqual([
    [40000, 20],
    [40001, 150],
  ]);
  // Without reward lines the message's item is used; its amount was never set and reads as 0.
  expect(rewards(begin)).toEqual([[5, 0]]);
});

test('dresses the fighters; who is in no table looks like a role', () => {
  const costume = Cfg.CfgFashion!.clothes[0]!;
  const skin = Cfg.CfgPetClothData!.all_pet_cloth[0]!;
  // The body id 999999 is in no table and the zeros mean no piece, so just the weapon is set.
  // Mount -1 is none, while angel 0 is a real row. Position 1 has no fighter, so the last line is
  // dropped.
  const dress = [`13 0 ${costume.clothes_id} 0 999999 0`, '14 0 -1 0', `16 4 ${skin.id}`, '16 1 1'];
  parse(['2 0 0 77', '2 3 1 999999', '2 4 2 1', '2 7 1 1', ...dress]);
  const [hero, stranger, pet] = report.fighters();
  expect(hero!.drawer.Appearance).toMatchObject({
    surfaceWeapon: costume.res_id,
    surfaceAngel: Cfg.CfgAngelData!.angel_res[0]!.angle_res_id,
  });
  expect(hero!.drawer.Appearance.surfaceBody).toBeUndefined();
  // The stranger was sent as a monster, yet gets type 0 and the role's model, because id 999999
  // has no row.
  expect([hero, stranger, pet].map((vo) => [vo?.type, vo?.drawer.id_arm])).toEqual([
    [0, '10001'],
    [0, '10001'],
    [2, String(skin.res_id)],
  ]);
  // Position 7 is not on the field, so three of the four fighter lines count.
  expect(report.count_role).toBe(3);
});
