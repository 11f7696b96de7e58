import { fileURLToPath } from 'node:url';
import { defineConfig } from 'vitest/config';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));

/** Tests meet the app as the browser does: through the shell's stand-in for the platform. */
export default defineConfig({
  resolve: {
    alias: [{ find: /^react-native$/, replacement: at('./shell/page/react-native.ts') }],
    extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
    mainFields: ['browser', 'module', 'main'],
  },
  ssr: { resolve: { mainFields: ['browser', 'module', 'main'] } },
  define: { __DEV__: 'false', global: 'globalThis' },
  test: {
    environment: 'node',
    exclude: ['node_modules', 'build', 'data'],
    server: { deps: { inline: true } },
    projects: [
      {
        extends: true,
        test: { name: 'logic', include: ['{src,shell,backend,scripts}/**/*.test.ts'] },
      },
      {
        extends: true,
        test: {
          name: 'screens',
          environment: 'jsdom',
          include: ['{src,shell}/**/*.test.tsx'],
        },
      },
    ],
  },
});
