import { parseArgs } from 'node:util';
import { createServer, type Plugin } from 'vite';
import { World } from './World';

const usage = 'npm start -- --port 8000';
const { port: given } = parseArgs({ options: { port: { type: 'string', default: '5173' } } }).values;
const port = Number(given);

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

try {
  const world = await World.start(port + 1);
  const page = await createServer({
    // A change in a file never takes a player out of the game.
    server: { host: '127.0.0.1', port, strictPort: true, hmr: false },
    plugins: [launchPage(world.pageGlobals)],
  });
  await page.listen();
  console.log(`\nThe game is ready: http://127.0.0.1:${port}/\n`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  const isTaken = code === 'EADDRINUSE' || /already in use/.test(message);
  if (!isTaken) throw error;
  console.error(`Ports ${port} to ${port + 3} must be free, but one is in use. Choose others: ${usage}`);
  process.exit(1);
}
