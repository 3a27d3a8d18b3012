import '#platform/components';
import { SingletonCom } from '#framework/SingletonCom';
import { resources } from '#platform/assets/Resources';
import { registerClass } from '#platform/scene/classNames';
import { Node } from '#platform/scene/Node';
import { Sprite } from '#platform/scene/Sprite';
import type { BaseView } from '#ui/BaseView';
import { ViewManager } from '#ui/ViewManager';
import type { SceneObjVoFightSpine } from './bodies/SceneObjVoSpine';

const places = 6;
const background = 'loader/forest4';
/** The height of the screen that the background is drawn for. */
const designHeight = 1500;
/** Fighters stand closer to the viewer than characters in windows. */
const closeness = 1.1;

/** The battlefield: a background and the fighters before it. It stands in the battle window while there is one. */
export class BattleScene extends SingletonCom {
  private readonly bg = new Node('bg');
  /** Where the fighters stand, from the back to the front. */
  private readonly sceneMain = new Node('sceneMain');
  /** What keeps the places that no fighter has, while fighters stand there. */
  private readonly pool_node: Node[] = [];
  /** Where the field waits between fights. */
  private home!: Node;

  get SceneMain(): Node {
    return this.sceneMain;
  }

  override onLoad(): void {
    super.onLoad();
    this.home = this.node.parent!;
    this.node.visible = false;
    this.node.addChild(this.bg);
    this.node.addChild(this.sceneMain);
    for (let place = 0; place < places; place++) this.sceneMain.addChild(new Node(String(place)));
  }

  loadBg(): void {
    if (this.bg.getComponent(Sprite) !== null) return;
    const sprite = this.bg.addComponent(Sprite);
    resources.load(background, 'picture', (_error, frame) => {
      sprite.frame = frame;
    });
  }

  /** Puts the field into the middle of the battle window, above the window's first child. */
  init({ view }: BaseView): void {
    if (view === null) return;
    this.node.setPosition(view.width / 2, -view.height / 2);
    const screen = ViewManager.Inst().GetShowScreenSize();
    this.bg.setScale(Math.max(1, screen.y / designHeight));
    this.sceneMain.setScale(closeness);
    this.sceneMain.width = screen.x;
    view.content.insertChild(this.node, 1);
    this.node.visible = true;
  }

  /** Puts a fighter at its place in the drawing order. */
  addFighter({ node, index_show }: SceneObjVoFightSpine): void {
    const keeper = this.sceneMain.children[index_show];
    if (keeper !== undefined) {
      this.pool_node.push(keeper);
      keeper.detach();
    }
    node?.setNode(this.sceneMain, index_show);
  }

  /** Leaves the window, after the fighters have left the field. */
  end(): void {
    this.node.visible = false;
    this.home.addChild(this.node);
    for (const keeper of this.pool_node.splice(0)) this.sceneMain.addChild(keeper);
  }
}

registerClass('BattleScene', BattleScene);
