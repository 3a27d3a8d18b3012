import { defineConfig } from 'vite';

export default defineConfig({
  publicDir: 'assets',
  build: {
    target: 'es2022',
    chunkSizeWarningLimit: 4000,
    // Class names are contract: windows and handles are known by them.
    rollupOptions: { output: { keepNames: true } },
  },
});
