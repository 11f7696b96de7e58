import { Linking } from 'react-native';
import { onEachLaunch } from '#app/launch.ts';
import { openUrl } from '#app/navigation/service.ts';
import { modules } from '#sdk/native/modules.ts';
import { withTimeout } from '#sdk/timeout.ts';
import { URI_HOMEPREFIX, URI_PREFIX } from '../../links.ts';
import type { Tab } from './SpeechHeader.tsx';

const TABS_BY_LINK_NAME: Partial<Record<string, Tab>> = {
  catalog: 'catalog',
  lp: 'learningPath',
  learningPath: 'learningPath',
  pathway: 'learningPath',
};

export const tabOf = (name: string | null | undefined): Tab | undefined =>
  name && Object.hasOwn(TABS_BY_LINK_NAME, name) ? TABS_BY_LINK_NAME[name] : undefined;

function openLink(url: string | null, selectTab: (tab: Tab) => void): void {
  if (!url) return;
  if (!URI_HOMEPREFIX.test(url)) {
    openUrl(url.replace(URI_PREFIX, ''));
    return;
  }
  const [, query, ...otherParts] = url.split('?');
  const tab = otherParts.length ? undefined : tabOf(new URLSearchParams(query).get('tab'));
  if (tab) selectTab(tab);
}

let isStartUrlHandled: boolean;
let startUrlSettled: Promise<void>;
let resolveSettled: () => void;
onEachLaunch(() => {
  isStartUrlHandled = false;
  startUrlSettled = new Promise((resolve) => {
    resolveSettled = resolve;
  });
});
/** Leaves a slow phone time to render the page that the link opens. */
const RENDER_MS = 1000;

/** Resolves when the link that started the app has opened its page or failed, or if there was no link. */
export const waitForStartUrl = (): Promise<void> => startUrlSettled;

/** Later calls do nothing until the app is started again. */
export function handleStartUrl(selectTab: (tab: Tab) => void): void {
  if (isStartUrlHandled) return;
  isStartUrlHandled = true;
  const openStartUrl = async () =>
    openLink(
      await modules.KavuniModule.checkStartUrl().catch(() => Linking.getInitialURL()),
      selectTab,
    );
  const finish = () => setTimeout(resolveSettled, RENDER_MS);
  requestAnimationFrame(() =>
    setTimeout(() => withTimeout(openStartUrl()).then(finish, finish), 1),
  );
}
