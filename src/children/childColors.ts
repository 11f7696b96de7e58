import { colors } from '#packages/kavuni-ui/index.ts';

const TEXTS = 'kavuni.family.settings.setColor_tsx';

/** What a child may be drawn in. The values are stored, and compared as exact text. */
export const childColors = [
  { name: `${TEXTS}.blue`, value: colors.brand.blue },
  { name: `${TEXTS}.red`, value: colors.brand.red },
  { name: `${TEXTS}.orange`, value: colors.brand.orange },
  { name: `${TEXTS}.green`, value: colors.brand.green },
  { name: `${TEXTS}.purple`, value: colors.brand.purple },
] as const;
