import { type Browser, chromium } from 'playwright-core';

/** A browser that draws with the processor, since not every machine has a graphics card. */
export function launchBrowser(): Promise<Browser> {
  return chromium.launch({
    executablePath: process.env.CHROMIUM,
    args: ['--no-sandbox', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  });
}
