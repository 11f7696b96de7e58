import { defineConfig } from 'vitest/config';
import { common } from './shell/vite/common.ts';

/** Tests run the app on the pretend phone's modules, as the browser does. */
export default defineConfig({
  ...common,
  ssr: { resolve: { mainFields: common.resolve.mainFields } },
  test: {
    // Packages for React Native have to be transformed like the app's sources. The large packages
    // named here need no transformation, and load faster without it.
    server: {
      deps: { inline: [/node_modules\/(?!(react-native-web|react|react-dom|styleq|jsdom)\/)/] },
    },
    // On a busy machine, the first import of all screens can take a minute.
    testTimeout: 180_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 30_000 } },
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
