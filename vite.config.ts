import { defineConfig } from 'vite';
import { assetIndex } from './scripts/assetIndex.ts';

export default defineConfig({
  // A missing file is an error, not the page.
  appType: 'mpa',
  publicDir: 'assets',
  plugins: [assetIndex()],
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 4000,
    // Class names are contract: windows and handles are known by them.
    rollupOptions: { output: { keepNames: true } },
  },
});
