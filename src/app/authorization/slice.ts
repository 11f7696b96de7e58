import { createReducer } from '#app/store/reducer.ts';

interface AuthorizationState {
  /** Whether each scope is granted. Missing scopes are not. */
  authorization: Record<string, boolean>;
  version: number;
  /** Data of a sign-in that goes on after the consent page, such as its token. */
  providerExtra?: unknown;
}

type AuthorizationAction =
  | { type: 'AuthChange'; group: string; active: boolean }
  | { type: 'AuthBulkChange'; auth: Record<string, boolean> }
  | { type: 'AuthConsentExtra'; extra: unknown };

const change = (state: AuthorizationState, auth: Record<string, boolean>): AuthorizationState => ({
  ...state,
  authorization: { ...state.authorization, ...auth },
  version: state.version + 1,
});

export const authorization = createReducer<AuthorizationState, AuthorizationAction>(
  { authorization: {}, version: 0 },
  {
    AuthChange: (state, { group, active }) => change(state, { [group]: active }),
    AuthBulkChange: (state, { auth }) => change(state, auth),
    AuthConsentExtra: (state, { extra }) => ({ ...state, providerExtra: extra }),
  },
);
