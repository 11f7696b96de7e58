import { Linking } from 'react-native';
import { onEachLaunch } from '../launch.ts';

/**
 * The latest link received before an `AppContainer` was ready. React Native emits it only once.
 * `null` after `dropLaunchLink`.
 */
let latestLink: string | null | undefined;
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

/**
 * Discards the launch link if it has not been opened yet. Otherwise its page would replace the one
 * that the user has requested.
 */
export function dropLaunchLink(): void {
  latestLink = null;
}

export const getLaunchLink = async (): Promise<string | null> =>
  latestLink === undefined ? await Linking.getInitialURL() : latestLink;
