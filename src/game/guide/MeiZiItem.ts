import { ObjectPool } from '#framework/ObjectPool';
import type { UIText } from '#platform/ui/UIText';
import { BaseItem } from '#ui/BaseItem';
import { UISpineShow } from '#ui/effects/UISpineShow';
import { child } from '#ui/nodes';
import { ResPath } from '#ui/ResPath';
import { UH } from '#ui/UH';

/** Where the character's feet are, with y upwards. */
const place = [170, -470] as const;

/** The guide character with what she says. */
export class MeiZiItem extends BaseItem<string> {
  override viewNode = { Name: child<UIText>(), Desc: child<UIText>() };
  private readonly spine = ObjectPool.Get(UISpineShow);

  override onConstruct(): void {
    super.onConstruct();
    this.spine.reInit(ResPath.Spine('spirit'), (node) => {
      node.setPosition(...place);
      this.content.insertChild(node, 0);
    });
    this.spine.play({ name: 'idle', loop: true });
  }

  override SetData(text: string): void {
    super.SetData(text);
    UH.SetText(this.viewNode.Desc, text);
    this.getTransition('Show')?.play();
  }

  /** Leaves the screen the way she came. */
  Leave(done: () => void): void {
    this.getTransition('Show')?.playReverse(done);
  }

  override onDestroy(): void {
    super.onDestroy();
    ObjectPool.Push(this.spine);
  }
}
