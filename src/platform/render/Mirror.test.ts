import type { Container } from 'pixi.js';
import { afterAll, describe, expect, it, vi } from 'vitest';
import { changes } from '../scene/changes';
import { Node } from '../scene/Node';
import { Mirror } from './Mirror';
import type { NodeView } from './NodeView';
import type { Sheet } from './Sheet';

// pixi.js asks while it loads which browser it runs in.
vi.hoisted(() => vi.stubGlobal('navigator', { userAgent: 'node' }));

const shape = (node: Node): unknown => [node.name, node.children.map(shape)];
const drawn = (view: Container): unknown => [(view as NodeView).node.name, view.children.map(drawn)];

describe('Mirror', () => {
  afterAll(() => {
    changes.watched = false;
    changes.nodes = [];
  });

  it('keeps the drawn tree equal while nodes come, move and go', () => {
    const root = new Node('root');
    const mirror = new Mirror(root);
    let seed = 11;
    const random = (below: number): number => {
      seed = (seed * 16807) % 2147483647;
      return seed % below;
    };
    const nodes = [root];
    for (let step = 1; step <= 1500; step++) {
      const node = nodes[random(nodes.length)]!;
      const other = nodes[random(nodes.length)]!;
      const action = random(10);
      if (action < 4) {
        const child = new Node(`n${step}`);
        node.insertChild(child, random(4));
        nodes.push(child);
      } else if (action < 6) node.siblingIndex = random(5);
      else if (action === 6) node.detach();
      else if (action === 7 && node !== root) {
        node.destroy();
        for (let index = nodes.length - 1; index >= 0; index--)
          if (!nodes[index]!.isValid) nodes.splice(index, 1);
      } else {
        let above: Node | null = other;
        while (above !== null && above !== node) above = above.parent;
        if (above === null) other.insertChild(node, random(4));
      }
      if (step % 7 === 0) {
        mirror.follow();
        expect(drawn(mirror.root.children[0]!)).toEqual(shape(root));
      }
    }
  });

  it('puts points where the scene has them, with y turned over', () => {
    const root = new Node('root');
    const mirror = new Mirror(root);
    const parent = new Node('parent');
    const child = new Node('child');
    root.addChild(parent);
    parent.addChild(child);
    parent.setPosition(40, -750);
    parent.setScale(-2, 0.5);
    parent.angle = 30;
    child.setPosition(7, 9);
    child.setPivot(3, -4);
    child.angle = -75;
    child.tiltY = 60;
    mirror.follow();
    const scene = child.toWorld({ x: 5, y: 6 });
    const { x, y } = (child.view as NodeView).toGlobal({ x: 5, y: -6 });
    expect([x, -y]).toEqual([expect.closeTo(scene.x), expect.closeTo(scene.y)]);
  });

  it('batches anew what has changed while something above it was hidden', () => {
    const [root, page, field, group] = ['root', 'page', 'field', 'group'].map((name) => new Node(name));
    const mirror = new Mirror(root!);
    root!.addChild(page!);
    page!.addChild(field!);
    field!.addChild(group!);
    field!.visible = false;
    mirror.follow();
    const { renderGroup } = group!.view as NodeView;
    renderGroup.structureDidChange = false;
    field!.visible = true;
    mirror.follow();
    expect(renderGroup.structureDidChange).toBe(true);
  });

  it('shows a figure when all of its pictures have come', () => {
    const [root, figure, head, body] = ['root', 'figure', 'head', 'body'].map((name) => new Node(name));
    const mirror = new Mirror(root!);
    const sheets = new Map([head!, body!].map((node) => [node, { isReady: false }]));
    vi.spyOn(mirror.painter, 'paint').mockImplementation((node) => ({
      patches: [],
      sheets: [sheets.get(node) as Sheet],
    }));
    figure!.isWhole = true;
    root!.addChild(figure!);
    for (const [part, sheet] of sheets) {
      part.visual = { kind: 'shape', width: 1, height: 1, tint: 0, style: { fill: 0 } };
      figure!.addChild(part);
      mirror.follow();
      expect((figure!.view as NodeView).alpha).toBe(0);
      sheet.isReady = true;
    }
    head!.redraw();
    mirror.follow();
    expect((figure!.view as NodeView).alpha).toBe(1);
  });
});
