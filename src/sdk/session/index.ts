export { accountExits, deleteAccountData, logout } from './accountManager.ts';
export { readClaims } from './claims.ts';
export { prepareTokenRefresh, previousSessionIfExist, Session } from './session.ts';
export { decode, encode } from './urlText.ts';
