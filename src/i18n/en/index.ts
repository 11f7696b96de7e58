import { games } from './games.ts';

export const en = {
  ...games,
};
