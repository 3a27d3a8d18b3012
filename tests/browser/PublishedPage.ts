import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { BrowserContext, Page } from 'playwright-core';
import { Progress } from '#launch/Progress';
import type { World } from '#server/World';

const width = 400;
/** The page is half as large as the design. */
const scale = width / 800;
const patience = 60_000;

const login = JSON.parse(readFileSync(join(import.meta.dirname, '../../assets/ui/Login/Login.json'), 'utf8'));
type Part = { at: [x: number, y: number]; size?: [width: number, height: number] };
const parts = login.components.LoginView.children as Record<string, Part>;

/** The published game as a player sees it. What it does is known by its reports; one page at a time may use a world. */
export class PublishedPage {
  readonly errors: string[] = [];

  private constructor(
    private readonly world: World,
    readonly page: Page,
  ) {
    page.on('console', (line) => {
      if (line.type() === 'error') this.errors.push(line.text());
    });
    page.on('pageerror', (error) => this.errors.push(error.stack ?? error.message));
  }

  static async in(context: BrowserContext, world: World): Promise<PublishedPage> {
    const page = await context.newPage();
    await page.setViewportSize({ width, height: 1500 * scale });
    return new PublishedPage(world, page);
  }

  /** Waits until the client has reported the point, trying something again and again; forgets all reports up to it. */
  async reaches(point: Progress, attempt?: () => Promise<void>): Promise<void> {
    const { reports } = this.world;
    for (const end = Date.now() + patience; Date.now() < end; await this.page.waitForTimeout(20)) {
      const index = reports.findIndex(({ values }) => values.id === point);
      if (index >= 0) {
        reports.splice(0, index + 1);
        return;
      }
      await attempt?.();
    }
    throw new Error(`Point ${Progress[point as never] ?? point} is not reached\n${this.errors.join('\n')}`);
  }

  /** From the login screen to the role on the main screen. */
  async logIn(account = 'player'): Promise<void> {
    await this.reaches(Progress.LoginViewOpened);
    await this.reaches(Progress.MainViewOpened);
    await this.tap('accountInput');
    await this.page.waitForFunction(() => document.activeElement instanceof HTMLInputElement);
    await this.page.keyboard.press('Control+a');
    await this.page.keyboard.type(account);
    await this.page.keyboard.press('Enter');
    // On a slow machine a tap may come before its button shows.
    await this.reaches(Progress.VerifyStored, () => this.tap('ButtonLogin'));
    await this.reaches(Progress.LoginViewClosed, () => this.tap('play'));
  }

  private async tap(name: string): Promise<void> {
    const { at, size = [380, 108] } = parts[name]!;
    await this.page.waitForTimeout(500);
    await this.page.mouse.click((at[0] + size[0] / 2) * scale, (at[1] + size[1] / 2) * scale);
  }
}
