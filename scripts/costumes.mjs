// Draws what roles wear: `node scripts/costumes.mjs` writes the pictures of all costumes to assets/actors.
import { band, dot, gold, line, picture, shape, shine, steel, stroke, wood } from './drawing.mjs';

/**
 * A blend is a pair of colours, top then bottom, which picture turns into a vertical gradient
 * under its key; this one is filled in as url(#skin). Heads and armour share it, so that faces and
 * bare hands match.
 */
const skin = ['#ffe3c8', '#fcc9a2'];

// ---- heads (132 x 132): what stands before the face, piece by piece

const dome =
  'M14 80C8 40 28 12 68 12c36 0 52 26 49 58l-10-2c-2-10-6-14-12-15-20-4-38-4-50 2-6 4-6 14-5 28l-4 14c-12-2-20-8-22-17z';
const fringe =
  'M17 62C10 32 30 8 66 8s54 24 49 50c-2 6-5 7-8 2 0 3-2 5-4 6-6-1-12-4-16-8 0 4-1 6-4 8-9-1-17-4-22-8-1 4-4 8-9 10-5-2-9-5-11-8-3 8-4 13-8 21-9-3-15-12-16-23z';
/**
 * Each piece takes the whole suit and returns SVG text. The fills url(#main), url(#trim) and
 * url(#hair) work only because head() passes blends with those keys, while accent is a plain
 * colour. The order in suit.head is the order of painting: suit 8 lists flames before helm, so the
 * dome hides their lower edge. A name that isn't here makes head() throw.
 */
