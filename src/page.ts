import { startEnvironment } from '#platform/env/startEnvironment';
import { Page } from '#platform/render/Page';
import { startClient } from './main';

await startEnvironment();
await Page.open();
startClient();
