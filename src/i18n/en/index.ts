import { account } from './account.ts';
import { common } from './common.ts';
import { family } from './family.ts';
import { games } from './games.ts';
import { packages } from './packages.ts';
import { progress } from './progress.ts';
import { shared } from './shared.ts';

export const en = {
  ...common,
  ...account,
  ...games,
  ...progress,
  kavuni: {
    family,
    shared,
    packages,
  },
};
