export { run } from './play.ts';
