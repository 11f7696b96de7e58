// Without its extension the name leads each platform to its own view.
export { WebPage } from './WebPage';
