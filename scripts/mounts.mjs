// Draws the mounts and writes their puppets: `node scripts/mounts.mjs`, to assets/actors/ride.
import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { band, dot, folder, gold, line, picture, shape, shine, stroke, wood } from './drawing.mjs';

const eye = (x, y) =>
  `<ellipse cx="${x}" cy="${y}" rx="6" ry="8.5" fill="#2c1a2c"/><circle cx="${x + 2}" cy="${y - 3.5}" r="2.6" fill="#fff"/>`;
/** Reaches out behind the rider. */
const wing = (fill) =>
  shape(
    'M70 110C44 112 22 104-4 98c6-8-6-12-22-16 6-8-6-14-20-20 34-18 84-14 108 4 16 12 20 28 16 44z',
    fill,
  ) + stroke('M-16 66q44-2 72 24M-2 86q32 0 56 16', line, 3, 'opacity=".4"');

// ---- bodies (200 x 170): the back at y 78, the belly at y 150, the rider at x 70

const trunk = 'M18 114c0-26 16-38 46-38h48c26 0 36 16 36 38s-10 36-34 36H50c-22 0-32-14-32-36z';
const bodies = {
  /** A horse; the extras make it another animal. */
  horse: ({ accent, horn, horns, wings, flames }) => [
    shape(
      'M20 110c0-24 16-34 44-34 26 0 40 2 54 2 0-30 10-54 30-62 22-6 42 12 48 36 2 12-8 18-18 16-12-2-20-4-26 2-8 12 0 34-10 54-6 16-18 26-36 26H50c-20 0-30-16-30-40z',
      'url(#main)',
    ),
    shape('M142 24L138 2l18 14z', 'url(#main)', 4.5),
    flames
      ? shape(
          'M112 88c-12-10-8-24 0-28-8-12 0-24 8-26-6-14 6-26 22-26 8 0 12 6 14 12-20 8-28 34-24 66z',
          accent,
          4.5,
        )
      : shape('M114 84c-6-30 6-66 30-72 8-2 14 2 14 8-20 8-28 34-24 62z', accent, 4.5),
    horn ? shape('M158 18L172-14l6 32z', 'url(#trim)', 4) : '',
    horns
      ? shape(
          'M150 18c-20-2-26-14-22-26 6 10 14 12 26 10zM166 14c16-2 24-12 22-24-8 8-16 10-24 8z',
          '#fff3d0',
          4,
        )
      : '',
    eye(166, 42),
    `<ellipse cx="188" cy="56" rx="2.5" ry="4" fill="${line}"/>`,
    wings ? wing('#ffffff') : '',
    shine('M34 96q12-12 34-12', 6),
  ],
  /** A wolf, a leopard: a round head low before the body. */
  beast: ({ accent, spots }) => [
    shape(trunk, 'url(#main)'),
    shape('M118 44L112 10l28 18zM158 28l24-20 4 34z', 'url(#main)', 4.5),
    spots
      ? [
          [44, 96],
          [68, 90],
          [92, 100],
          [58, 118],
          [84, 124],
          [34, 116],
        ]
          .map(
            ([x, y]) =>
              `<circle cx="${x}" cy="${y}" r="6" fill="none" stroke="${accent}" stroke-width="4.5"/>`,
          )
          .join('')
      : '',
    shape('M150 26c-28 0-44 18-44 42s18 40 46 40 44-18 44-40-18-42-46-42z', 'url(#main)'),
    `<path d="M160 70c20-4 34 2 34 8-2 16-18 28-40 28-14 0-24-4-30-10 6-14 18-24 36-26z" fill="${accent}" opacity="${spots ? 0.25 : 1}"/>`,
    eye(146, 62),
    eye(178, 62),
    shape('M160 76h14l-7 8z', line, 2),
    stroke('M167 84q-4 10-14 6M167 84q4 8 12 5', line, 3.5),
    shine('M30 98q10-12 32-14', 6),
  ],
  /** A rhinoceros in plates of stone. */
  rhino: ({ accent }) => [
    shape('M14 112c0-30 18-44 54-44h44c30 0 44 18 44 44s-14 40-40 40H50c-24 0-36-14-36-40z', 'url(#main)'),
    shape(
      'M20 92c8-22 30-32 58-30l-6 40q-28 8-52-10zM82 62c28-2 48 4 58 18l-14 26q-26 6-50-4z',
      'url(#trim)',
      4.5,
    ),
    shape('M130 52l-2-22 22 14z', 'url(#main)', 4.5),
    shape('M126 72c6-18 22-26 40-22 20 4 30 22 30 40 0 14-10 22-28 22-28 0-46-16-42-40z', 'url(#main)'),
    shape('M178 58c4-14 10-24 18-30 4 16 2 32-6 44z', accent, 4.5),
    eye(156, 78),
    stroke('M176 100q8 2 14-4', line, 3.5),
    shine('M36 82q12-10 30-10', 6),
  ],
  /** Half eagle, half lion. */
  griffin: ({ accent }) => [
    shape(trunk, 'url(#main)'),
    shape(
      'M112 96c-4-40 10-74 42-74 22 0 38 14 38 34 0 18-14 26-26 28-8 18-18 30-34 30-12 0-18-8-20-18z',
      '#fffaf0',
    ),
    shape('M178 44c14 0 22 8 20 22-2 6-8 8-10 12-4-8-14-10-20-12z', accent, 4.5),
    shape('M132 28L122 6l24 10z', '#fffaf0', 4.5),
    eye(160, 48),
    wing('url(#trim)'),
  ],
  dragon: ({ accent }) => [
    shape(trunk, 'url(#main)'),
    shape(
      'M104 100c4-44 18-80 48-82 24-2 44 12 46 32 0 14-12 20-28 20-18 0-20 6-24 24-4 16-14 26-26 24-10-2-16-8-16-18z',
      'url(#main)',
    ),
    shape(
      'M124 34c-14-6-18-18-14-30 8 8 16 10 26 10zM146 20c-4-12 2-20 10-24 0 10 4 14 10 20z',
      '#fff3d0',
      4,
    ),
    shape('M60 150c30 2 62-4 76-30l10 4c-6 18-16 28-34 28z', accent, 4),
    shape('M108 64l-16-6 12-8-8-14 18 2z', accent, 4),
    eye(166, 38),
    `<ellipse cx="190" cy="46" rx="2.5" ry="3.5" fill="${line}"/>`,
    stroke('M170 60q14 2 24-4', line, 3.5),
    wing('url(#trim)'),
  ],
  /** A carriage of something round. */
  pumpkin: ({ accent }) => [
    shape('M100 62C60 50 12 64 12 104c0 30 30 46 88 46s88-16 88-46c0-40-48-54-88-42z', 'url(#main)'),
    stroke('M62 64c-24 24-24 60 0 82M138 64c24 24 24 60 0 82', line, 4, 'opacity=".5"'),
    `<rect x="120" y="84" width="38" height="36" rx="14" fill="#ffe9a8" stroke="${line}" stroke-width="5"/>`,
    band('M158 64c4-22 24-24 28-10 2 10-10 12-12 4', accent, 4),
    shine('M26 94q6-20 24-24', 6),
  ],
  sleigh: ({ accent }) => [
    shape(
      'M10 60c18 0 20 34 44 34h68c24 0 34-22 58-22 10 0 14 8 10 16-10 26-32 46-62 46H58C28 134 8 100 10 60z',
      'url(#main)',
    ),
    stroke('M22 78c8 22 22 34 42 34h64c18 0 32-8 42-20', 'url(#trim)', 6),
    band('M30 156h130c20 0 32-10 32-26', accent, 5),
    stroke('M60 136v18M124 136v18', line, 7),
  ],
  carpet: ({ accent }) => [
    shape('M4 96c30-16 60 12 96-2s66-14 96 0l-8 32c-28-12-56-12-88 0s-66-14-90 4z', 'url(#main)'),
    stroke('M16 106c28-12 54 12 86 0s56-12 78-2', 'url(#trim)', 6),
    [14, 186].map((x) => shape(`M${x - 6} 122l4 22 6-8 6 8-2-24z`, accent, 4)).join(''),
    dot(100, 106, 8, accent, 4),
  ],
  chariot: ({ accent }) => [
    shape('M14 84h112l36-26 30 14-10 56-34 22H34L12 126z', 'url(#main)'),
    shape('M120 84l36-22 18 10-10 26h-44z', '#8fe4f5', 4.5),
    stroke('M20 108q50 4 94 0', 'url(#trim)', 8),
    dot(184, 112, 8, accent, 4),
    [30, 52, 74, 96].map((x) => dot(x, 132, 4, 'url(#trim)')).join(''),
    shine('M24 94q30-2 60-2'),
  ],
  train: ({ accent }) => [
    shape('M14 66h66v84H14z', 'url(#trim)'),
    shape('M76 92h92c16 0 24 12 24 28s-8 30-24 30H76z', 'url(#main)'),
    shape('M148 92l-6-38h30l-6 38z', accent),
    stroke('M98 96q-8 26 0 50M122 96q-8 26 0 50', '#fff', 7, 'opacity=".8"'),
    dot(184, 118, 9, '#ffe27a', 4),
    shape('M6 66q40-18 82 0l-4 10H10z', accent, 4.5),
  ],
  ark: ({ accent }) => [
    shape('M6 84c34 10 150 10 188-8-6 44-30 74-74 74H72C34 150 12 126 6 84z', 'url(#main)'),
    stroke('M20 104q80 14 158-4', 'url(#trim)', 7),
    shape('M152 78C150 44 160 20 182 8c6 24 4 48-6 68z', accent, 4.5),
    dot(60, 126, 8, '#8fe4f5', 4),
    dot(92, 130, 8, '#8fe4f5', 4),
    dot(124, 126, 8, '#8fe4f5', 4),
  ],
};

