import type { Browser, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { expect } from 'vitest';
import { launchBrowser } from '#tests/browser/launchBrowser';

/** An empty page in a real browser, in which functions of this folder run. */
export class BenchPage {
  /** What failed in the page: figures of it say nothing then. */
  private readonly errors: string[] = [];

  private constructor(
    private readonly server: ViteDevServer,
    private readonly browser: Browser,
    readonly page: Page,
  ) {
    page.on('console', (line) => line.type() === 'error' && this.errors.push(line.text()));
    page.on('pageerror', ({ message }) => this.errors.push(message));
  }

  static async open(): Promise<BenchPage> {
    const server = await createServer({
      cacheDir: 'node_modules/.vite/bench',
      server: { host: '127.0.0.1', port: 0, hmr: false },
    });
    await server.listen();
    const browser = await launchBrowser();
    const page = await browser.newPage({ viewport: { width: 240, height: 450 } });
    await page.goto(`${server.resolvedUrls?.local[0]}tests/bench/`);
    return new BenchPage(server, browser, page);
  }

  /** Leaves nothing of what ran in the page. */
  async reload(): Promise<void> {
    await this.page.reload();
  }

  /** Calls an exported function of a module. */
  async run(module: string, name: string): Promise<void> {
    await this.page.evaluate(`import('/tests/bench/${module}.ts').then((module) => module.${name}())`);
    expect(this.errors).toEqual([]);
  }

  async close(): Promise<void> {
    await this.browser.close();
    await this.server.close();
  }
}
