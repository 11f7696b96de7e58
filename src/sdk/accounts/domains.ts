/** E-mail domain that the service gives to accounts without credentials. */
export const ANONYMOUS_DOMAIN = 'anonymous.kavuni.com';
/** E-mail domain that Apple gives to users who hide their address. */
const PRIVATE_RELAY_DOMAIN = 'privaterelay.appleid.com';

export const isAnonymous = (email: string): boolean => email.includes(`@${ANONYMOUS_DOMAIN}`);
export const isPrivateRelay = (email: string): boolean => email.includes(PRIVATE_RELAY_DOMAIN);
