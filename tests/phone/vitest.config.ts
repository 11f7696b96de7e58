import { defineConfig } from 'vitest/config';
import tests from '../../vitest.config.ts';

/** Tests of the scripts that `npm run bundle` builds. */
export default defineConfig({
  ...tests,
  test: { ...tests.test, projects: undefined, include: ['tests/phone/*.test.ts'] },
});
