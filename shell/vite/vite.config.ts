import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vite';
import { common } from './common.ts';

const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url));

export default defineConfig({
  ...common,
  root: pathOf('..'),
  base: './',
  publicDir: false,
  worker: { format: 'es' },
  build: {
    outDir: pathOf('../../build/pages'),
    emptyOutDir: true,
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 8000,
    rolldownOptions: {
      // Hide warnings about "use client" directives in packages, which have no effect here.
      onLog: (level, log, print) => log.code !== 'MODULE_LEVEL_DIRECTIVE' && print(level, log),
      input: [pathOf('../app.html'), pathOf('../index.html'), pathOf('../gallery/index.html')],
    },
  },
});
