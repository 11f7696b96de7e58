import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const STAND_IN = at('../page/react-native.ts');
const FOR_PACKAGES = at('../page/forPackages.ts');
const SETTINGS = at('../../src/sdk/settings.ts');

/**
 * Puts the pretend phone under the app. Our own code gets its `react-native` and its addresses;
 * packages get react-native-web as it is, because they bring browser variants of their own and
 * expect to hear "web".
 */
export function pretendPhone(): Plugin {
  return {
    name: 'pretend-phone',
    enforce: 'pre',
    async resolveId(source, importer) {
      if (source === 'react-native') {
        return importer?.includes('/node_modules/') ? FOR_PACKAGES : STAND_IN;
      }
      if (!source.endsWith('settings.ts')) return;
      const found = await this.resolve(source, importer, { skipSelf: true });
      return found?.id === SETTINGS ? at('../page/settings.ts') : undefined;
    },
  };
}