const headgear = {
  hair: () => shape(fringe, 'url(#hair)') + shine('M36 24q16-10 38-6'),
  // The two strands hang beside the face. head() knows this piece by its name and paints it before
  // the face, wherever the suit lists it.
  long: () =>
    shape('M18 58c-8 20-8 42 2 58 10-4 16-18 16-40zM112 60c8 16 8 34 2 48-8-6-12-20-10-36z', 'url(#hair)', 4),
  // Only the dome; stripe and rivets are pieces of their own and must come later in suit.head, or
  // the dome would cover them.
  helm: () => shape(dome, 'url(#main)') + shine('M30 40q10-16 28-18', 6),
  stripe: () => stroke('M68 13q8 18 8 40', 'url(#trim)', 8),
  rivets: () => dot(27, 74, 5, 'url(#trim)') + dot(108, 60, 4, 'url(#trim)'),
  plume: ({ accent }) =>
    shape('M58 15C50 2 20 0 8 20c-6 12-6 26-2 36 4-16 16-28 34-30 12-2 18-4 18-11z', accent, 4),
  tuft: ({ accent }) => shape('M78 13c9-12 28-6 25 7-8-4-15-2-21 3z', accent, 4),
  horns: () =>
    shape('M24 42C4 38-1 20 5 4c8 12 18 16 30 18zM102 32c16-2 24-16 22-30-8 9-18 10-28 12z', '#fff3d0', 4.5),
  darkHorns: ({ accent }) =>
    shape('M26 36C8 28 4 14 10 1c8 9 18 12 28 14zM98 26c14-4 20-14 18-25-8 7-16 8-26 10z', accent, 4.5),
  wings: () =>
    shape(
      'M26 62C8 58 0 40 3 18c8 6 12 6 16 4-1 8 2 10 8 10-2 8 2 10 8 12zM112 50c12-4 18-18 17-34-7 6-11 6-14 4 0 8-3 10-8 11 2 7-1 10-5 12z',
      '#ffffff',
      4,
    ),
  flames: ({ accent }) =>
    shape(
      'M30 24C26 10 36 4 42 1c0 8 4 10 8 10 2-8 10-11 18-10-3 6 0 10 5 11 6-6 14-7 21-4-6 4-6 10-4 16z',
      accent,
      4,
    ),
  // The brim comes after the cone to hide its lower edge, and the ribbon after both. The star is a
  // bare path because shape would give it an outline.
  hat: () =>
    shape('M26 52C30 28 35 17 25 7c24-3 59 9 81 45z', 'url(#main)') +
    shape('M5 60c12-20 110-24 122-2 2 6-6 8-12 6-30-9-68-9-98 2-7 2-14 0-12-6z', 'url(#main)') +
    shape('M30 44q34-12 70 2l4 7q-38-11-76 1z', 'url(#trim)', 3) +
    `<path d="M58 18l3 7 7 1-5 5 1 7-6-4-6 4 1-7-5-5 7-1z" fill="#ffe9a0"/>`,
  cap: ({ accent }) =>
    shape('M36 30C24 24 12 14 10 2c18 0 34 8 40 20z', accent, 4) +
    shape('M16 50C20 26 44 9 70 9c24 0 40 12 48 36z', 'url(#main)') +
    shape('M4 56c26-22 84-26 120-6 4 4 2 9-4 8C88 48 46 50 14 64c-8 3-14-2-10-8z', 'url(#trim)'),
  fur: () => band('M17 64q4-20 50-21 38 0 47 14', '#f6ead2', 11),
  ears: () =>
    shape('M26 34L16 4l30 14zM88 18l22-15 2 32z', 'url(#main)') +
    `<path d="M28 26l-5-13 13 7zM98 20l8-7 0 13z" fill="#e9a08c"/>`,
  tricorn: () =>
    shape('M3 46C22 36 34 8 68 8s44 22 61 34c-8 12-30 16-62 16S14 56 3 46z', 'url(#main)') +
    stroke('M12 46q24 7 55 7t53-9', 'url(#trim)', 5) +
    dot(74, 32, 8, 'url(#trim)') +
    shine('M40 28q8-10 20-12'),
  bandana: ({ accent }) =>
    shape('M14 52c4-8 9-12 16-15 28-10 62-5 84 10l1 10C92 42 60 36 32 47c-6 3-10 7-14 12z', accent, 4) +
    shape('M17 54L2 57l8 7-7 10 16-7z', accent, 4),
  // The strap is drawn first, so that the lenses cover it. Each x is the middle of a lens, and the
  // glint is placed from it: for 58 it starts at 55.
  goggles: () =>
    band('M20 50q40-20 92 0', '#6b4a36', 4) +
    [58, 88]
      .map((x) => dot(x, 42, 13, 'url(#trim)', 4) + dot(x, 42, 7.5, '#8fe4f5') + shine(`M${x - 3} 39l3-3`, 3))
      .join(''),
  // The hanging cloth comes first, so the wrap covers its upper end. The folds are
  // outline-coloured lines at less than half opacity, which works on any main colour.
  turban: ({ accent }) =>
    shape('M16 52C2 70 4 94 12 108c10-8 14-26 14-46z', 'url(#main)', 4) +
    shape('M12 58C6 26 36 6 68 6s54 22 50 50c-30-12-76-12-106 2z', 'url(#main)') +
    stroke('M20 36q40-18 88 8M34 18q42-4 74 14', line, 3, 'opacity=".45"') +
    dot(88, 40, 8, accent, 4) +
    shine('M28 26q10-9 22-11'),
  spikes: () =>
    shape(
      'M16 70L4 50l12 0L6 28l18 4L26 8l18 12L60 1l10 15L94 3l0 18 22-3-5 18 19 6-14 12 2 10-12-6-6 8-12-10-10 8-14-10-14 10-12-8-8 10-6 22C22 84 18 78 16 70z',
      'url(#hair)',
    ) + shine('M40 28q14-9 34-7'),
  // One closed outline runs down the outer left edge, back up around the face and down the right,
  // so the face stays open although the hood is painted over it.
  hood: () =>
    `<path d="M67 2C26 2 4 34 7 74c1 24 14 42 34 48-12-24-14-44-4-58 14-16 52-16 66-2 6 14 4 34-4 54 20-8 28-26 27-50C125 30 104 2 67 2z" fill="url(#main)" stroke="${line}" stroke-width="5" stroke-linejoin="round"/>` +
    stroke('M34 62c16-16 56-15 70 1', 'url(#trim)', 5) +
    shine('M26 42q10-20 32-25'),
  // The upper edge dips to about y 94 in the middle. That leaves the eyes around y 78 free and
  // hides the mouths of both faces.
  mask: ({ accent }) => shape('M30 88q38 12 80 0c-2 16-14 25-40 25-22 0-36-9-40-25z', accent, 4),
  // Each row is x, y and a turn in degrees. SVG applies the last transform first, so a leaf is
  // turned about its own origin and then moved; swapping the two would swing it around the
  // picture's corner. The turns from -50 to 50 spread the leaves like a fan.
  leaves: ({ accent }) =>
    [
      [22, 48, -50],
      [38, 36, -32],
      [57, 30, -14],
      [78, 30, 10],
      [97, 38, 30],
      [111, 50, 50],
    ]
      .map(
        ([x, y, turn]) =>
          `<path transform="translate(${x} ${y}) rotate(${turn})" d="M0 11C-10 4-9-8 0-17 9-8 10 4 0 11z" fill="${accent}" stroke="${line}" stroke-width="3.5"/>`,
      )
      .join(''),
  crown: ({ accent }) =>
    shape('M22 48L16 16l20 14L50 4l18 20L88 4l10 26 20-12-4 32q-46-16-92-2z', 'url(#trim)') +
    dot(68, 33, 6, accent) +
    dot(40, 37, 4, accent) +
    dot(97, 38, 4, accent),
  circlet: ({ accent }) => band('M17 56q48-24 98 0', 'url(#trim)', 4) + dot(82, 46, 7, accent),
  spines: ({ accent }) => shape('M22 44L6 38l16-10L12 12l22 4L38 1l18 12z', accent, 4),
  // Two ellipses do what band does for paths: the dark one is 9 wide and the yellow one 5, leaving
  // 2 of outline on each side. The top reaches y 10 - 7 - 4.5 = -1.5, which only the margin in
  // head() keeps from being cut off.
  ring: () =>
    `<ellipse cx="66" cy="10" rx="42" ry="7" fill="none" stroke="${line}" stroke-width="9"/><ellipse cx="66" cy="10" rx="42" ry="7" fill="none" stroke="#ffe27a" stroke-width="5"/>`,
};

