import type { ComponentDef } from '#platform/ui/definitions';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { UIText } from '#platform/ui/UIText';
import type { UIEffectShow } from '#ui/effects/UIEffectShow';
import type { Group } from './Group';

/** Effects by what they look like; the ones that end play again after a while. */
const effects = {
  'glow-green': 4164034,
  'glow-blue': 4164035,
  'glow-purple': 4164036,
  'glow-gold': 4164037,
  'glow-orange': 4164038,
  'glow-red': 4163010,
  petals: 4163003,
  'button-shine': 4164026,
  sweep: 4164015,
  radiance: 4164018,
  'level-up': 4164013,
  coins: 4163008,
  burst: 4163007,
  'burst-blue': 4164022,
  'burst-purple': 4164116,
  tap: 4164001,
  'burst-red': 4164117,
  slash: 4164016,
  hit: 4164025,
  stun: 4164017,
  aura: 4169022,
  halo: 8000,
  halo1: 8001,
  halo2: 8002,
  halo3: 8004,
};
const again = 2000;

const stand: ComponentDef = {
  size: [180, 220],
  children: {
    Slot: { is: 'plate', text: 'slot', at: [24, 30], size: [132, 132] },
    Effect: { is: 'CommonItem/UIEffectShow', at: [90, 96] },
    TxtName: { is: 'small', at: [0, 190], size: [180, 30], align: 'center' },
  },
};

export const effectShows: Group = {
  name: 'Effects',
  title: '特效',
  package: {
    components: {
      Stand: stand,
      Sample: { gap: 6, children: Object.fromEntries(Object.keys(effects).map((name) => [name, 'Stand'])) },
    },
  },
  fill(sample) {
    for (const [name, id] of Object.entries(effects)) {
      const place = sample.getChild<UIComponent>(name)!;
      place.getChild<UIText>('TxtName')!.text = name;
      const show = place.getChild<UIEffectShow>('Effect')!;
      show.PlayEff(id);
      if (!/glow|halo|aura|petals|shine|stun/.test(name)) setInterval(() => show.PlayEff(id), again);
    }
  },
};
