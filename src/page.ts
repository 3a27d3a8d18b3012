import { BrowserEnvironment } from '#platform/env/BrowserEnvironment';
import { useEnvironment } from '#platform/env/Environment';
import { Page } from '#platform/render/Page';
import { startClient } from './main';

useEnvironment(new BrowserEnvironment());
await Page.open();
startClient();
