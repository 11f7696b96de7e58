import { Edition } from '#app/constants/identity.ts';

/** What the child area offers: the learning path, and games by category. */
export function checkChildModes(configs: Record<string, string>): string[] {
  const modes = (configs['child-modes'] ?? '')
    .split(',')
    .map((mode) => mode.trim())
    .filter(Boolean);
  if (modes.length > 0) return modes;
  return Edition.select({
    kavuni: ['lp', 'category'],
    kid: ['lp', 'category'],
    default: ['category'],
  });
}
