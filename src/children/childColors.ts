import { colors } from '#packages/kavuni-ui/index.ts';

const TEXTS = 'kavuni.family.settings.setColor_tsx';

/** The values are saved with the child and compared as text. */
export const childColors = [
  { name: `${TEXTS}.blue`, value: colors.brand.blue },
  { name: `${TEXTS}.red`, value: colors.brand.red },
  { name: `${TEXTS}.orange`, value: colors.brand.orange },
  { name: `${TEXTS}.green`, value: colors.brand.green },
  { name: `${TEXTS}.purple`, value: colors.brand.purple },
] as const;
