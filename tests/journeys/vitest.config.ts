import { defineConfig } from 'vitest/config';

/**
 * End-to-end tests of the app and the games in a browser. Each file that needs the services starts its own.
 */
export default defineConfig({
  test: {
    include: ['tests/journeys/*.journey.ts'],
    globalSetup: ['tests/journeys/build.ts'],
    testTimeout: 300_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 90_000 } },
    maxWorkers: 3,
  },
});
