export { AccountApi, newAccountsApi, prepareChildrenUpdate } from './api.ts';
export { isAnonymous, isPrivateRelay } from './domains.ts';
export type { ResponseBody } from './form.ts';
export { getLargeCallTimeLeft } from './inTurn.ts';
export { signOut, signOutIfRemoved } from './signOut.ts';
