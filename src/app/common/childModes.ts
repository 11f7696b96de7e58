import { Edition } from '#app/constants/identity.ts';

const supportedModes = ['lp', 'category'];

/**
 * Returns the pages of the child area: "lp" (the learning path), "category" (games by category), or
 * both. Leaves out modes for which this version has no page.
 */
export function checkChildModes(configs: Record<string, string>): string[] {
  const modes = (configs['child-modes'] ?? '')
    .split(',')
    .map((mode) => mode.trim())
    .filter((mode) => supportedModes.includes(mode));
  if (modes.length > 0) return modes;
  return Edition.select({
    kavuni: ['lp', 'category'],
    kid: ['lp', 'category'],
    default: ['category'],
  });
}