// ---- tails (64 x 80, held at the upper right) and what carries the body

const tails = {
  horse: ({ accent }) =>
    shape('M58 10C34 2 14 18 12 46c0 14-4 20-8 26 22 4 36-10 38-28 0-12 8-18 18-20z', accent, 4.5),
  fluffy: ({ accent }) =>
    shape('M58 34C40 44 26 34 22 16 6 26 0 50 14 64c14 12 38 8 48-12z', 'url(#main)', 4.5) +
    `<path d="M21 20C9 28 4 46 12 58c4-4 10-22 9-38z" fill="${accent}"/>`,
  thin: ({ accent }) => band('M58 20C30 14 14 30 20 54', 'url(#main)', 5) + dot(20, 62, 9, accent, 4),
  dragon: ({ accent }) =>
    shape('M60 14C44 8 24 20 22 46l-14 14c20 6 32 0 34-16 2-8 10-12 18-12z', 'url(#main)', 4.5) +
    shape('M12 54L2 76l24-8z', accent, 4),
};
const feet = {
  hoof: ({ leg }) => [shape('M6 4h20v26H6z', leg, 4.5), shape('M5 27h22l2 12H4z', line, 4)],
  paw: ({ leg }) => [
    shape('M7 4h18v22c6 2 6 14 0 14H6c-4 0-4-8 0-14z', leg, 4.5),
    stroke('M16 34v4M22 33v4', line, 3),
  ],
  wheel: () => [
    dot(28, 28, 24, 'url(#trim)', 5),
    dot(28, 28, 15, '#7a5232', 4),
    stroke('M28 8v40M8 28h40M14 14l28 28M42 14L14 42', '#ffe9b8', 4),
    dot(28, 28, 6, '#ffd36b', 3.5),
  ],
};

