import '#platform/render/fontFaces';
import { launch } from '#launch/launch';
import type { BundleVersions } from '#launch/QueryData';
import { readGlobal } from '#platform/env/globals';
import { startEnvironment } from '#platform/env/startEnvironment';

/** The build writes them into the page. */
const installed = readGlobal<BundleVersions>('installedBundles') ?? {};
const code = () =>
  import.meta.env.DEV
    ? import('./client')
    : import(/* @vite-ignore */ new URL(`main.${installed.main}.js`, document.baseURI).href);

await startEnvironment();
await launch(installed, code);
