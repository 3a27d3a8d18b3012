import { mkdirSync, readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import type { Browser, Page } from 'playwright-core';
import type { Point } from '#platform/scene/Affine';
import { setLevel } from '#server/features/roleGrowth';
import type { Player } from '#server/Player';
import { isPortTaken, type RunningGame, startGame } from '#server/startGame';
import { launchBrowser } from './launchBrowser';

const out = join(import.meta.dirname, '../out');
const firstPort = 5610;
/** Milliseconds within which a part must show, also on a machine that draws without a graphics card. */
const patience = 60_000;
const shotsPerSheet = 12;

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

  /** Phones have several pixels to each point; on one alone small letters with an outline run together. */
  static async open(width = 800, height = 1500, density = 1): Promise<GamePage> {
    const game = await startAnywhere();
    const browser = await launchBrowser();
    const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: density });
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

  /** Puts screenshots side by side into pictures of few enough to be looked at: `<name>-1.png` and so on. */
  async sheets(name: string, shots: readonly string[]): Promise<void> {
    const page = await this.browser.newPage({ viewport: { width: 1848, height: 800 } });
    for (let sheet = 0; sheet * shotsPerSheet < shots.length; sheet++) {
      const cells = shots.slice(sheet * shotsPerSheet, (sheet + 1) * shotsPerSheet).map((shot) => {
        const picture = readFileSync(join(out, `${shot}.png`), 'base64');
        return `<figure><img src="data:image/png;base64,${picture}"><figcaption>${basename(shot)}</figcaption></figure>`;
      });
      await page.setContent(`<style>
        body { display: flex; flex-wrap: wrap; gap: 8px; margin: 4px; font: 14px sans-serif }
        figure { margin: 0; width: 300px } img { width: 300px }
      </style>${cells.join('')}`);
      await page.screenshot({ path: join(out, `${name}-${sheet + 1}.png`), fullPage: true });
    }
    await page.close();
  }

  /** From the login screen to the main screen. */
  async logIn(account = 'player'): Promise<void> {
    await this.shows('LoginView', 'ButtonLogin');
    await this.type('LoginView', 'accountInput', account);
    await this.tap('LoginView', 'ButtonLogin');
    await this.shows('LoginView', 'play');
    await this.shows('TopLayerView');
    await this.tap('LoginView', 'play');
    while (await this.isOpen('LoginView')) await this.page.waitForTimeout(200);
  }

  /** The side of the local server of an account that plays. */
  player(account = 'player'): Player {
    return this.game.world.games[0]!.playerOf(account);
  }

  /** From the login screen to the main screen of a grown role, past the tutorial and what the login brings. */
  async logInGrown(level: number): Promise<void> {
    setLevel(this.player(), level);
    await this.shows('LoginView');
    await this.inClient(
      `const { GuideCtrl } = await import('/src/game/guide/GuideCtrl.ts');
      GuideCtrl.Inst().CheckNoviceGuide = () => {};`,
      null,
    );
    await this.logIn();
    await this.page.waitForTimeout(3000);
  }

  /** Closes what lies above the main screen. */
  async clearScreen(): Promise<void> {
    await this.inClient("views.CloseView('GuideView'); views.ShowMain();", null);
  }

  /** Draws an open window no more, whatever the game shows in it. */
  hide(key: string): Promise<void> {
    return this.inClient('opened(value).view.alpha = 0;', key);
  }

  /** Runs a function in the page with the client's window manager and UI root. */
  private inClient<T>(body: string, value: unknown): Promise<T> {
    const code = `(async (value) => {
      const { ViewManager } = await import('/src/ui/ViewManager.ts');
      const { uiRoot } = await import('/src/platform/ui/UIRoot.ts');
      const views = ViewManager.Inst();
      const opened = (key) => (views.IsOpened(key) ? views.getView(key) : undefined);
      const shownPart = (key, path) => {
        const names = path === '' ? [] : path.split('/');
        const part = names.reduce((parent, name) => parent?.getChild?.(name), opened(key)?.view);
        return part?.isShown ? part : undefined;
      };
      ${body}
    })(${JSON.stringify(value)})`;
    return this.page.evaluate(code) as Promise<T>;
  }

  /** All that `open` knows: the windows, and the pages of the hubs that are open now. */
  windows(): Promise<string[]> {
    return this.inClient("return (await import('/tests/openAny.ts')).allNames();", null);
  }

  isOpen(key: string): Promise<boolean> {
    return this.inClient('return opened(value) !== undefined;', key);
  }

  /**
   * Opens a window, a page of a hub or the tab of a module key, and lets its movements come to their end. Answers
   * whether it shows; if not, an error line says so.
   */
  open(name: string): Promise<boolean> {
    return this.inClient(
      `const { openAny } = await import('/tests/openAny.ts');
      const key = openAny(value);
      const isOpen = () => key !== undefined && opened(key) !== undefined;
      const pause = (time) => new Promise((resolve) => setTimeout(resolve, time));
      for (const end = Date.now() + ${patience}; Date.now() < end && key && !isOpen(); ) await pause(10);
      if (!isOpen()) console.error(value + ' does not open');
      else await pause(500);
      return isOpen();`,
      name,
    );
  }

  closeWindow(key: string): Promise<void> {
    return this.inClient('views.CloseView(value);', key);
  }

  /** The texts of an open window, or of the window with the open page, that are hard to read. */
  hardTexts(name: string): Promise<string[]> {
    return this.inClient(
      `const { hardTexts } = await import('/tests/browser/hardTexts.ts');
      const { view } = views.getView(value) ?? [...views.views.values()].at(-1);
      const alphas = (node) => [node.alpha, ...node.children.flatMap(alphas)].join();
      // What fades in is read when it has come.
      for (let former, looks = 0; former !== (former = alphas(view.node)) && looks < 10; looks++)
        await new Promise((resolve) => setTimeout(resolve, 100));
      return hardTexts(view.node);`,
      name,
    );
  }

  /** The role's power as the client knows it. */
  power(): Promise<number> {
    return this.inClient(
      `const { RoleData } = await import('/src/game/role/RoleData.ts');
      return Number(RoleData.Inst().GetCapability());`,
      null,
    );
  }

  /** Waits until a part of a window is on show. */
  async shows(key: string, part = ''): Promise<void> {
    await this.middleOf(key, part);
  }

  async tap(key: string, part: string): Promise<void> {
    const { x, y } = await this.middleOf(key, part);
    await this.page.mouse.click(x, y);
  }

  /**
   * Presses a button, as soon as and as long as it shows, until that has worked: what still moves takes no tap. Done in
   * the page, since a tap that comes late would hit what lies beneath.
   */
  async pressUntil(key: string, part: string, isDone: () => Promise<boolean>): Promise<void> {
    for (const end = Date.now() + patience; Date.now() < end; await this.page.waitForTimeout(300)) {
      if (await isDone()) return;
      await this.inClient('shownPart(...value)?.fireClick();', [key, part]);
    }
    throw new Error(`${key} ${part} does not work\n${this.errors.join('\n')}`);
  }

  async type(key: string, part: string, text: string): Promise<void> {
    await this.tap(key, part);
    await this.page.waitForFunction(() => document.activeElement instanceof HTMLInputElement);
    await this.page.keyboard.type(text);
    await this.page.keyboard.press('Enter');
  }

  async isShown(key: string, part: string): Promise<boolean> {
    return (await this.findMiddle(key, part)) !== undefined;
  }

  private async middleOf(key: string, part: string): Promise<Point> {
    for (const end = Date.now() + patience; Date.now() < end; await this.page.waitForTimeout(50)) {
      const middle = await this.findMiddle(key, part);
      if (middle !== undefined) return middle;
    }
    throw new Error(`${key} ${part} does not show\n${this.errors.join('\n')}`);
  }

  /** Nothing while the part is not on show. */
  private findMiddle(key: string, part: string): Promise<Point | undefined> {
    return this.inClient<Point | undefined>(
      `const target = shownPart(...value);
      if (target === undefined) return undefined;
      const { x, y } = target.localToRoot({ x: target.width / 2, y: target.height / 2 });
      return { x: x * uiRoot.screenScale, y: y * uiRoot.screenScale };`,
      [key, part],
    ).catch(() => undefined);
  }
}

/** Several rounds may run at the same time, each on ports of its own. */
async function startAnywhere(port = firstPort): Promise<RunningGame> {
  try {
    return await startGame(port);
  } catch (error) {
    if (!isPortTaken(error)) throw error;
    return startAnywhere(port + 4);
  }
}
