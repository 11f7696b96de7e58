import { Linking } from 'react-native';
import { onEachLaunch } from '../launch.ts';

/** The latest link received before an `AppContainer` was ready. React Native emits it only once. */
let latestLink: string | undefined;
let subscription: { remove(): void } | undefined;

onEachLaunch(() => {
  latestLink = undefined;
  subscription ??= Linking.addEventListener('url', ({ url }) => {
    latestLink = url;
  });
});

/** Called when an `AppContainer` is ready. Containers that open links listen for them themselves. */
export function stopCollectingLinks(): void {
  subscription?.remove();
  subscription = undefined;
}

export const getLaunchLink = async (): Promise<string | null> =>
  latestLink ?? (await Linking.getInitialURL());