const cheeks =
  '<g fill="#ff9d86" opacity=".55"><ellipse cx="56" cy="92" rx="8" ry="5"/><ellipse cx="105" cy="92" rx="6" ry="5"/></g>';
/**
 * The eyes sit at x 67 and 97 of 132 and the right one is narrower, so the head seems turned to
 * the right. Pieces meant for the middle of the face belong near x 82, as the circlet's stone
 * does.
 */
const awake =
  '<ellipse cx="67" cy="78" rx="7.5" ry="10.5" fill="#3a2218"/><ellipse cx="97" cy="78" rx="6.5" ry="10.5" fill="#3a2218"/><g fill="#fff"><circle cx="69.5" cy="73.5" r="3.4"/><circle cx="99" cy="73.5" r="3"/><circle cx="65" cy="83" r="1.6"/><circle cx="95.5" cy="83" r="1.4"/></g>' +
  shape('M77 94q6 7 12 0', '#c8503f', 3);
/**
 * The crosses lie where the open eyes are, around x 67 and 97, so the features stay in place when
 * one picture replaces the other.
 */
const fallen =
  stroke('M62 74l10 10m0-10l-10 10M92 74l9 10m0-10l-9 10', line, 4.5) + stroke('M76 98q6-6 12 0', line, 4);

/**
 * Writes two files for a costume, such as helmet/1001 and helmet/1001-1, which differ only in the
 * face. The body array is painted from first to last: hair behind, head, cheeks, face, then
 * everything worn in front.
 */
function head(id, suit) {
  // These two filters must stay opposites. A piece excluded from both would vanish, and one
  // accepted by both would be painted twice.
  const behind = suit.head.filter((piece) => piece === 'long');
  const before = suit.head.filter((piece) => piece !== 'long');
  const draw = (pieces) => pieces.map((piece) => headgear[piece](suit)).filter(Boolean);
  for (const [name, face] of [
    [id, awake],
    [`${id}-1`, fallen],
  ]) {
    // picture takes every blend apart into two colours, so a suit without hair needs the fallback
    // even if nothing uses it. The margin of 6 makes the file 144 x 144 with a view that starts at
    // -6, so the pieces keep their coordinates from 0 to 132.
    picture(
      `helmet/${name}`,
      132,
      132,
      { skin, main: suit.main, trim: suit.trim, hair: suit.hair ?? wood },
      [
        ...draw(behind),
        shape('M66 22c-30 0-48 20-48 47 0 26 20 43 50 43 28 0 46-17 46-42 0-28-18-48-48-48z', 'url(#skin)'),
        cheeks,
        face,
        ...draw(before),
      ],
      6,
    );
  }
}

// ---- armour: the body (84 x 84), the arm (44 x 56) and both legs (64 x 88)

