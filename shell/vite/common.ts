import type { UserConfig } from 'vite';
import { pretendPhone } from './pretendPhone.ts';

/** Vite settings shared by the browser build and the tests. */
export const common = {
  plugins: [pretendPhone()],
  resolve: {
    extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
    mainFields: ['browser', 'module', 'main'],
  },
  define: { __DEV__: 'false', global: 'globalThis' },
} satisfies UserConfig;
