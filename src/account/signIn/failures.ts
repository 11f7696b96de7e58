import { isOffline } from '#common/failure.ts';

/** In the order in which they count when a failure names several. */
const SOCIAL = ['google', 'facebook', 'apple'] as const;

/** The provider that the failure tells to sign in with, because the account has no password. */
export const providerToTry = (failure: string) =>
  SOCIAL.find((provider) => failure.includes(`try ${provider}`));

export function loginMessage(failure: string) {
  if (failure.includes("don't match")) return 'boarding.wrongEmail';
  if (isOffline(failure)) return 'boarding.noInternetError';
  if (providerToTry(failure)) return 'boarding.emailNotAvailable';
  return 'boarding.generalFailLoginMessage';
}

export const isTaken = (failure: string) => failure.includes('email not available');

export function registrationMessage(failure: string) {
  if (isTaken(failure))
    return {
      title: 'kavuni.family.boarding.registerModal_tsx.accountInUse',
      subtitle:
        'kavuni.family.boarding.registerModal_tsx.yourAccountBEmailBIsAlreadyInUseTryAnotherOne',
    } as const;
  if (isOffline(failure))
    return {
      title: 'kavuni.shared.settings.account.changePassword_tsx.connectionError',
      subtitle:
        'kavuni.shared.settings.account.changePassword_tsx.theInternetConnectionAppearsToBeOffline',
    } as const;
  return {
    title: 'kavuni.shared.settings.account.changePassword_tsx.oops',
    subtitle: 'boarding.generalFailRegisterMessage',
  } as const;
}