const bodies = {
  tunic: ({ accent }) => [
    shape('M22 12c10-7 30-7 40 0 8 6 10 30 12 52 0 6-8 10-32 10S10 70 10 64c2-22 4-46 12-52z', 'url(#main)'),
    shape('M30 11q12 14 28 1l-4-4q-10-3-20 0z', accent, 3.5),
    shape('M12 50q30 9 61 0l1 10q-32 9-63 0z', 'url(#trim)', 4),
    `<rect x="42" y="50" width="16" height="14" rx="3" fill="#ffd36b" stroke="${line}" stroke-width="3.5"/>`,
    shine('M22 22q-4 10-5 22', 4),
  ],
  // The skirt goes first: it starts at y 60 and the breastplate reaches down to 67, so its upper
  // edge is hidden.
  plate: ({ accent }) => [
    shape('M16 60q26 12 54 0l4 12q-32 12-62 0z', accent, 4),
    shape('M22 11c10-6 30-6 40 0 9 7 11 28 11 46 0 6-9 10-31 10S11 63 11 57c0-18 3-40 11-46z', 'url(#main)'),
    stroke('M46 12q2 26 0 52', 'url(#trim)', 6),
    stroke('M14 48q28 8 58 0', 'url(#trim)', 6),
    shape('M50 24l7 4v7q-2 6-7 8-5-2-7-8v-7z', accent, 3),
    shine('M23 20q-5 9-5 20'),
  ],
  // The robe ends at y 79, and half of its outline brings that to 81.5. Body pictures have no
  // margin, so anything beyond 84 would be cut off.
  robe: ({ accent }) => [
    shape('M24 11c10-6 26-6 36 0 8 8 13 36 17 58 0 8-14 10-35 10S7 77 7 69c4-22 9-50 17-58z', 'url(#main)'),
    stroke('M44 14q8 30 6 62', 'url(#trim)', 6),
    stroke('M10 66q34 10 66 0', 'url(#trim)', 5),
    stroke('M26 13q16 16 32 0', 'url(#trim)', 7),
    dot(45, 24, 5.5, accent),
  ],
};

/**
 * Writes the body as number 1, the arm as 3 and the legs as 4 and 5, for example
 * armor/2001/2001_1. The parts share their blends, so one change of a suit's colours reaches them
 * all.
 */
function armour(id, suit) {
  const blends = { main: suit.main, trim: suit.trim, skin };
  // Plate changes more than the body: the hand becomes a glove in the trim's colours, and the legs
  // take the suit's main colours instead of cloth and boot.
  const isPlate = suit.body === 'plate';
  const part = (number) => `armor/${id}/${id}_${number}`;
  picture(part(1), 84, 84, blends, bodies[suit.body](suit));
  // The sleeve comes first, so that the hand covers its open end.
  picture(part(3), 44, 56, blends, [
    shape('M12 8c8-6 20-4 22 4 2 8-2 18-6 26l-16-3c-2-10-6-20 0-27z', 'url(#main)', 4.5),
    dot(20, 42, 10.5, isPlate ? 'url(#trim)' : 'url(#skin)', 4.5),
    stroke('M15 13q6-5 12-1', '#fff', 3.5, 'opacity=".6"'),
  ]);
  // Both legs get the same drawing under two numbers; a change here alters both.
  for (const leg of [4, 5]) {
    // Plate uses the lower main colour as a flat fill for the leg, and cloth is a flat colour too,
    // whereas boot is a pair for a gradient. The leg fills only the upper left of the 64 x 88
    // picture, and the rest stays empty.
    picture(part(leg), 64, 88, { ...blends, boot: suit.boot ?? wood }, [
      shape('M7 3h17v24H7z', isPlate ? suit.main[1] : (suit.cloth ?? '#f3e3c4'), 4),
      shape(
        'M6 22h19l1 5c4 2 5 6 4 10-1 4-4 4.5-8 4.5H8c-4 0-5-3-4.5-7z',
        isPlate ? 'url(#main)' : 'url(#boot)',
        4,
      ),
    ]);
  }
}

// ---- weapons (70 x 170, held some way below the middle)

const shaft = (from = 30, to = 146) => shape(`M31 ${from}h9v${to - from}h-9z`, 'url(#grip)', 4.5);
/**
 * The guard starts at y 94, about where the blades end, and hides their cut edge. So a weapon must
 * list its hilt after its blade.
 */
