import { clock } from '#platform/clock';
import type { Component } from '#platform/scene/Component';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';

type ComponentClass = new () => Component;

const scenes = new Map<string, readonly ComponentClass[]>();
let current: Node | undefined;

/** A scene is a list of components, each on a node of its own. */
export function defineScene(name: string, components: readonly ComponentClass[]): void {
  scenes.set(name, components);
}

/** Puts the scene in the present one's place, between frames. */
export function loadScene(name: string): void {
  clock.setTimeout(() => {
    current?.destroy();
    current = new Node(name);
    stage.root.insertChild(current, 0);
    for (const type of scenes.get(name) ?? []) {
      const node = new Node(type.name);
      current.addChild(node);
      node.addComponent(type);
    }
    console.log(`Success to load scene: ${name}`);
  }, 0);
}
