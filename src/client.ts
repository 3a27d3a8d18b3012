import { type Environment, useEnvironment } from '#platform/env/Environment';
import { Page } from '#platform/render/Page';
import { startClient } from './main';

/** Starts the client in its page. This module is what the code bundle offers to the launch script. */
export async function start(environment: Environment): Promise<void> {
  useEnvironment(environment);
  await Page.open();
  startClient();
}
