import { defineConfig } from 'vitest/config';

/** The scripts that `npm run bundle` made, as a phone runs them. */
export default defineConfig({
  test: { include: ['tests/phone/*.test.ts'], testTimeout: 180_000 },
});
