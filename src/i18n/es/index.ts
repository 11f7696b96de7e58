import { aac } from './aac.ts';
import { account } from './account.ts';
import { child } from './child.ts';
import { common } from './common.ts';
import { family } from './family.ts';
import { games } from './games.ts';
import { notices } from './notices.ts';
import { packages } from './packages.ts';
import { plumtop } from './plumtop.ts';
import { progress } from './progress.ts';
import { school } from './school.ts';
import { screening } from './screening.ts';
import { shared } from './shared.ts';
import { speech } from './speech.ts';

export const es = {
  ...common,
  ...account,
  ...games,
  ...progress,
  flowNotifications: notices.flowNotifications,
  terminationNotifications: notices.terminationNotifications,
  developmentalTest: screening,
  kavuni: {
    family,
    shared,
    packages,
    child,
    school,
    plumtop,
    speech,
    aac,
    streakNotifications: notices.streakNotifications,
  },
};
