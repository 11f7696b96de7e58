import type { Digest } from '#messages/generated/kavuni/digest.ts';

interface AnalyticsState {
  isFetching: boolean;
  requested: boolean;
  items: Digest[];
  /** Increases with every list received. */
  version: number;
  active?: Digest;
}

export type AnalyticsAction =
  | { type: 'DigestRequest' }
  | { type: 'DigestSuccess'; items: Digest[] }
  | { type: 'DigestFailure'; error: unknown }
  | { type: 'DigestOpen'; item: Digest };

const initialState: AnalyticsState = {
  isFetching: false,
  requested: false,
  items: [],
  version: 0,
};

/** Contains the parent's digests: reports with a title, a score and a URL. */
export function analytics(
  state: AnalyticsState = initialState,
  action: AnalyticsAction,
): AnalyticsState {
  switch (action.type) {
    case 'DigestRequest':
      return { ...state, requested: true, isFetching: true };
    case 'DigestSuccess':
      return { ...state, items: action.items, isFetching: false, version: state.version + 1 };
    case 'DigestFailure':
      return { ...state, isFetching: false };
    case 'DigestOpen':
      return { ...state, active: action.item };
    default:
      return state;
  }
}
