import { resolve } from 'node:path';
import type { Plugin } from 'vite';
import { scanAssets } from './scanAssets.ts';

/** Gives the page the list of the resource bundle's files, always as they are on the disk. */
export function assetIndex(): Plugin {
  const text = () => JSON.stringify(scanAssets(resolve(import.meta.dirname, '../assets')));
  return {
    name: 'asset-index',
    configureServer(server) {
      server.middlewares.use('/index.json', (_request, response) => {
        response.setHeader('Content-Type', 'application/json');
        response.end(text());
      });
    },
  };
}
