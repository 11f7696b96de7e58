export { accountExits, forgetAccountData, logout } from './accountManager.ts';
export { readClaims } from './claims.ts';
export { previousSessionIfExist, Session, watchToken } from './session.ts';
export { decode, encode } from './urlText.ts';
