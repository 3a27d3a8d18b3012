import { defineConfig } from 'vite';
import { assetIndex } from './scripts/assetIndex.ts';

export default defineConfig({
  // A missing file is an error, not the page.
  appType: 'mpa',
  publicDir: 'assets',
  plugins: [assetIndex()],
  // All packages are prepared before the page opens: one that is found later would break a page that is loading.
  optimizeDeps: {
    noDiscovery: true,
    include: [
      '@noble/hashes/legacy.js',
      '@noble/hashes/sha2.js',
      'long',
      'pixi.js',
      'pixi.js/unsafe-eval',
      'protobufjs/minimal.js',
    ],
  },
  build: {
    // Phones and web views that nobody updates any more; `olderBrowsers.ts` brings the methods that they lack.
    target: ['chrome87', 'safari14'],
    chunkSizeWarningLimit: 4000,
    // Class names are contract: windows and handles are known by them.
    rolldownOptions: { output: { keepNames: true } },
  },
});
