import { defineConfig } from 'vitest/config';
import tests from '../../vitest.config.ts';

/** The scripts that `npm run bundle` made, as a phone runs them. */
export default defineConfig({
  ...tests,
  test: { ...tests.test, projects: undefined, include: ['tests/phone/*.test.ts'] },
});