// ---- puppets

const wave = (time, low, high) => [
  [0, low],
  [time / 2, high],
  [time, low],
];
const hurt = {
  x: [
    [0, 0, 'quadOut'],
    [0.1, -12],
    [0.4, 0],
  ],
  angle: [
    [0, 0, 'quadOut'],
    [0.1, 6],
    [0.4, 0],
  ],
};
const leap = {
  x: [
    [0, 0],
    [0.2, -12, 'quadOut'],
    [0.3, 30],
    [0.6, 0],
  ],
  angle: [
    [0, 0],
    [0.2, 10],
    [0.3, -6],
    [0.6, 0],
  ],
};

/** Four legs run, wheels turn, everything else floats. */
function carriers(id, { foot }) {
  if (foot === undefined) return { bones: {}, back: {}, front: {}, run: {}, die: {} };
  const picture = `actors/ride/parts/${id}-foot`;
  if (foot === 'wheel') {
    const turn = {
      angle: [
        [0, 0, 'linear'],
        [0.6, -360],
      ],
    };
    return {
      bones: { w1: { parent: 'root', at: [-40, 28] }, w2: { parent: 'root', at: [62, 28] } },
      back: {},
      front: { w1: { bone: 'w1', picture }, w2: { bone: 'w2', picture } },
      run: { w1: turn, w2: turn },
      die: {},
    };
  }
  const leg = (x, y) => ({ parent: 'body', at: [x, y] });
  const slot = (bone, color) => ({ bone, picture, at: [0, -18], color });
  const step = (swing) => ({ angle: wave(0.48, swing, -swing) });
  const fold = (angle) => ({
    angle: [
      [0, 0],
      [0.4, angle],
    ],
  });
  return {
    bones: { b1: leg(-48, 12), b2: leg(-28, 14), f1: leg(26, 12), f2: leg(44, 14) },
    back: { b2: slot('b2', '#c8b8c0'), f2: slot('f2', '#c8b8c0'), b1: slot('b1'), f1: slot('f1') },
    front: {},
    run: { b1: step(36), b2: step(-36), f1: step(-36), f2: step(36) },
    die: { b1: fold(-70), b2: fold(-70), f1: fold(70), f2: fold(70) },
  };
}

