// Without an extension, the bundler chooses `fingers.web.ts` for the browser.
export { hearFingers, type Touches, viewsAt } from './fingers';
