import { Component } from '../scene/Component';

/** While it runs, the node of a UI object swallows every touch on its area. */
export class InputBlocker extends Component {
  override onEnable(): void {
    this.node.swallowsTouches = true;
  }

  override onDisable(): void {
    this.node.swallowsTouches = false;
  }
}
