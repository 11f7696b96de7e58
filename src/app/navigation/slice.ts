import { reducerOf } from '#app/store/reducer.ts';
import { event } from '#sdk/analytics/index.ts';
import { uuid } from '#sdk/uuid.ts';
import { url } from './address.ts';
import { type AppUrl, origin } from './appUrl.ts';
import { rootPageOf } from './rootPages.ts';

export interface NavigationState {
  url: AppUrl;
  /** Earlier pages, the latest last. */
  history: AppUrl[];
  /** When the current path was entered, in ms; 0 before the first change. */
  time: number;
}

export type NavigationAction =
  | { type: 'NavigationPush'; url: AppUrl }
  | { type: 'NavigationPop' }
  | { type: 'NavigationReset'; url: AppUrl };

const navses = uuid();

function timeOn(next: AppUrl, { url: current, time }: NavigationState): number {
  if (next.path === current.path) return time;
  const now = Date.now();
  if (time >= 1)
    event('app:navigation', {
      duration: Math.round((now - time) / 1000),
      to: next.path,
      from: current.path,
      ref: next.ref,
      navses,
    });
  return now;
}

const moveTo = (state: NavigationState, url: AppUrl, history: AppUrl[]): NavigationState => ({
  url,
  history,
  time: timeOn(url, state),
});

/**
 * What was open before the current page. A gate that was closed over it has left records of the same
 * page, and what lay over the earlier one does not come back.
 */
export function pageBefore({ url: { path }, history }: NavigationState): {
  page: AppUrl;
  history: AppUrl[];
} {
  const at = history.findLastIndex((earlier) => rootPageOf(earlier.path) !== rootPageOf(path));
  const page = history[at];
  if (!page) return { page: origin, history: [] };
  const { parental_gate, game_settings, ...query } = page.query;
  return { page: { ...page, url: url(page.path, query), query }, history: history.slice(0, at) };
}

export const navigation = reducerOf<NavigationState, NavigationAction>(
  { url: origin, history: [], time: 0 },
  {
    NavigationPush: (state, { url }) => moveTo(state, url, [...state.history, state.url]),
    NavigationPop: (state) => {
      const { page, history } = pageBefore(state);
      return moveTo(state, page, history);
    },
    NavigationReset: (state, { url }) => moveTo(state, url, []),
  },
);
