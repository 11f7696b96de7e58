import { type AppState, store } from '#app/store/index.ts';

export const hasAuthorizationOf = (
  scope: string,
  { authorization }: Pick<AppState, 'authorization'> = store.getState(),
): boolean => authorization.authorization[scope] === true;

export const grantedScopes = ({ authorization }: Pick<AppState, 'authorization'>): string[] =>
  Object.keys(authorization.authorization).filter((scope) => authorization.authorization[scope]);
