import { createReducer } from '#app/store/reducer.ts';
import { event } from '#sdk/analytics/index.ts';
import { uuid } from '#sdk/uuid.ts';
import { url } from './address.ts';
import { type AppUrl, initialUrl } from './appUrl.ts';
import { rootPageOf } from './rootPages.ts';

interface NavigationState {
  url: AppUrl;
  /** Earlier pages, the latest last. */
  history: AppUrl[];
  /** When the current path was entered, in ms; 0 before the first change. */
  time: number;
}

type NavigationAction =
  | { type: 'NavigationPush'; url: AppUrl }
  | { type: 'NavigationPop' }
  | { type: 'NavigationReset'; url: AppUrl };

const navigationSessionId = uuid();

function trackPathChange(newUrl: AppUrl, { url: current, time }: NavigationState): number {
  if (newUrl.path === current.path) return time;
  const now = Date.now();
  if (time >= 1)
    event('app:navigation', {
      duration: Math.round((now - time) / 1000),
      to: newUrl.path,
      from: current.path,
      ref: newUrl.ref,
      navses: navigationSessionId,
    });
  return now;
}

const moveTo = (state: NavigationState, url: AppUrl, history: AppUrl[]): NavigationState => ({
  url,
  history,
  time: trackPathChange(url, state),
});

/**
 * Skips entries of the current root page, such as those that a closed gate has added. Removes the
 * gate and the game settings from the URL, so that they don't open again.
 */
export function findPreviousPage({ url: { path }, history }: NavigationState): {
  page: AppUrl;
  history: AppUrl[];
} {
  const index = history.findLastIndex((earlier) => rootPageOf(earlier.path) !== rootPageOf(path));
  const page = history[index];
  if (!page) return { page: initialUrl, history: [] };
  const { parental_gate, game_settings, ...query } = page.query;
  return { page: { ...page, url: url(page.path, query), query }, history: history.slice(0, index) };
}

export const navigation = createReducer<NavigationState, NavigationAction>(
  { url: initialUrl, history: [], time: 0 },
  {
    NavigationPush: (state, { url }) => moveTo(state, url, [...state.history, state.url]),
    NavigationPop: (state) => {
      const { page, history } = findPreviousPage(state);
      return moveTo(state, page, history);
    },
    NavigationReset: (state, { url }) => moveTo(state, url, []),
  },
);
