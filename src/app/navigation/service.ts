import { App } from '#app/constants/identity.ts';
import { setFirstPage } from './firstPage.ts';
import type { ContainerHandle } from './navigators/container.ts';

let navigator: Partial<ContainerHandle> | null | undefined;

/** The last root that registers its navigator is the one that moves. */
export function setTopLevelNavigator(container: Partial<ContainerHandle> | null | undefined): void {
  navigator = container;
}

export const navigate = (name: string, params?: object) => navigator?.navigate?.(name, params);

/** To a route inside of another, where its name alone could mean two. */
export const navigate2 = (name: string, inner: string, params?: object) =>
  navigator?.navigateInside?.(name, inner, params);

export const goBack = () => navigator?.goBack?.();

export const popToTop = () => navigator?.popToTop?.();

export const replace = (name: string, params?: object) => navigator?.replace?.(name, params);

/** Leaves only this page of the stack "Main" open. Pages that are still to come begin with it. */
export function reset(name: string, params?: object): void {
  setFirstPage({ name, params });
  navigator?.reset?.(['Main', name], params);
}

const openSpeechUrl = (path: string) => {
  if (path && path !== '/') navigator?.openPath?.(path);
};

export const openUrl: (path: string) => void = App.select({
  speech: openSpeechUrl,
  default: () =>
    console.error(
      'This app does not support openUrl, please configure it from kavuni-navigation module',
    ),
});
