import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { type Browser, chromium, type Page } from 'playwright-core';
import { type RunningGame, startGame } from '#server/startGame';

const out = join(import.meta.dirname, '../out');
const port = 5610;

/** The game in a real browser, against the local server. Its screenshots go to tests/out/. */
export class GamePage {
  /** What the page wrote to its console as errors, and what failed in it. */
  readonly errors: string[] = [];

  private constructor(
    readonly game: RunningGame,
    private readonly browser: Browser,
    readonly page: Page,
  ) {
    page.on('console', (line) => {
      if (line.type() === 'error') this.errors.push(line.text());
    });
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
  }

  static async open(width = 800, height = 1500): Promise<GamePage> {
    const game = await startGame(port);
    const browser = await chromium.launch({
      executablePath: process.env.CHROMIUM,
      args: ['--no-sandbox', '--use-gl=swiftshader', '--enable-unsafe-swiftshader'],
    });
    const page = await browser.newPage({ viewport: { width, height } });
    const opened = new GamePage(game, browser, page);
    await page.goto(game.address);
    return opened;
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.game.close();
  }

  async shot(name: string): Promise<void> {
    const path = join(out, `${name}.png`);
    mkdirSync(join(path, '..'), { recursive: true });
    await this.page.screenshot({ path });
  }

  /** Runs a function in the page with the client's window manager and UI root. */
  private inClient<T>(body: string, value: unknown): Promise<T> {
    const code = `(async (value) => {
      const { ViewManager } = await import('/src/ui/ViewManager.ts');
      const { viewRegistry } = await import('/src/ui/ViewRegistry.ts');
      const { uiRoot } = await import('/src/platform/ui/UIRoot.ts');
      const { windowParams } = await import('/tests/windowParams.ts');
      const views = ViewManager.Inst();
      const opened = (key) => (views.IsOpened(key) ? views.getView(key) : undefined);
      ${body}
    })(${JSON.stringify(value)})`;
    return this.page.evaluate(code) as Promise<T>;
  }

  windows(): Promise<string[]> {
    return this.inClient('return [...viewRegistry.keys()];', null);
  }

  isOpen(key: string): Promise<boolean> {
    return this.inClient('return opened(value) !== undefined;', key);
  }

  open(key: string): Promise<void> {
    return this.inClient('views.OpenView(value, windowParams[value]?.(), true);', key);
  }

  closeWindow(key: string): Promise<void> {
    return this.inClient('views.CloseView(value);', key);
  }

  /** Waits until a part of a window is on show. */
  async shows(key: string, part = ''): Promise<void> {
    await this.middleOf(key, part);
  }

  async tap(key: string, part: string): Promise<void> {
    const { x, y } = await this.middleOf(key, part);
    await this.page.mouse.click(x, y);
  }

  async type(key: string, part: string, text: string): Promise<void> {
    await this.tap(key, part);
    await this.page.keyboard.type(text);
    await this.page.keyboard.press('Enter');
  }

  private async middleOf(key: string, part: string): Promise<{ x: number; y: number }> {
    for (let tries = 0; tries < 300; tries++) {
      const middle = await this.inClient<{ x: number; y: number } | undefined>(
        `const [key, part] = value;
        const view = opened(key)?.view;
        const target = part === '' ? view : view?.getChild(part);
        if (!target?.isShown) return undefined;
        const { x, y } = target.localToRoot({ x: target.width / 2, y: target.height / 2 });
        return { x: x * uiRoot.screenScale, y: y * uiRoot.screenScale };`,
        [key, part],
      ).catch(() => undefined);
      if (middle !== undefined) return middle;
      await this.page.waitForTimeout(200);
    }
    throw new Error(`${key} ${part} does not show\n${this.errors.join('\n')}`);
  }
}
