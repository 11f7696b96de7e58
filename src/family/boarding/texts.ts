import { Edition } from '#app/constants/identity.ts';

/** Selects the welcome texts. Editions without their own use the default ones. */
export const textVariant = Edition.select({
  corvanta: 'corvanta',
  school: 'school',
  kid: 'kid',
  default: 'kavuni',
} as const);
