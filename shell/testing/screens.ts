import { cleanup, configure } from '@testing-library/react';
import { afterEach } from 'vitest';

// The default of one second may be too short on a busy machine.
configure({ asyncUtilTimeout: 30_000 });
afterEach(cleanup);

// jsdom has no layout, so sizes never change.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
