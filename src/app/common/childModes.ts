import { Edition } from '#app/constants/identity.ts';

const known = ['lp', 'category'];

/**
 * What the child area offers: the learning path, and games by category. Modes that only later versions
 * know would leave a child without any page.
 */
export function checkChildModes(configs: Record<string, string>): string[] {
  const modes = (configs['child-modes'] ?? '')
    .split(',')
    .map((mode) => mode.trim())
    .filter((mode) => known.includes(mode));
  if (modes.length > 0) return modes;
  return Edition.select({
    kavuni: ['lp', 'category'],
    kid: ['lp', 'category'],
    default: ['category'],
  });
}
