// Without its extension the name leads each platform to its own.
export { hearFingers, type Touches, viewsAt } from './fingers';
