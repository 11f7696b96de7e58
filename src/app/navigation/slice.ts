import { reducerOf } from '#app/store/reducer.ts';
import { event } from '#sdk/analytics/index.ts';
import { uuid } from '#sdk/uuid.ts';
import { type AppUrl, origin } from './appUrl.ts';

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

export const navigation = reducerOf<NavigationState, NavigationAction>(
  { url: origin, history: [], time: 0 },
  {
    NavigationPush: (state, { url }) => moveTo(state, url, [...state.history, state.url]),
    NavigationPop: (state) =>
      moveTo(state, state.history.at(-1) ?? origin, state.history.slice(0, -1)),
    NavigationReset: (state, { url }) => moveTo(state, url, []),
  },
);
