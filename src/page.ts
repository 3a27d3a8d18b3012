import { installedBuild } from '#launch/BuildFiles';
import { arrival, MissingFile } from '#launch/download';
import { type ClientCode, launch } from '#launch/launch';
import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { startEnvironment } from '#platform/env/startEnvironment';

const loading = document.getElementById('loading')!;

async function run(code: string): Promise<ClientCode> {
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  return (await import(/* @vite-ignore */ address)) as ClientCode;
}

function showShare(total: number): void {
  const percent = Math.min(100, Math.floor((100 * arrival.bytes) / total));
  loading.textContent = `加载中… ${percent}%`;
}

/** The server's files may have changed since the page was stored: a reload brings the new page. */
function recover(error: unknown): void {
  console.error('The game does not start:', error);
  const [visit] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  if (error instanceof MissingFile && visit?.type !== 'reload') location.reload();
  loading.className = 'failed';
  loading.textContent = '加载失败，点击屏幕重试';
  loading.onclick = () => location.reload();
}

async function start(): Promise<void> {
  startEnvironment();
  const installed = installedBuild();
  if (installed !== undefined) {
    arrival.onChange = () => showShare(installed.startBytes);
    arrival.onChange();
    await launch(installed, run);
  } else if (import.meta.env.DEV) {
    // The development server offers the files as they are.
    const environment = await BrowserEnvironment.start();
    useEnvironment(environment);
    await (await import('./client')).start(environment);
  }
}

start().catch(recover);
