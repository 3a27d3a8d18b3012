import { type BuildFiles, installedBuild } from '#launch/BuildFiles';
import { arrival, download, MissingFile } from '#launch/download';
import { type ClientCode, type LaunchPage, launch } from '#launch/launch';
import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { startEnvironment } from '#platform/env/startEnvironment';

const loading = document.getElementById('loading')!;

const page: LaunchPage = {
  async run(code) {
    const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
    return (await import(/* @vite-ignore */ address)) as ClientCode;
  },

  async loadFonts(files) {
    files.loadCompanions = () => loadFonts(files, 'game');
    await loadFonts(files, 'login');
  },
};

/** The login screen's characters come first; the others are in another file. */
async function loadFonts(files: BuildFiles, part: 'login' | 'game'): Promise<void> {
  await Promise.all(
    [400, 700].map((weight) => loadFont(files.addressOf(`font/${part}-${weight}.woff2`), weight)),
  );
}

async function loadFont(address: string, weight: number): Promise<void> {
  const font = ({ buffer }: Uint8Array) =>
    new FontFace('Noto Sans SC', buffer as ArrayBuffer, { weight: `${weight}` }).load();
  try {
    document.fonts.add(await download(address, font));
  } catch (error) {
    console.error('The font is missing:', error);
  }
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
  loading.textContent = '加载失败，请检查网络后点击屏幕重试';
  loading.onclick = () => location.reload();
}

async function start(): Promise<void> {
  startEnvironment();
  const installed = installedBuild();
  if (installed !== undefined) {
    arrival.onChange = () => showShare(installed.startBytes);
    arrival.onChange();
    await launch(installed, page);
  } else if (import.meta.env.DEV) {
    // The development server offers the files as they are.
    const environment = await BrowserEnvironment.start();
    useEnvironment(environment);
    await (await import('./client')).start(environment);
  }
}

start().catch(recover);
