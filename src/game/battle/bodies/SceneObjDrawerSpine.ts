import { HandleCollector } from '#framework/handles/HandleCollector';
import { SMDHandle } from '#framework/handles/SMDHandle';
import { ObjectPool, type Pooled } from '#framework/ObjectPool';
import type { TYPE_APPEARANCE } from '#game/role/CommonStruct';
import type { Node } from '#platform/scene/Node';
import { BodyObjSpine } from './BodyObjSpine';
import type { SceneObjDrawerDataSpine } from './SceneObjVoSpine';

/** How the body takes over each part of an appearance, in the order in which a new body does. */
const flushes: readonly (readonly [keyof TYPE_APPEARANCE, (body: BodyObjSpine, id?: number) => void])[] = [
  ['surfaceWeapon', (body, id) => body.flushWeapon(id)],
  ['surfaceShield', (body, id) => body.flushShield(id)],
  ['surfaceHead', (body, id) => body.flushHead(id)],
  ['surfaceAngel', (body, id) => body.flushFazhen(id)],
  ['surfaceMount', (body, id) => body.flushMont(id)],
  ['surfaceBody', (body, id) => body.flushBody(id)],
];

/**
 * Draws the character that a record describes and follows the record's changes.
 * Taken by `Create`, given back by `Destroy`; the record stays its owner's.
 */
export class SceneObjDrawerSpine
  implements Pooled<[data: SceneObjDrawerDataSpine, root: Node, onLoaded?: () => void]>
{
  private readonly handles = HandleCollector.Create();
  /** The present body; none before the first `flushMain`. */
  body: BodyObjSpine | null = null;

  constructor(
    private data: SceneObjDrawerDataSpine,
    private root: Node,
    private onLoaded?: () => void,
  ) {}

  static Create(data: SceneObjDrawerDataSpine, root: Node, onLoaded?: () => void): SceneObjDrawerSpine {
    return ObjectPool.Get(SceneObjDrawerSpine, data, root, onLoaded);
  }

  reInit(data: SceneObjDrawerDataSpine, root: Node, onLoaded?: () => void): void {
    this.data = data;
    this.root = root;
    this.onLoaded = onLoaded;
  }

  Destroy(): void {
    ObjectPool.Push(this);
  }

  /** Draws another puppet in place of the present one. */
  flushMain(path: string): void {
    this.leaveBody();
    const { data } = this;
    const body = BodyObjSpine.Create(this.root, data.anim);
    this.body = body;
    const dress = () => {
      for (const [field, flush] of flushes) {
        const follow = () => flush(body, data.Appearance[field]);
        follow();
        this.handles.Add(SMDHandle.Create(data.Appearance, follow, field));
      }
    };
    body.SetPath(path, dress, () => this.onLoaded?.());
  }

  onPoolReset(): void {
    this.leaveBody();
    this.onLoaded = undefined;
  }

  private leaveBody(): void {
    this.handles.RemoveAll();
    this.body?.Destory();
    this.body = null;
  }
}
