import { isOffline } from '#common/failure.ts';

/** If an error names several providers, the first in this order is offered. */
const PROVIDERS = ['google', 'facebook', 'apple'] as const;

export const getSuggestedProvider = (failure: string) =>
  PROVIDERS.find((provider) => failure.includes(`try ${provider}`));

export function loginMessage(failure: string) {
  if (failure.includes("don't match")) return 'boarding.wrongEmail';
  if (isOffline(failure)) return 'boarding.noInternetError';
  if (getSuggestedProvider(failure)) return 'boarding.emailNotAvailable';
  return 'boarding.generalFailLoginMessage';
}

export const isEmailTaken = (failure: string) => failure.includes('email not available');

export function registrationMessage(failure: string) {
  if (isEmailTaken(failure))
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