const hilt = (accent) =>
  `<rect x="12" y="94" width="46" height="12" rx="6" fill="url(#trim)" stroke="${line}" stroke-width="4.5"/><rect x="29" y="106" width="12" height="22" rx="3" fill="url(#grip)" stroke="${line}" stroke-width="4"/>` +
  dot(35, 133, 7, accent, 4);
/**
 * Like the headgear, these take the suit and rely on blends: blade, trim and grip from weapon().
 * Each returns its parts in the order of painting.
 */
const weapons = {
  sword: ({ accent }) => [
    shape('M35 4l12 17v74H23V21z', 'url(#blade)'),
    stroke('M35 14v78', accent, 4, 'opacity=".75"'),
    shine('M29 26v60', 4),
    hilt(accent),
  ],
  greatsword: ({ accent }) => [
    shape('M35 2l17 20-4 16 4 56H18l4-56-4-16z', 'url(#blade)'),
    shape('M35 16l6 12v58H29V28z', accent, 3),
    shine('M25 26v12M25 48v38', 4),
    hilt(accent),
  ],
  sabre: ({ accent }) => [
    shape('M26 96C18 64 26 26 54 3c10 34 2 66-8 93z', 'url(#blade)'),
    shine('M32 84c-4-24 2-44 14-58', 4),
    hilt(accent),
    band('M54 102q8 16-12 30', 'url(#trim)', 3),
  ],
  // Without arguments the shaft runs from y 30 to 146. It comes first, so the head and its socket,
  // which spans 18 to 50, cover its upper end.
  axe: () => [
    shaft(),
    shape('M37 22c22-12 32 6 28 36-8-12-18-15-28-14zM33 22C19 14 8 24 8 44c8-6 17-6 25-2z', 'url(#blade)'),
    shine('M46 26q10 0 13 12', 4),
    `<rect x="27" y="18" width="16" height="32" rx="5" fill="url(#trim)" stroke="${line}" stroke-width="4"/>`,
  ],
  hammer: ({ accent }) => [
    shaft(),
    `<rect x="5" y="12" width="60" height="36" rx="7" fill="url(#blade)" stroke="${line}" stroke-width="5"/><rect x="26" y="8" width="19" height="44" rx="5" fill="url(#trim)" stroke="${line}" stroke-width="4"/>`,
    dot(35, 30, 6, accent),
    shine('M12 21h8', 5),
  ],
  // The blade ends at y 56 and the collar spans 52 to 64, so the collar has to follow the blade to
  // hide the joint.
  spear: ({ accent }) => [
    shaft(40, 164),
    shape('M33 62C16 64 8 76 10 92c8-10 16-12 25-14z', accent, 4),
    shape('M35 2c10 14 16 26 16 36l-16 18-16-18c0-10 6-22 16-36z', 'url(#blade)'),
    `<rect x="25" y="52" width="20" height="12" rx="5" fill="url(#trim)" stroke="${line}" stroke-width="4"/>`,
    shine('M31 18q-5 9-5 18', 4),
  ],
  trident: ({ accent }) => [
    shaft(52, 164),
    shape(
      'M35 2l8 14v26h9V20l7-12 6 12v26c0 10-8 14-18 14H23C13 60 5 56 5 46V20l6-12 7 12v22h9V16z',
      'url(#blade)',
    ),
    dot(35, 62, 8, accent, 4),
  ],
  scythe: ({ accent }) => [
    shaft(12, 156),
    shape('M38 10C14-4-2 22 4 62c8-18 18-26 34-26z', 'url(#blade)'),
    shine('M14 40c2-14 8-20 16-22', 4),
    dot(36, 22, 9, accent, 4),
  ],
  // The string runs from y 22 to 148. The knobs come last and cover both its ends and those of the
  // wood, so moving one end means moving its knob too.
  bow: ({ accent }) => [
    stroke('M50 22v126', '#fff6de', 2.5),
    band('M48 16C2 48 2 122 48 154', 'url(#grip)', 7),
    band('M15 74v22', accent, 8),
    dot(49, 16, 6, 'url(#trim)'),
    dot(49, 154, 6, 'url(#trim)'),
  ],
  staff: ({ accent }) => [
    shaft(48, 156),
    shape('M35 58c-26-4-30-28-17-41 0 15 9 20 17 20s17-5 17-20c13 13 9 37-17 41z', 'url(#trim)', 4.5),
    dot(35, 21, 13.5, accent, 4.5),
    '<circle cx="31" cy="16" r="4" fill="#fff"/>',
  ],
  branch: ({ accent }) => [
    shaft(50, 156),
    band('M35 58C20 50 16 34 26 22c8-9 24-6 24 6 0 8-10 11-15 5', 'url(#grip)', 6),
    shape('M52 44c4-12 12-14 17-14 0 10-6 17-17 14zM18 50C6 52 1 44 1 38c10-2 17 3 17 12z', accent, 3.5),
    dot(36, 30, 6, '#fff2a8'),
  ],
};

