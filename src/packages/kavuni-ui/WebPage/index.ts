// Imported without extension, so that browsers get the `.web.tsx` file
export { WebPage } from './WebPage';
