import { Edition } from '#app/constants/identity.ts';

/** Selects the welcome texts. Some editions have no texts of their own and use the default ones. */
export const textVariant = Edition.select({
  corvanta: 'corvanta',
  school: 'school',
  kid: 'kid',
  default: 'kavuni',
} as const);