/**
 * Suits without a blade or grip get steel and wood. Tips at y 2 with an outline of 5 reach -0.5,
 * so the picture needs its margin; the file becomes 78 x 178.
 */
const weapon = (id, suit) =>
  picture(
    `weapon/${id}`,
    70,
    170,
    { blade: suit.blade ?? steel, trim: suit.trim, grip: suit.grip ?? wood },
    weapons[suit.weapon](suit),
    4,
  );

// ---- shields (72 x 88)

const marks = {
  star: 'M36 24l5 12 13 1-10 8 3 13-11-7-11 7 3-13-10-8 13-1z',
  cross: 'M31 22h10v12h12v10H41v20H31V44H19V34h12z',
  flame: 'M36 18c12 10 17 22 13 33-3 9-23 9-26 0-3-8 2-12 3-19 4 2 6 4 7 8 4-6 5-14 3-22z',
  leaf: 'M36 18c16 12 18 32 0 46-18-14-16-34 0-46zM36 30v34',
  bolt: 'M42 18L22 46h11l-5 22 22-30H38z',
  moon: 'M44 22c-14 4-16 32 2 40-22 6-32-14-26-28 4-9 14-14 24-12z',
  anchor: 'M33 24h6v8h9v6h-9v18c6-1 9-4 11-9l5 3c-3 9-10 14-19 14s-16-5-19-14l5-3c2 5 5 8 11 9V38h-9v-6h9z',
  sun: 'M36 20l4 9 9-4-2 10 10 3-9 6 6 8-10 1 0 10-8-6-8 6 0-10-10-1 6-8-9-6 10-3-2-10 9 4z',
  snow: 'M33 20h6v15l13-8 3 5-13 8 13 8-3 5-13-8v15h-6V45l-13 8-3-5 13-8-13-8 3-5 13 8z',
  wing: 'M18 30c12 0 16 6 18 14 2-8 6-14 18-14 0 8-3 10-5 11 0 7-3 9-6 10-1 6-4 8-7 9-3-1-6-3-7-9-3-1-6-3-6-10-2-1-5-3-5-11z',
};
/**
 * Each shield is a rim in the trim's colours with a smaller face on it. The marks are drawn around
 * the middle, near 36, 44, so a new shape has to leave its face free there.
 */
const shields = {
  heater: () => [
    shape('M36 5q16 9 30 8c2 34-8 58-30 70C14 71 4 47 6 13q14 1 30-8z', 'url(#trim)'),
    shape('M36 15q11 6 21 6c0 26-6 42-21 52-15-10-21-26-21-52q10 0 21-6z', 'url(#face)', 3.5),
  ],
  // Radius 32 and half the outline reach x 70.5 of 72, which just fits, since shields have no
  // margin.
  round: () => [dot(36, 44, 32, 'url(#trim)', 5), dot(36, 44, 23, 'url(#face)', 3.5)],
  tower: () => [
    shape('M8 10q28-12 56 0v60q-28 18-56 0z', 'url(#trim)'),
    shape('M16 17q20-7 40 0v48q-20 11-40 0z', 'url(#face)', 3.5),
  ],
};

/**
 * The face falls back to the suit's main colours. An unknown shield name throws, but an unknown
 * mark is written as the path "undefined" without any error.
 */
const shield = (id, suit) =>
  picture(`shiled/${id}`, 72, 88, { trim: suit.trim, face: suit.face ?? suit.main }, [
    ...shields[suit.shield](),
    `<path d="${marks[suit.mark]}" fill="${suit.markColor ?? '#fff4c8'}"/>`,
    shine('M20 28q-1 12 3 24', 4),
  ]);

// ---- the costumes, by the last digits of their pictures

