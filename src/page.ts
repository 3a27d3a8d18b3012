import { installedBuild } from '#launch/BuildFiles';
import { arrival, MissingFile } from '#launch/download';
import { askEarly } from '#launch/earlyQuery';
import { type ClientCode, launch } from '#launch/launch';
import { reloadFor } from '#launch/reloadFor';
import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { publishGlobal } from '#platform/env/globals';
import { startEnvironment } from '#platform/env/startEnvironment';

const loading = document.getElementById('loading')!;

async function run(code: Uint8Array, name: string): Promise<ClientCode> {
  const parts = [code as Uint8Array<ArrayBuffer>, `\n//# sourceURL=${name}`];
  const address = URL.createObjectURL(new Blob(parts, { type: 'text/javascript' }));
  return (await import(/* @vite-ignore */ address)) as ClientCode;
}

/** Digits alone: not every device has other letters before the game's own have come. */
function showShare(): void {
  loading.textContent = `${Math.min(100, Math.floor((100 * arrival.bytes) / arrival.total))}%`;
}

/** The line fails, and whoever needs it tries again. */
function showTrouble(): void {
  loading.textContent = '网络不稳定，正在重试…';
}

function recover(error: unknown): void {
  console.error('The game does not start:', error);
  // Other files still arrive.
  arrival.onChange = arrival.onRetry = () => {};
  if (error instanceof MissingFile && reloadFor(installedBuild()!)) return;
  loading.className = 'failed';
  loading.textContent = '加载失败，点击屏幕重试';
  loading.onclick = () => location.reload();
}

async function start(): Promise<void> {
  startEnvironment();
  publishGlobal('firstSceneWaits', showTrouble);
  const installed = installedBuild();
  if (installed !== undefined) {
    arrival.onChange = showShare;
    arrival.onRetry = showTrouble;
    showShare();
    askEarly();
    await launch(installed, run);
  } else if (import.meta.env.DEV) {
    // The development server offers the files as they are.
    const environment = await BrowserEnvironment.start();
    useEnvironment(environment);
    await (await import('./client')).start(environment);
  }
}

start().catch(recover);
