import type { packages as en } from '../en/packages.ts';
import type { Translated } from '../keys.ts';

export const packages: Translated<typeof en> = {
  'kavuni-ui': { navigation_tsx: { goBack: 'Regresa' } },
};
