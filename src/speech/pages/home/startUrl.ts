import { Linking } from 'react-native';
import { atLaunch } from '#app/launch.ts';
import { openUrl } from '#app/navigation/service.ts';
import { inTime } from '#sdk/inTime.ts';
import { modules } from '#sdk/native/modules.ts';
import { URI_HOMEPREFIX, URI_PREFIX } from '../../links.ts';
import type { Tab } from './SpeechHeader.tsx';

/** The home page's tabs by their names in links. */
const TABS: Partial<Record<string, Tab>> = {
  catalog: 'catalog',
  lp: 'learningPath',
  learningPath: 'learningPath',
  pathway: 'learningPath',
};

export const tabOf = (name: string | null | undefined): Tab | undefined =>
  name && Object.hasOwn(TABS, name) ? TABS[name] : undefined;

function follow(url: string | null, selectTab: (tab: Tab) => void): void {
  if (!url) return;
  if (!URI_HOMEPREFIX.test(url)) {
    openUrl(url.replace(URI_PREFIX, ''));
    return;
  }
  const [, query, ...more] = url.split('?');
  const tab = more.length ? undefined : tabOf(new URLSearchParams(query).get('tab'));
  if (tab) selectTab(tab);
}

let isChecked: boolean;
let settled: Promise<void>;
let settle: () => void;
atLaunch(() => {
  isChecked = false;
  settled = new Promise((resolve) => {
    settle = resolve;
  });
});
/** A slow phone takes so long to draw the page that a link leads to. */
const DRAWN_AFTER = 1000;

/** Fulfilled once the link that started the app, if any, has led to its page. */
export const hasSettled = (): Promise<void> => settled;

/** Goes once to where the link that started the app leads. */
export function handleStartUrl(selectTab: (tab: Tab) => void): void {
  if (isChecked) return;
  isChecked = true;
  const ask = async () =>
    follow(
      await modules.KavuniModule.checkStartUrl().catch(() => Linking.getInitialURL()),
      selectTab,
    );
  const end = () => setTimeout(settle, DRAWN_AFTER);
  requestAnimationFrame(() => setTimeout(() => inTime(ask()).then(end, end), 1));
}