const blonde = ['#ffe29a', '#e0a94a'];
/**
 * The keys become the last digits of the file names. Every suit needs main, trim, accent, head,
 * body, weapon, shield and mark; the functions above have fallbacks for the other values. main,
 * trim, hair, face, blade, grip and boot are pairs, while accent, cloth and markColor are single
 * colours. A single colour in place of a pair would not fail: taking the string apart would yield
 * its first two characters as colours.
 */
const suits = {
  // Knight's apprentice
  1: {
    main: ['#e6eefa', '#97abc6'],
    trim: gold,
    accent: '#e5533d',
    face: ['#6fb8f5', '#2f6fc0'],
    head: ['helm', 'stripe', 'rivets', 'tuft'],
    body: 'plate',
    weapon: 'sword',
    shield: 'heater',
    mark: 'star',
  },
  // Forest ranger
  2: {
    main: ['#8fd070', '#3f8a48'],
    trim: wood,
    accent: '#ff7a50',
    hair: ['#e08a4a', '#b05a28'],
    head: ['hair', 'cap'],
    body: 'tunic',
    weapon: 'bow',
    shield: 'round',
    mark: 'leaf',
    markColor: '#e4ffd0',
  },
  // Hunter of the plains
  3: {
    main: ['#c99a6a', '#8a5c38'],
    trim: ['#f0dcb8', '#c8a878'],
    accent: '#d5603a',
    head: ['ears', 'helm', 'fur'],
    body: 'tunic',
    weapon: 'axe',
    shield: 'round',
    mark: 'sun',
    markColor: '#ffe2a0',
  },
  // Captain of the sea
  4: {
    main: ['#4a78c8', '#24418a'],
    trim: gold,
    accent: '#fff6e2',
    hair: ['#5a4038', '#38261f'],
    head: ['hair', 'tricorn'],
    body: 'tunic',
    weapon: 'sabre',
    shield: 'round',
    mark: 'anchor',
  },
  // Smith's apprentice
  5: {
    main: ['#d8734a', '#a04828'],
    trim: ['#b88a5c', '#7a5232'],
    accent: '#f4d8a8',
    hair: ['#c8503a', '#8f3020'],
    head: ['hair', 'goggles'],
    body: 'tunic',
    weapon: 'hammer',
    shield: 'tower',
    mark: 'flame',
  },
  // Wanderer of the desert
  6: {
    main: ['#fff2d4', '#e0bf88'],
    trim: ['#e88a4a', '#b8582c'],
    accent: '#3fc0c8',
    head: ['turban'],
    body: 'robe',
    weapon: 'sabre',
    blade: ['#fff1c0', '#d8a850'],
    shield: 'round',
    face: ['#f0a860', '#c06a38'],
    mark: 'sun',
  },
  // Guard of frost
  7: {
    main: ['#cdeeff', '#6fa8dc'],
    trim: ['#f6fbff', '#b8d4ec'],
    accent: '#3f84d0',
    blade: ['#eaffff', '#8fd0f0'],
    head: ['helm', 'fur', 'horns'],
    body: 'plate',
    weapon: 'spear',
    shield: 'tower',
    mark: 'snow',
    markColor: '#ffffff',
  },
  // Warrior of red flames
  8: {
    main: ['#ff8a5a', '#c0322c'],
    trim: gold,
    accent: '#ffb02e',
    blade: ['#ffe0a0', '#ff7a3c'],
    head: ['flames', 'helm', 'stripe', 'rivets'],
    body: 'plate',
    weapon: 'axe',
    shield: 'heater',
    mark: 'flame',
  },
  // Fighter of thunder
  9: {
    main: ['#6a6ad8', '#39389a'],
    trim: ['#fff08a', '#f0b428'],
    accent: '#ffd83c',
    hair: ['#fff08a', '#f0b428'],
    blade: ['#fffbd0', '#ffd23c'],
    head: ['spikes', 'circlet'],
    body: 'tunic',
    weapon: 'hammer',
    shield: 'round',
    mark: 'bolt',
    markColor: '#fff08a',
  },
  // Assassin of the moon
  10: {
    main: ['#5a5488', '#2c2850'],
    trim: ['#c8c0f0', '#8a80c0'],
    accent: '#44406c',
    grip: ['#5a5488', '#2c2850'],
    cloth: '#6a6490',
    head: ['hood', 'mask'],
    body: 'tunic',
    weapon: 'scythe',
    blade: ['#e8e6ff', '#9a92d0'],
    shield: 'round',
    mark: 'moon',
    markColor: '#f4f0ff',
  },
  // Templar
  11: {
    main: ['#ffffff', '#c8d2e6'],
    trim: gold,
    accent: '#d5493a',
    face: ['#ffffff', '#d8e0f0'],
    head: ['helm', 'stripe', 'rivets', 'wings'],
    body: 'plate',
    weapon: 'greatsword',
    shield: 'tower',
    mark: 'cross',
    markColor: '#d5493a',
  },
  // Emerald sage
  12: {
    main: ['#7ae0b0', '#2f9a78'],
    trim: ['#f4ffd8', '#b8e088'],
    accent: '#58c060',
    hair: ['#e8f4c8', '#a8cc88'],
    head: ['long', 'hair', 'leaves'],
    body: 'robe',
    weapon: 'branch',
    shield: 'round',
    mark: 'leaf',
    markColor: '#f0ffd0',
  },
  // Golden commander
  13: {
    main: ['#ffe58a', '#d89a30'],
    trim: ['#fff6d0', '#f0c860'],
    accent: '#d8324a',
    blade: ['#fff6d0', '#f0c050'],
    face: ['#e85a5a', '#a82a3c'],
    head: ['plume', 'helm', 'stripe', 'rivets'],
    body: 'plate',
    weapon: 'greatsword',
    shield: 'heater',
    mark: 'sun',
  },
  // Lord of the abyss
  14: {
    main: ['#7a4a9a', '#341c54'],
    trim: ['#ff7ab0', '#c02c70'],
    accent: '#e83c7a',
    grip: ['#5c3a70', '#2c1840'],
    blade: ['#f0b0ff', '#8a3cc0'],
    head: ['darkHorns', 'helm', 'stripe'],
    body: 'plate',
    weapon: 'trident',
    shield: 'heater',
    mark: 'moon',
    markColor: '#ff9ac8',
  },
  // Mage of the stars
  15: {
    main: ['#9a86f0', '#5f4bc0'],
    trim: gold,
    accent: '#5fe0dc',
    hair: blonde,
    cloth: '#d9cff8',
    head: ['long', 'hat'],
    body: 'robe',
    weapon: 'staff',
    shield: 'round',
    mark: 'star',
  },
  // Hero of dragon blood
  16: {
    main: ['#e8504a', '#8f1c2c'],
    trim: ['#ffd070', '#d88a2c'],
    accent: '#3cb878',
    blade: ['#ffd8c8', '#e0584a'],
    head: ['spines', 'helm', 'stripe', 'horns'],
    body: 'plate',
    weapon: 'greatsword',
    shield: 'heater',
    mark: 'flame',
  },
  // Wings of the sky
  17: {
    main: ['#d8f4ff', '#7ac0f0'],
    trim: gold,
    accent: '#4aa0f0',
    hair: ['#bfe6ff', '#6aaee0'],
    cloth: '#ffffff',
    blade: ['#ffffff', '#a8dcff'],
    head: ['long', 'hair', 'circlet', 'wings'],
    body: 'robe',
    weapon: 'spear',
    shield: 'heater',
    mark: 'wing',
    markColor: '#ffffff',
  },
  // Oracle of creation
  18: {
    main: ['#ffffff', '#e8dcc0'],
    trim: gold,
    accent: '#b06af0',
    hair: ['#fff8e8', '#e0cca0'],
    cloth: '#fff6e0',
    blade: ['#fff', '#ffe9a0'],
    head: ['long', 'hair', 'crown', 'ring'],
    body: 'robe',
    weapon: 'staff',
    face: ['#c89af8', '#7a4ac8'],
    shield: 'round',
    mark: 'sun',
  },
};

// Object keys are strings, so Number is needed: 1000 + '7' would give 10007 instead of 1007. Suit
// 7 becomes helmet 1007, armour 2007, shield 3007 and weapon 4007. Files are overwritten but not
// deleted, so the pictures of a removed suit stay on the disk.
for (const [number, suit] of Object.entries(suits)) {
  head(1000 + Number(number), suit);
  armour(2000 + Number(number), suit);
  shield(3000 + Number(number), suit);
  weapon(4000 + Number(number), suit);
}
