import { fileURLToPath } from 'node:url';
import type { Plugin } from 'vite';

const pathOf = (path: string) => fileURLToPath(new URL(path, import.meta.url));
const APP_REACT_NATIVE = pathOf('../page/react-native.ts');
const PACKAGE_REACT_NATIVE = pathOf('../page/forPackages.ts');
const SETTINGS = pathOf('../../src/sdk/settings.ts');

/**
 * Runs the app on the pretend phone: replaces `react-native`, and the settings with the URLs of the services.
 * For npm packages, `react-native` is plain react-native-web: they have browser variants, which expect the
 * platform "web".
 */
export function pretendPhone(): Plugin {
  return {
    name: 'pretend-phone',
    enforce: 'pre',
    async resolveId(source, importer) {
      if (source === 'react-native') {
        return importer?.includes('/node_modules/') ? PACKAGE_REACT_NATIVE : APP_REACT_NATIVE;
      }
      if (!source.endsWith('settings.ts')) return;
      const resolved = await this.resolve(source, importer, { skipSelf: true });
      return resolved?.id === SETTINGS ? pathOf('../page/settings.ts') : undefined;
    },
  };
}
