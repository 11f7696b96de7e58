import { defineConfig } from 'vitest/config';

/** Journeys through the running app in a real browser; each file has a system of its own. */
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
