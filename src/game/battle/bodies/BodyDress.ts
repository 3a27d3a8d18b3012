import { getOrMake } from '#framework/getOrMake';
import { IsEmpty } from '#framework/IsEmpty';
import type { Node } from '#platform/scene/Node';
import { PooledEffect } from '#ui/effects/PooledEffect';
import { PooledNode } from '#ui/effects/PooledNode';
import { ResPath } from '#ui/ResPath';
import { GetCFGFashionResId } from './looks';
import { SPINE_ANI_SLOT, SPINE_DEFAUT_SKIN } from './ObjSpineConfig';
import type { SpSkeleton } from './SpSkeleton';

type SpriteChange = readonly [part: string, path: string, attach?: string];

interface PartDef {
  /** The part that costume effects belong to. */
  slot: SPINE_ANI_SLOT;
  usual: number;
  sprites(id: number): SpriteChange[];
}

const partDefs = {
  weapon: {
    slot: SPINE_ANI_SLOT.WEAPON,
    usual: SPINE_DEFAUT_SKIN.WEAPON,
    sprites: (id) => [[SPINE_ANI_SLOT.WEAPON, ResPath.ActorWeapon(id)]],
  },
  shield: {
    slot: SPINE_ANI_SLOT.SHIELD,
    usual: SPINE_DEFAUT_SKIN.SHIELD,
    sprites: (id) => [[SPINE_ANI_SLOT.SHIELD, ResPath.ActorShiled(id)]],
  },
  head: {
    slot: SPINE_ANI_SLOT.HEAD,
    usual: SPINE_DEFAUT_SKIN.HEAD,
    sprites: (id) => [
      [SPINE_ANI_SLOT.HEAD, ResPath.ActorHelmet(id)],
      [SPINE_ANI_SLOT.HEAD, ResPath.ActorHelmet(`${id}-1`), 'attach-1'],
    ],
  },
  body: {
    slot: SPINE_ANI_SLOT.Body,
    usual: SPINE_DEFAUT_SKIN.BODY,
    sprites: (id) => [
      [SPINE_ANI_SLOT.Body, ResPath.ActorBody(id)],
      [SPINE_ANI_SLOT.rHand, ResPath.ActorBody(id, 3)],
      [SPINE_ANI_SLOT.zuoTui, ResPath.ActorBody(id, 4)],
    ],
  },
} satisfies Record<string, PartDef>;

export type Part = keyof typeof partDefs;

const parts = Object.keys(partDefs) as Part[];
const usualIds = () =>
  Object.fromEntries(parts.map((part) => [part, partDefs[part].usual])) as Record<Part, number>;

/** What a body wears. It may be told before the puppet is ready and puts everything on then. */
export class BodyDress {
  private skeleton: SpSkeleton | null = null;
  private ids = usualIds();
  /** By part: the effect of its costume, and what the body holds besides. */
  private readonly effects = new Map<string, PooledEffect>();
  private readonly extras = new Map<string, PooledNode>();
  private readonly extraPaths = new Map<string, string>();

  /** The puppet is ready. */
  putOn(skeleton: SpSkeleton): void {
    this.skeleton = skeleton;
    for (const part of parts) this.flush(part);
    this.flushSkin2();
  }

  /** Dresses one part: 0 is the usual one, no id what it wears already. */
  flush(part: Part, id: number | undefined = this.ids[part]): void {
    const def: PartDef = partDefs[part];
    const wanted = id || def.usual;
    this.ids[part] = wanted;
    if (this.skeleton === null) return;
    for (const change of def.sprites(wanted)) this.skeleton.changSkin2(...change);
    if (part === 'body') {
      this.skeleton.changSkin(SPINE_ANI_SLOT.zuoTui, ResPath.ActorBody(wanted, 4));
      this.skeleton.changSkin(SPINE_ANI_SLOT.youTui, ResPath.ActorBody(wanted, 5));
    }
    this.setSkinEffect(wanted, def.slot);
  }

  /** Shows the effect of the costume that the resource belongs to, if it has one. */
  setSkinEffect(resId: number, part: string): void {
    const attach = this.attachOf(part);
    if (attach === null) return;
    const effect = getOrMake(this.effects, part, () => new PooledEffect());
    const id = GetCFGFashionResId(resId)?.effect_id;
    const path = IsEmpty(id) || id === '0' ? '' : ResPath.Shizhuang(id);
    if (path === effect.path) return;
    if (path === '') effect.clear();
    else
      effect.request(path, (node) => {
        attach.addChild(node);
        effect.conf?.play();
      });
  }

  /** Gives a part something besides what it wears, a tool in the hand for example; no path takes it away. */
  setSkin2(part: string, path: string): void {
    this.extraPaths.set(part, path);
    const attach = this.attachOf(part);
    if (attach === null) return;
    const extra = getOrMake(this.extras, part, () => new PooledNode());
    if (path === '') extra.clear();
    else if (path !== extra.path) extra.request(path, (node) => attach.addChild(node));
  }

  flushSkin2(): void {
    for (const [part, path] of this.extraPaths) this.setSkin2(part, path);
  }

  attachOf(part: string, attach = 'attach'): Node | null {
    return this.skeleton?.node.find(`${SPINE_ANI_SLOT.SKIN}/${part}/${attach}`) ?? null;
  }

  /** Leaves the puppet bare for its next user. */
  takeOff(): void {
    for (const held of [...this.effects.values(), ...this.extras.values()]) held.clear();
    this.effects.clear();
    this.extras.clear();
    this.extraPaths.clear();
    this.skeleton?.cleanSkin2();
    this.skeleton = null;
    this.ids = usualIds();
  }
}
