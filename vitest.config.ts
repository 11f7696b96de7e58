import { defineConfig } from 'vitest/config';
import { common } from './shell/vite/common.ts';

/** Tests meet the app as the browser does: on the pretend phone. */
export default defineConfig({
  ...common,
  ssr: { resolve: { mainFields: common.resolve.mainFields } },
  test: {
    server: { deps: { inline: true } },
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
        test: { name: 'screens', environment: 'jsdom', include: ['{src,shell}/**/*.test.tsx'] },
      },
    ],
  },
});
