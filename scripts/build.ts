// Builds what is published: the page, the client's code as one file, and the resources with a version for each.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { build, type Plugin, type Rolldown } from 'vite';
import { versionOf } from '../src/launch/builds';
import type { BundleVersions } from '../src/launch/QueryData';
import { scanAssets } from './scanAssets';

const root = resolve(import.meta.dirname, '..');
const dist = join(root, 'dist');
const assets = join(root, 'assets');

const code = await clientCode();
const resources = resourceIndex();
const installed: BundleVersions = { main: versionOf(code), resources: versionOf(resources) };
await build({ root, base: './', plugins: [namesBundles(installed)] });
writeFileSync(join(dist, `main.${installed.main}.js`), code);
writeFileSync(join(dist, `resources.${installed.resources}.json`), resources);
console.log('\nFor the query data, "assets_info":', JSON.stringify(installed));

/** All of the client in one module, which can be checked as a whole before it runs. */
async function clientCode(): Promise<string> {
  const result = (await build({
    root,
    publicDir: false,
    build: {
      write: false,
      rollupOptions: {
        input: join(root, 'src/client.ts'),
        preserveEntrySignatures: 'strict',
        output: { codeSplitting: false },
      },
    },
  })) as Rolldown.RolldownOutput;
  const [main, ...others] = result.output.filter((file) => file.type === 'chunk');
  if (main === undefined || others.length > 0) throw new Error('The code is not one file');
  return main.code;
}

function resourceIndex(): string {
  const files = readdirSync(assets, { recursive: true, withFileTypes: true }).filter((entry) =>
    entry.isFile(),
  );
  const paths = files.map((entry) => join(entry.parentPath, entry.name)).sort();
  const vers = paths.map((path) => [
    path.slice(assets.length + 1).replaceAll('\\', '/'),
    versionOf(readFileSync(path, 'latin1')),
  ]);
  return JSON.stringify({ assets: scanAssets(assets), vers: Object.fromEntries(vers) });
}

/** Tells the page which bundles lie beside it. */
function namesBundles(bundles: BundleVersions): Plugin {
  return {
    name: 'installed-bundles',
    transformIndexHtml: () => [
      {
        tag: 'script',
        children: `globalThis.installedBundles = ${JSON.stringify(bundles)};`,
        injectTo: 'head-prepend',
      },
    ],
  };
}
