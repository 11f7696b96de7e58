import { defineConfig } from 'vitest/config';
import { common } from './shell/vite/common.ts';

/** Tests meet the app as the browser does: on the pretend phone. */
export default defineConfig({
  ...common,
  ssr: { resolve: { mainFields: common.resolve.mainFields } },
  test: {
    // React Native packages need the sources' own rules; these big ones do without and load faster.
    server: {
      deps: { inline: [/node_modules\/(?!(react-native-web|react|react-dom|styleq|jsdom)\/)/] },
    },
    // On a busy machine the first import of all pages alone may take a minute.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 30_000 } },
    // What the app logs is shown for failed tests only.
    silent: 'passed-only',
    setupFiles: ['./shell/testing/setup.ts'],
    projects: [
      {
        extends: true,
        test: {
          name: 'logic',
          environment: 'node',
          include: ['{src,shell,backend,scripts}/**/*.test.ts'],
        },
      },
      {
        extends: true,
        test: {
          name: 'screens',
          environment: 'jsdom',
          include: ['{src,shell}/**/*.test.tsx'],
          setupFiles: ['./shell/testing/canvas.ts', './shell/testing/screens.ts'],
        },
      },
    ],
  },
});
