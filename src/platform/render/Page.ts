import { touchInput } from '../input/TouchInput';
import { useFontLoader } from '../text/fonts';
import { useMeasurer } from '../text/measure';
import { useKeyboard } from '../ui/UIInput';
import { uiRoot } from '../ui/UIRoot';
import { FieldKeyboard } from './FieldKeyboard';
import { startFrames } from './frames';
import { loadBundleFont, loadDefaultFont } from './loadFonts';
import { measureFonts } from './measureFonts';
import { finestResolution, Renderer } from './Renderer';

/** The page that the client runs in: its canvas and the player's fingers. */
export class Page {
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
    startFrames(() => document.hidden);
    return page;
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
    document.fonts.addEventListener('loadingdone', () => this.renderer.renewTexts());
    canvas.addEventListener('pointerdown', (event) => {
      if (event.button !== 0) return;
      canvas.setPointerCapture(event.pointerId);
      const { pointerId, clientX, clientY, pointerType, timeStamp } = event;
      touchInput.begin(pointerId, clientX, clientY, pointerType === 'mouse', timeStamp);
    });
    canvas.addEventListener('pointermove', ({ pointerId, clientX, clientY, timeStamp }) => {
      touchInput.move(pointerId, clientX, clientY, timeStamp);
    });
    canvas.addEventListener('pointerup', ({ pointerId, clientX, clientY, timeStamp }) => {
      touchInput.end(pointerId, clientX, clientY, timeStamp);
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
