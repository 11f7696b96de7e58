import { App } from '#app/constants/identity.ts';
import { setFirstPage } from './firstPage.ts';
import type { ContainerHandle } from './navigators/container.ts';

let navigator: Partial<ContainerHandle> | null | undefined;

/** Roots call this when they mount and unmount. */
export function setTopLevelNavigator(container: Partial<ContainerHandle> | null | undefined): void {
  navigator = container;
}

export const navigate = (name: string, params?: object) => navigator?.navigate?.(name, params);

/** Opens the route `inner` inside `name`, in case several navigators have a route `inner`. */
export const navigate2 = (name: string, inner: string, params?: object) =>
  navigator?.navigateInside?.(name, inner, params);

export const goBack = () => navigator?.goBack?.();

export const popToTop = () => navigator?.popToTop?.();

export const replace = (name: string, params?: object) => navigator?.replace?.(name, params);

/**
 * Opens this page inside the route "Main" and closes all others. If the speech app's root is not
 * mounted yet, it opens the page when it mounts.
 */
export function reset(name: string, params?: object): void {
  setFirstPage({ name, params });
  navigator?.reset?.(['Main', name], params);
}

const openSpeechUrl = (path: string) => {
  if (path && path !== '/') navigator?.openPath?.(path);
};

/** Opens a page of the speech app by its path. The other apps only log an error. */
export const openUrl: (path: string) => void = App.select({
  speech: openSpeechUrl,
  default: () =>
    console.error(
      'This app does not support openUrl, please configure it from kavuni-navigation module',
    ),
});