function puppet(id, mount) {
  const { bones, back, front, run, die } = carriers(id, mount);
  const isFloating = mount.foot === undefined;
  const lift = isFloating ? 16 : 0;
  const tail = mount.tail && {
    tail: { bone: 'tail', picture: `actors/ride/parts/${id}-tail`, at: [-22, -22] },
  };
  const sway = (time, low, high) => (mount.tail ? { tail: { angle: wave(time, low, high) } } : {});
  const data = {
    bones: {
      root: {},
      body: { parent: 'root', at: [10, 30 + lift] },
      zhujueguadian: { parent: 'body', at: [-24, mount.seat ?? 18] },
      ...(mount.tail && { tail: { parent: 'body', at: [-68, 62] } }),
      ...bones,
    },
    slots: {
      shadow: { bone: 'root', picture: 'actors/parts/shadow', size: [168, 42], at: [0, 2] },
      ...tail,
      ...back,
      body: { bone: 'body', picture: `actors/ride/parts/${id}`, at: [10, 65] },
      ...(mount.foot !== 'wheel' &&
        !isFloating && { saddle: { bone: 'body', picture: 'actors/ride/parts/saddle', at: [-24, 46] } }),
      ...front,
    },
    animations: {
      idle: {
        duration: 1.6,
        bones: { body: { y: wave(1.6, 0, isFloating ? 10 : -2.5) }, ...sway(1.6, 0, 12) },
      },
      run: {
        duration: 0.48,
        bones: {
          body: { y: wave(0.48, 0, isFloating ? 5 : 8), angle: isFloating ? [[0, -5]] : wave(0.48, -3, 3) },
          ...sway(0.48, 18, -8),
          ...run,
        },
      },
      attack: { duration: 0.6, bones: { body: leap }, events: [[0.3, 'e_attack']] },
      hit: { duration: 0.4, bones: { body: hurt } },
      die: {
        duration: 0.8,
        bones: {
          body: {
            y: [
              [0, 0, 'quadIn'],
              [0.4, -20],
            ],
          },
          ...die,
        },
      },
    },
    fallback: 'idle',
  };
  const anchors = [
    { name: 'top', at: [0, 170] },
    { name: 'center', at: [0, 70] },
  ];
  const template = { size: [170, 140], components: { Skeleton: { data } }, children: anchors };
  writeFileSync(join(folder, `ride/${id}.json`), `${JSON.stringify(template)}\n`);
}

// ---- the mounts, by their resource

