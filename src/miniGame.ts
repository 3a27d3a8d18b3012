import '#platform/env/hostGlobals';

import { useEnvironment } from '#platform/env/Environment';
import { publishGlobal } from '#platform/env/globals';
import { MiniGameEnvironment } from '#platform/env/MiniGameEnvironment';
import { askRetry } from '#platform/env/MiniGameHost';
import { openScreen } from '#platform/render/MiniGameScreen';
import { startClient } from './main';

/** Starts the client as a mini-game. */
async function start(): Promise<void> {
  const environment = await MiniGameEnvironment.start();
  const { host } = environment;
  useEnvironment(environment);
  // The client calls these when the login screen can be seen, and while the line keeps it away.
  publishGlobal('firstSceneEnd', () => host.hideLoading({}));
  publishGlobal('firstSceneWaits', () => host.showLoading({ title: '网络不稳定…' }));
  try {
    await openScreen(host);
    startClient();
  } catch (error) {
    console.error('The game does not start:', error);
    askRetry(host, () => environment.reload());
  }
}

start();
