import { Edition } from '#app/constants/identity.ts';
import { defaultTheme } from '#packages/kavuni-ui/index.ts';

export const familyTheme = {
  ...defaultTheme,
  ...Edition.select({ corvanta: { primary: '#346FEE', secondary: '#8CAEF5' } }),
};
