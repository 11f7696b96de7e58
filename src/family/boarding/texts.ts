import { Edition } from '#app/constants/identity.ts';

/** Whose texts this edition greets with: not each has its own. */
export const textMember = Edition.select({
  corvanta: 'corvanta',
  school: 'school',
  kid: 'kid',
  default: 'kavuni',
} as const);