const mounts = {
  9001: {
    body: 'horse',
    foot: 'hoof',
    tail: 'horse',
    main: ['#b98a62', '#7e5638'],
    accent: '#4e3426',
    leg: '#8a6040',
    horns: true,
  },
  9002: {
    body: 'beast',
    foot: 'paw',
    tail: 'fluffy',
    main: ['#eef6ff', '#a8c2e0'],
    accent: '#ffffff',
    leg: '#c4d6ea',
  },
  9003: {
    body: 'rhino',
    foot: 'hoof',
    main: ['#b0b6c4', '#747c90'],
    trim: ['#d0c8b8', '#948a7a'],
    accent: '#fff3d0',
    leg: '#828a9c',
  },
  9004: {
    body: 'beast',
    foot: 'paw',
    tail: 'thin',
    main: ['#ffe0a0', '#e8a850'],
    accent: '#8a5428',
    leg: '#eeb868',
    spots: true,
  },
  9005: {
    body: 'horse',
    foot: 'hoof',
    tail: 'horse',
    main: ['#ff7a5a', '#b82c34'],
    accent: '#ffc23c',
    leg: '#c83c3c',
    flames: true,
  },
  9006: {
    body: 'griffin',
    foot: 'paw',
    tail: 'thin',
    main: ['#f0c078', '#b87e3c'],
    trim: ['#a8d4ff', '#5a8ee0'],
    accent: '#ffb83c',
    leg: '#c88e4c',
  },
  9101: {
    body: 'pumpkin',
    foot: 'wheel',
    main: ['#ffb060', '#e0702c'],
    trim: gold,
    accent: '#5aa850',
    seat: 34,
  },
  9102: { body: 'sleigh', main: ['#f06a5c', '#b42c3c'], trim: gold, accent: '#e8f0fa', seat: -4 },
  9103: { body: 'carpet', main: ['#a86af0', '#6a3cc0'], trim: gold, accent: '#ff7ab0', seat: -4 },
  9104: {
    body: 'chariot',
    foot: 'wheel',
    main: ['#c0ccdc', '#7a8aa4'],
    trim: ['#ffb84a', '#e0803c'],
    accent: '#ff5a4a',
    seat: 14,
  },
  9105: {
    body: 'horse',
    foot: 'hoof',
    tail: 'horse',
    main: ['#ffffff', '#d8d0f4'],
    trim: gold,
    accent: '#f08ad0',
    leg: '#e4dcf6',
    horn: true,
  },
  9106: {
    body: 'rhino',
    foot: 'hoof',
    main: ['#6a4a4a', '#3c2830'],
    trim: ['#ff9a3c', '#d8432c'],
    accent: '#ffc24a',
    leg: '#4c3438',
  },
  9107: {
    body: 'dragon',
    foot: 'paw',
    tail: 'dragon',
    main: ['#6ad4e8', '#2c84c0'],
    trim: ['#b8f4ff', '#5ab4e8'],
    accent: '#e8fcd8',
    leg: '#3c98cc',
  },
  9108: {
    body: 'dragon',
    foot: 'paw',
    tail: 'dragon',
    main: ['#ffd86a', '#e09a34'],
    trim: ['#ffffff', '#f0dcff'],
    accent: '#ff8a6a',
    leg: '#e8ac48',
  },
  9109: {
    body: 'train',
    foot: 'wheel',
    main: ['#ff9ac8', '#e0609c'],
    trim: ['#9ae8e0', '#58b8c0'],
    accent: '#a87af0',
    seat: 26,
  },
  9110: {
    body: 'horse',
    foot: 'hoof',
    tail: 'horse',
    main: ['#6ae0c8', '#2c7a84'],
    accent: '#c8fff0',
    leg: '#3c9494',
    flames: true,
  },
  9111: {
    body: 'horse',
    foot: 'hoof',
    tail: 'horse',
    main: ['#ffffff', '#e4e8f4'],
    trim: gold,
    accent: '#ffd86a',
    leg: '#eceef8',
    wings: true,
  },
  9112: { body: 'ark', main: ['#8a7af0', '#4a3cb0'], trim: gold, accent: '#8fe4f5', seat: -2 },
};

for (const [id, mount] of Object.entries(mounts)) {
  const blends = { main: mount.main, trim: mount.trim ?? wood };
  picture(`ride/parts/${id}`, 200, 170, blends, bodies[mount.body](mount).filter(Boolean), 50);
  if (mount.tail) picture(`ride/parts/${id}-tail`, 64, 80, blends, [tails[mount.tail](mount)]);
  if (mount.foot === 'wheel') picture(`ride/parts/${id}-foot`, 56, 56, blends, feet.wheel(mount));
  else if (mount.foot) picture(`ride/parts/${id}-foot`, 32, 44, blends, feet[mount.foot](mount));
  puppet(id, mount);
}
