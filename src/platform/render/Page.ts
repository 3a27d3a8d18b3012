import { clock } from '../clock';
import { touchInput } from '../input/TouchInput';
import { stage } from '../scene/Stage';
import { useFontLoader } from '../text/fonts';
import { useMeasurer } from '../text/measure';
import { useKeyboard } from '../ui/UIInput';
import { uiRoot } from '../ui/UIRoot';
import { FieldKeyboard } from './FieldKeyboard';
import { loadBundleFont, loadDefaultFont } from './loadFonts';
import { measureFonts } from './measureFonts';
import { Renderer } from './Renderer';

/** Some animations count frames, so faster screens get no more of them. */
const frameTime = 1000 / 60;
/** After a pause the scene goes on where it was, not where it would be. */
const longestFrame = 0.25;
/** How often the timers are looked after while the page is hidden and draws nothing. */
const hiddenTick = 500;
const finestResolution = 3;

/** The page that the client runs in: its canvas, its frames and the player's fingers. */
export class Page {
  private lastTick = performance.now();
  private lastFrame = this.lastTick;
  private nextFrame = this.lastTick;

  private constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly renderer: Renderer,
  ) {}

  /** Fills the window with the stage and starts the frames. */
  static async open(background = 0x1b1f3c): Promise<Page> {
    const canvas = document.createElement('canvas');
    canvas.style.touchAction = 'none';
    document.body.append(canvas);
    await loadDefaultFont();
    useMeasurer(measureFonts());
    useFontLoader(loadBundleFont);
    useKeyboard(new FieldKeyboard(document.body));
    const page = new Page(canvas, await Renderer.on(canvas, background));
    page.listen();
    page.resize();
    requestAnimationFrame(page.frame);
    setInterval(() => document.hidden && page.passTime(), hiddenTick);
    return page;
  }

  private readonly frame = (now: number): void => {
    requestAnimationFrame(this.frame);
    if (now < this.nextFrame - 1) return;
    this.nextFrame = Math.max(this.nextFrame + frameTime, now);
    this.passTime();
    const seconds = (this.lastTick - this.lastFrame) / 1000;
    this.lastFrame = this.lastTick;
    stage.frame(Math.min(seconds, longestFrame));
  };

  private passTime(): void {
    const now = performance.now();
    clock.follow(Date.now(), now - this.lastTick);
    this.lastTick = now;
  }

  private readonly resize = (): void => {
    const { innerWidth: width, innerHeight: height, devicePixelRatio } = window;
    if (width === 0 || height === 0) return;
    uiRoot.setScreenSize(width, height);
    this.renderer.resize(width, height, Math.min(devicePixelRatio, finestResolution), uiRoot.screenScale);
  };

  private listen(): void {
    const { canvas } = this;
    window.addEventListener('resize', this.resize);
    canvas.addEventListener('pointerdown', (event) => {
      if (event.button !== 0) return;
      canvas.setPointerCapture(event.pointerId);
      touchInput.begin(event.pointerId, event.clientX, event.clientY, event.pointerType === 'mouse');
    });
    canvas.addEventListener('pointermove', ({ pointerId, clientX, clientY }) => {
      touchInput.move(pointerId, clientX, clientY);
    });
    canvas.addEventListener('pointerup', ({ pointerId, clientX, clientY }) => {
      touchInput.end(pointerId, clientX, clientY);
    });
    canvas.addEventListener('pointercancel', ({ pointerId }) => touchInput.cancel(pointerId));
    canvas.addEventListener(
      'wheel',
      ({ clientX, clientY, deltaX, deltaY }) => {
        touchInput.wheel(clientX, clientY, deltaX, deltaY);
      },
      { passive: true },
    );
  }
}
