// Makes the sounds and the music of the bundle: `node scripts/sounds.mjs` writes them to assets/audio.
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(import.meta.dirname, '../assets/audio');

/** The frequency of a note, counted in half-tones from the middle C. */
const pitch = (note) => 261.63 * 2 ** (note / 12);

const voices = {
  /** A soft bell. */
  bell: (phase, age) =>
    Math.sin(phase) +
    0.35 * Math.sin(2 * phase) * Math.exp(-6 * age) +
    0.15 * Math.sin(5.4 * phase) * Math.exp(-14 * age),
  /** A plucked string. */
  pluck: (phase, age) =>
    Math.sin(phase) +
    0.5 * Math.sin(2 * phase) * Math.exp(-5 * age) +
    0.3 * Math.sin(3 * phase) * Math.exp(-9 * age),
  /** A flute that breathes a little. */
  pad: (phase, age) => (Math.sin(phase) + 0.25 * Math.sin(2.003 * phase)) * (1 + 0.12 * Math.sin(9 * age)),
  drum: (_phase, age) => Math.sin(2 * Math.PI * (48 * age + 5 * (1 - Math.exp(-22 * age)))),
  noise: () => noise(),
};

let seed = 1;
/** The same noise in every run, so that the files only change with this script. */
function noise() {
  seed = (seed * 16807) % 2147483647;
  return seed / 1073741823.5 - 1;
}

/**
 * A tone: when it begins, its note, how long it lasts, how loud it is. `slide` moves it by half-tones on the way,
 * `attack` lets it swell, `soft` takes the edge off noise.
 */
function play(
  samples,
  rate,
  { at = 0, note = 0, length, loud = 0.3, voice = 'bell', slide = 0, attack = 0.004, soft = 0 },
) {
  let phase = 0;
  let smooth = 0;
  const count = Math.round(length * rate);
  for (let index = 0; index < count; index++) {
    const age = index / rate;
    phase += (2 * Math.PI * pitch(note + (slide * index) / count)) / rate;
    const fade =
      Math.min(1, age / attack) *
      Math.exp((-4.5 * index) / count) *
      Math.min(1, (count - index) / (0.02 * rate));
    smooth = soft * smooth + (1 - soft) * voices[voice](phase, age);
    // What rings on past the end is heard at the beginning, so that music can go round.
    samples[(Math.round(at * rate) + index) % samples.length] += smooth * fade * loud;
  }
}

function write(name, seconds, rate, tones) {
  const samples = new Float64Array(Math.round(seconds * rate));
  for (const tone of tones) play(samples, rate, tone);
  const file = Buffer.alloc(44 + samples.length * 2);
  file.write('RIFF', 0);
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(rate, 24);
  file.writeUInt32LE(rate * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples.length * 2, 40);
  samples.forEach((value, index) => {
    file.writeInt16LE(Math.round(Math.tanh(value) * 32000), 44 + index * 2);
  });
  writeFileSync(join(folder, `${name}.wav`), file);
}

const row = (notes, step, tone) => notes.map((note, index) => ({ ...tone, at: index * step, note }));

/** Effects are short and bright, music is long and mellow. */
const effect = (name, seconds, tones) => write(name, seconds, 22050, tones);
const music = (name, seconds, tones) => write(name, seconds, 11025, tones);

mkdirSync(folder, { recursive: true });
effect('tap', 0.09, [{ note: 16, length: 0.08, slide: 5, loud: 0.35 }]);
effect('hit', 0.22, [
  { length: 0.2, voice: 'noise', soft: 0.7, loud: 0.9 },
  { length: 0.2, voice: 'drum', loud: 0.7 },
]);
effect('equip', 0.35, [
  { length: 0.1, voice: 'noise', soft: 0.4, loud: 0.35 },
  ...row([19, 26], 0.05, { length: 0.28, loud: 0.25 }),
]);
effect('coins', 0.5, row([28, 33, 31, 36], 0.07, { length: 0.28, loud: 0.2 }));
effect('charge', 0.3, [{ note: 4, slide: 12, length: 0.3, attack: 0.12, voice: 'pad', loud: 0.5 }]);
effect('burst', 0.7, [
  { length: 0.5, voice: 'noise', soft: 0.8, loud: 0.8 },
  ...row([12, 16, 19, 24], 0.04, { length: 0.55, loud: 0.22 }),
]);
effect('activate', 0.8, row([12, 19, 24, 28], 0.08, { length: 0.5, loud: 0.25 }));
effect('level-up', 0.9, row([12, 14, 16, 19, 24], 0.09, { length: 0.5, loud: 0.28, voice: 'pluck' }));
effect('reward', 0.9, row([7, 12, 16, 19, 24, 28], 0.06, { length: 0.55, loud: 0.2 }));

/** Chords below, a tune above: each bar has its chord, each beat its note (nothing: a rest). */
function song({ bars, beat, tune, chord, melody, bass }) {
  const bar = beat * 4;
  return bars.flatMap((notes, index) => [
    ...notes.map((note) => ({ at: index * bar, note: note - 12, length: bar * 1.3, ...chord })),
    ...bass.map((when) => ({
      at: index * bar + when * beat,
      note: notes[0] - 24,
      length: beat * 1.5,
      voice: 'pluck',
      loud: 0.2,
    })),
    ...tune[index].flatMap((note, step) =>
      note === null
        ? []
        : [{ at: index * bar + (step * bar) / tune[index].length, note, length: beat * 2.2, ...melody }],
    ),
  ]);
}

const _ = null;
music(
  'meadow',
  16,
  song({
    beat: 0.5,
    bars: [
      [0, 4, 7],
      [9, 12, 16],
      [5, 9, 12],
      [7, 11, 14],
      [0, 4, 7],
      [4, 7, 11],
      [5, 9, 12],
      [7, 12, 14],
    ],
    tune: [
      [16, _, 19, 16],
      [12, _, 9, 12],
      [14, 16, 12, _],
      [14, _, _, 7],
      [16, _, 19, 24],
      [23, _, 19, 16],
      [21, 19, 16, 14],
      [14, _, 12, _],
    ],
    chord: { voice: 'pad', attack: 0.35, loud: 0.07 },
    melody: { voice: 'bell', loud: 0.16 },
    bass: [0, 2],
  }),
);
music('battle', 9.6, [
  ...song({
    beat: 0.4,
    bars: [
      [9, 12, 16],
      [5, 9, 12],
      [7, 11, 14],
      [4, 8, 11],
      [9, 12, 16],
      [5, 9, 12],
    ],
    tune: [
      [21, _, 24, 21, 19, _, 16, _],
      [17, _, 21, 17, 16, _, 12, _],
      [19, _, 23, 19, 17, _, 14, _],
      [16, 17, 20, _, 23, _, 20, _],
      [21, 24, 28, _, 24, _, 21, _],
      [17, 21, 24, _, 20, _, 16, _],
    ],
    chord: { voice: 'pad', attack: 0.1, loud: 0.06 },
    melody: { voice: 'pluck', loud: 0.13 },
    bass: [0, 1, 1.5, 2, 3, 3.5],
  }),
  ...Array.from({ length: 24 }, (_beat, index) => ({
    at: index * 0.4,
    length: 0.22,
    voice: 'drum',
    loud: index % 2 ? 0.12 : 0.28,
  })),
]);
