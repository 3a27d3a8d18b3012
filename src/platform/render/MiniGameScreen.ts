import { type Adapter, DOMAdapter } from 'pixi.js';
import type { HostTouches, MiniGameHost } from '../env/MiniGameHost';
import { touchInput } from '../input/TouchInput';
import { useMeasurer } from '../text/measure';
import { useKeyboard } from '../ui/UIInput';
import { uiRoot } from '../ui/UIRoot';
import { startFrames } from './frames';
import { HostKeyboard } from './HostKeyboard';
import { measureFonts } from './measureFonts';
import { finestResolution, Renderer } from './Renderer';

/** Fills the screen of a mini-game host with the stage and starts the frames. */
export async function openScreen(host: MiniGameHost, background = 0x1b1f3c): Promise<void> {
  DOMAdapter.set(adapterOf(host));
  const canvas = DOMAdapter.get().createCanvas() as HTMLCanvasElement;
  useMeasurer(measureFonts());
  useKeyboard(new HostKeyboard(host));
  // The first version is the one that all hosts have.
  const renderer = await Renderer.on(canvas, background, 1);

  /** The host's own button, and what the device has at its upper edge, lie above the game. */
  let top = 0;
  const resize = () => {
    const { windowWidth, windowHeight, pixelRatio, safeArea } = host.getSystemInfoSync();
    top = Math.max(safeArea?.top ?? 0, host.getMenuButtonBoundingClientRect?.().bottom ?? 0);
    uiRoot.setScreenSize(windowWidth, windowHeight - top);
    renderer.resize(
      windowWidth,
      windowHeight,
      Math.min(pixelRatio, finestResolution),
      uiRoot.screenScale,
      top,
    );
  };
  resize();
  host.onWindowResize?.(resize);

  const each = (tell: (id: number, x: number, y: number, time?: number) => void) => (event: HostTouches) => {
    for (const { identifier, clientX, clientY } of event.changedTouches)
      tell(identifier, clientX, clientY - top, event.timeStamp);
  };
  host.onTouchStart(each((id, x, y, time) => touchInput.begin(id, x, y, false, time)));
  host.onTouchMove(each((id, x, y, time) => touchInput.move(id, x, y, time)));
  host.onTouchEnd(each((id, x, y, time) => touchInput.end(id, x, y, time)));
  host.onTouchCancel(each((id) => touchInput.cancel(id)));

  let isHidden = false;
  host.onHide(() => {
    isHidden = true;
  });
  host.onShow(() => {
    isHidden = false;
  });
  startFrames(() => isHidden);
}

/** Such hosts have canvases and pictures of their own, and nothing else of a page. */
function adapterOf(host: MiniGameHost): Adapter {
  const createCanvas = (width = 1, height = 1) =>
    Object.assign(host.createCanvas(), { width, height, addEventListener() {}, removeEventListener() {} });
  const absent = () => {
    throw new Error('A host of mini-games has no such thing');
  };
  return {
    createCanvas: createCanvas as unknown as Adapter['createCanvas'],
    createImage: host.createImage as unknown as Adapter['createImage'],
    getCanvasRenderingContext2D: () => ({ prototype: {} as never }),
    // Whatever draws is of the first version.
    getWebGLRenderingContext: () => Object as never,
    getNavigator: () => ({ userAgent: '', gpu: null }),
    getBaseUrl: () => '',
    getFontFaceSet: () => null,
    fetch: absent,
    parseXML: absent,
  };
}
