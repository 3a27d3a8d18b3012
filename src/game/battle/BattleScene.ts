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
  /** Where fighters get ready, out of sight. */
  readonly wings = new Node('wings');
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
    this.node.addChild(this.wings);
    this.wings.visible = false;
    for (let place = 0; place < places; place++) this.sceneMain.addChild(new Node(String(place)));
  }

  loadBg(): void {
    if (this.bg.getComponent(Sprite) !== null) return;
    const sprite = this.bg.addComponent(Sprite);
    resources.load(background, 'picture', (_error, frame) => {
      sprite.frame = frame;
    });
  }

  /** Puts the field into the battle window, above the window's first child. */
  init(window: BaseView): void {
    const { view } = window;
    if (view === null) return;
    this.fit(window);
    this.sceneMain.setScale(closeness);
    view.content.insertChild(this.node, 1);
    this.node.visible = true;
  }

  /** Fills the window, whatever its size. */
  fit({ view }: BaseView): void {
    if (view === null) return;
    const screen = ViewManager.Inst().GetShowScreenSize();
    this.node.setPosition(view.width / 2, -view.height / 2);
    this.bg.setScale(Math.max(1, screen.y / designHeight));
    this.sceneMain.width = screen.x;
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
