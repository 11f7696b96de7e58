// Without an extension, the bundler chooses `fingers.web.ts` for the browser.
export { findViewsAt, listenToTouches } from './fingers';
