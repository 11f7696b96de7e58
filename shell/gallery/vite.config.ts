import { defineConfig } from 'vite';
import { common } from '../vite/common.ts';

export default defineConfig({ ...common, root: import.meta.dirname, base: './' });
