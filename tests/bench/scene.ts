import { autoDetectRenderer, Container, Sprite, Texture } from 'pixi.js';
import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { Renderer } from '#platform/render/Renderer';
import { Node } from '#platform/scene/Node';
import { stage } from '#platform/scene/Stage';

const frames = 300;
const size = 4;
const [width, height] = [200, 150];
const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><circle cx="2" cy="2" r="2" fill="#fb3"/></svg>`;
const source = `data:image/svg+xml,${encodeURIComponent(svg)}`;

/** Moves and turns all objects. */
function move(objects: readonly { x: number; y: number; angle: number }[], frame: number): void {
  for (let index = 0; index < objects.length; index++) {
    const object = objects[index]!;
    object.x = (index * 7 + frame) % width;
    object.y = (index * 3 + frame) % height;
    object.angle = index + frame;
  }
}

function addCanvas(): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  document.body.append(canvas);
  return canvas;
}

async function makeNodes(count: number): Promise<Node[]> {
  useEnvironment(new BrowserEnvironment());
  (await Renderer.on(addCanvas(), 0)).resize(width, height, 1, 1);
  const scene = new Node('scene');
  scene.setPosition(0, -height);
  stage.root.addChild(scene);
  return Array.from({ length: count }, () => {
    const node = new Node();
    const frame = { name: 'ball', width: size, height: size, source };
    node.visual = { kind: 'picture', frame, width: size, height: size, tint: 0xffffff };
    scene.addChild(node);
    return node;
  });
}

/** Shows 3,000 objects of which none moves. */
export async function rest(): Promise<void> {
  await makeNodes(3000);
  await new Promise<void>((resolve) => {
    let frame = 0;
    function restingFrame(): void {
      stage.frame(1 / 60);
      if (++frame === frames) resolve();
      else requestAnimationFrame(restingFrame);
    }
    requestAnimationFrame(restingFrame);
  });
}

/** Shows the same scene through our tree and straight in pixi.js, and lets them draw their frames by turns. */
export async function animate(): Promise<void> {
  const count = 2000;
  const nodes = await makeNodes(count);
  const pixi = await autoDetectRenderer({ canvas: addCanvas(), width, height, preference: 'webgl' });
  const root = new Container();
  const picture = new Image();
  picture.src = source;
  await picture.decode();
  const texture = Texture.from(picture);
  const sprites = Array.from({ length: count }, () => root.addChild(new Sprite(texture)));
  await new Promise<void>((resolve) => {
    let frame = 0;
    function throughOurTree(): void {
      move(nodes, frame);
      stage.frame(1 / 60);
      requestAnimationFrame(straight);
    }
    function straight(): void {
      move(sprites, frame);
      pixi.render(root);
      if (++frame === frames) resolve();
      else requestAnimationFrame(throughOurTree);
    }
    requestAnimationFrame(throughOurTree);
  });
}
