import { colors } from '#packages/kavuni-ui/index.ts';

const TEXT_PREFIX = 'kavuni.family.settings.setColor_tsx';

/** The values are saved with the child and compared as text. */
export const childColors = [
  { name: `${TEXT_PREFIX}.blue`, value: colors.brand.blue },
  { name: `${TEXT_PREFIX}.red`, value: colors.brand.red },
  { name: `${TEXT_PREFIX}.orange`, value: colors.brand.orange },
  { name: `${TEXT_PREFIX}.green`, value: colors.brand.green },
  { name: `${TEXT_PREFIX}.purple`, value: colors.brand.purple },
] as const;
