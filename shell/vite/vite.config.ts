import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';
import { common } from './common.ts';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  ...common,
  root: at('..'),
  base: './',
  publicDir: false,
  worker: { format: 'es' },
  build: {
    outDir: at('../../build/pages'),
    emptyOutDir: true,
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 8000,
    rolldownOptions: {
      // "use client" in packages means nothing here.
      onLog: (level, log, print) => log.code !== 'MODULE_LEVEL_DIRECTIVE' && print(level, log),
      input: [at('../app.html'), at('../index.html'), at('../gallery/index.html')],
    },
  },
});
