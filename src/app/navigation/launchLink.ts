import { Linking } from 'react-native';
import { atLaunch } from '../launch.ts';

/** The newest link that came before any pages could follow it. The phone tells each only once. */
let newest: string | undefined;
let keeper: { remove(): void } | undefined;

atLaunch(() => {
  newest = undefined;
  keeper ??= Linking.addEventListener('url', ({ url }) => {
    newest = url;
  });
});

/** Called when there are pages: they hear for themselves what comes from now on. */
export function endLaunch(): void {
  keeper?.remove();
  keeper = undefined;
}

/** The link that the pages begin with. Whatever came meanwhile is newer than what launched the app. */
export const launchLink = async (): Promise<string | null> =>
  newest ?? (await Linking.getInitialURL());
