import { CommonId } from '#framework/enums/CommonId';
import { ItemData } from '#game/bag/ItemData';

/** What a new account owns: some of every kind, so that each window has something to show. */
const samples: readonly (readonly [first: number, last: number, num: number])[] = [
  [CommonId.Gold, CommonId.Gold, 200_000],
  [CommonId.Diamond, CommonId.Diamond, 20_000],
  [CommonId.Box, CommonId.Box, 500],
  // Materials and tickets.
  [40005, 40009, 100],
  [40010, 40010, 10],
  [40011, 40032, 100],
  [40034, 40040, 100],
  [40053, 40079, 100],
  [40027, 40027, 5000],
  [40080, 40080, 3000],
  [40087, 40133, 60],
  // As many arena tickets as may be held, and those of a day for the arena across servers.
  [40090, 40090, 3],
  [40060, 40060, 5],
  [40140, 40143, 5],
  [40150, 40151, 3],
  [40170, 40170, 3],
  [40226, 40228, 4],
  [40234, 40235, 2],
  [40500, 40505, 30],
  [40691, 40692, 50],
  [40801, 40903, 2000],
  [40906, 40906, 2000],
  [41100, 41100, 50],
  [68000, 68000, 100],
  [70107, 70107, 500],
  // A costume, digging finds, trial spoils, holy attire.
  [40300, 40303, 1],
  [20101, 20108, 3],
  [30001, 30004, 2],
  [31001, 31001, 1],
  // Fragments of the mounts that there are, gems and their drawings.
  [55000, 55000, 120],
  [55002, 55002, 120],
  [55005, 55005, 120],
  [57000, 57011, 5],
  ...Array.from({ length: 10 }, (_, type): [number, number, number] => [
    57012 + type * 6,
    57012 + type * 6,
    6,
  ]),
  [58000, 58003, 1],
  // Titles, gifts, the models of blocks.
  [59000, 59000, 1],
  [60001, 60008, 2],
  [61001, 61006, 3],
  [69000, 69001, 1],
  // The souls and contracts of spirits.
  [81000, 81004, 30],
  [82000, 82004, 150],
];

export function sampleItems(): [id: number, num: number][] {
  return samples.flatMap(([first, last, num]) =>
    Array.from({ length: last - first + 1 }, (_, index): [number, number] => [first + index, num]).filter(
      ([id]) => ItemData.Inst().GetBigType(id) !== null,
    ),
  );
}
