/** Where the accounts service gives an account without credentials its e-mail address. */
export const ANONYMOUS_DOMAIN = 'anonymous.kavuni.com';
/** Where Apple gives an address to those who do not show their own. */
const PRIVATE_RELAY_DOMAIN = 'privaterelay.appleid.com';

export const isAnonymous = (email: string): boolean => email.includes(`@${ANONYMOUS_DOMAIN}`);
export const isPrivateRelay = (email: string): boolean => email.includes(PRIVATE_RELAY_DOMAIN);
