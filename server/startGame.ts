import { createServer, type Plugin } from 'vite';
import { World } from './World';

export interface RunningGame {
  /** The address of the page. */
  address: string;
  world: World;
  close(): Promise<void>;
}

/** Starts the services, the game servers and the page; they take the given port and the three after it. */
export async function startGame(port: number, isDebug = false): Promise<RunningGame> {
  const world = await World.start(port + 1);
  const page = await createServer({
    cacheDir: `node_modules/.vite/${port}`,
    // A change in a file never takes a player out of the game.
    server: { host: '127.0.0.1', port, strictPort: true, hmr: false },
    plugins: [launchPage(world.pageGlobals(isDebug))],
  });
  try {
    await page.listen();
  } catch (error) {
    world.close();
    throw error;
  }
  return {
    address: `http://127.0.0.1:${port}/`,
    world,
    async close() {
      world.close();
      await page.close();
    },
  };
}

/** Whether a start failed because another program uses one of the ports. */
export function isPortTaken(error: unknown): boolean {
  const { code, message } = error as NodeJS.ErrnoException;
  return code === 'EADDRINUSE' || /already in use/.test(message);
}

/** Tells the page where the services are, as a launch page does. */
function launchPage(globals: Record<string, object>): Plugin {
  const script = Object.entries(globals).map(
    ([name, value]) => `globalThis.${name} = ${JSON.stringify(value)};`,
  );
  return {
    name: 'launch-page',
    transformIndexHtml: () => [{ tag: 'script', children: script.join('\n'), injectTo: 'head-prepend' }],
  };
}
