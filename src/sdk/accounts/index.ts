export { AccountApi, expectAllChildren, newAccountsApi } from './api.ts';
export { isAnonymous, isPrivateRelay } from './domains.ts';
export type { Answer } from './form.ts';
export type { ProviderNames, Registration } from './identity.ts';
export { timeOfLargeCall } from './inTurn.ts';
export { signOut, signOutIfRemoved } from './signOut.ts';
