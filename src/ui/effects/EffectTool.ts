import { SpineObjDirX } from '#framework/enums/SpineObjDirX';
import { getOrMake } from '#framework/getOrMake';
import { Component } from '#platform/scene/Component';
import { registerClass } from '#platform/scene/classNames';
import type { Node } from '#platform/scene/Node';
import { ResPath } from '../ResPath';
import { PooledEffect } from './PooledEffect';
import type { UIEffectConf } from './UIEffectConf';

type Play = (conf: UIEffectConf) => void;

/** The effects of one body: some are loaded when it is switched on, others when they are first played. */
export class EffectTool extends Component {
  /** What is loaded beforehand. */
  EffectID: string[] = [];
  /** Where each of them goes. */
  PNode: Node[] = [];
  private readonly effects = new Map<string, PooledEffect>();
  /** What plays as soon as it has arrived. */
  private readonly waiting = new Map<string, Play>();
  private facing = SpineObjDirX.LEFT;

  override onEnable(): void {
    if (this.effects.size > 0) return;
    this.EffectID.forEach((id, index) => {
      if (id !== '') this.load(id, ResPath.UIEffect(id), this.PNode[index]);
    });
  }

  override onDestroy(): void {
    this.clean();
  }

  set dirX(dirX: SpineObjDirX) {
    this.facing = dirX;
    for (const effect of this.effects.values()) effect.conf?.setDirX(dirX);
  }

  /** Plays an effect under the parent; one that is not there is loaded only when the caller says so. */
  playEffect(
    id: string | number,
    parent?: Node,
    loadWhenMissing = false,
    path: string = ResPath.UIEffect(id),
    target: Node | null = null,
  ): void {
    const key = String(id);
    const effect = this.effects.get(key);
    const play: Play = (conf) => {
      conf.target = target;
      conf.play(parent);
    };
    if (effect?.conf) {
      play(effect.conf);
    } else if (effect?.isLoading || loadWhenMissing) {
      this.waiting.set(key, play);
      if (!effect?.isLoading) this.load(key, path, parent);
    }
  }

  stopEffect(id: string | number): void {
    this.waiting.delete(String(id));
    this.effects.get(String(id))?.conf?.stop();
  }

  stopAllEffect(): void {
    for (const id of this.effects.keys()) this.stopEffect(id);
  }

  /** Gives all effects back; they load again when the tool is next switched on. */
  clean(): void {
    for (const effect of this.effects.values()) effect.clear();
    this.effects.clear();
    this.waiting.clear();
  }

  private load(id: string, path: string, parent: Node | undefined): void {
    const effect = getOrMake(this.effects, id, () => new PooledEffect());
    effect.request(path, (node) => {
      const { conf } = effect;
      if (conf === null) {
        console.error(`战斗特效缺少UIEffectConf：${id}`);
        effect.clear();
        return;
      }
      conf.init();
      conf.setDirX(this.facing);
      node.active = false;
      parent?.addChild(node);
      this.waiting.get(id)?.(conf);
      this.waiting.delete(id);
    });
  }
}

registerClass('EffectTool', EffectTool);
