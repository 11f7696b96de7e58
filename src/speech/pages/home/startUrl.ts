import { Linking } from 'react-native';
import { onEachLaunch } from '#app/launch.ts';
import { openUrl } from '#app/navigation/service.ts';
import { modules } from '#sdk/native/modules.ts';
import { withTimeout } from '#sdk/timeout.ts';
import { URI_HOMEPREFIX, URI_PREFIX } from '../../links.ts';
import type { Tab } from './SpeechHeader.tsx';

/** The tabs of the home page by their names in links. */
const TABS: Partial<Record<string, Tab>> = {
  catalog: 'catalog',
  lp: 'learningPath',
  learningPath: 'learningPath',
  pathway: 'learningPath',
};

export const tabOf = (name: string | null | undefined): Tab | undefined =>
  name && Object.hasOwn(TABS, name) ? TABS[name] : undefined;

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

let isHandled: boolean;
let settled: Promise<void>;
let resolveSettled: () => void;
onEachLaunch(() => {
  isHandled = false;
  settled = new Promise((resolve) => {
    resolveSettled = resolve;
  });
});
/** Leaves a slow phone time to render the page that the link opens. */
const RENDER_MS = 1000;

/** Resolves when the link that started the app has opened its page or failed, or if there was no link. */
export const waitForStartUrl = (): Promise<void> => settled;

/** Opens the link that started the app. Later calls do nothing until the app is started again. */
export function handleStartUrl(selectTab: (tab: Tab) => void): void {
  if (isHandled) return;
  isHandled = true;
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
