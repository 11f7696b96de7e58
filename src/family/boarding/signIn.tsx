import type { SignInApp } from '#account/signIn/app.ts';
import { LoginPage } from '#account/signIn/LoginPage.tsx';
import { RegisterPage } from '#account/signIn/RegisterPage.tsx';
import { completeBoarding } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { initFamilyAccount } from './account.ts';

const LOGIN = 'kavuni.family.boarding.loginModal_tsx';
const REGISTER = 'kavuni.family.boarding.registerModal_tsx';

const family: SignInApp = {
  name: 'family',
  testIDs: {
    loginEmail: 'loginEmailInput',
    loginPassword: 'loginPasswordInput',
    registerEmail: 'registerEmailInput',
    registerPassword: 'registerPasswordInput',
  },
  texts: () => ({
    signIn: t('walkthrough.loginPageSignIn'),
    email: t(`${LOGIN}.eMail`),
    typeEmail: t(`${LOGIN}.typeYourEmailAddress`),
    password: t(`${LOGIN}.password`),
    enterPassword: t(`${LOGIN}.enterYourPassword`),
    forgotPassword: t('boarding.forgotPassword'),
    forgotExplanation: t('boarding.forgotPasswordDesc'),
    sendLink: t(`${LOGIN}.sendLink`),
    checkInbox: t(`${LOGIN}.checkYourInbox`),
    linkSent: t(`${LOGIN}.weVeSentARecoveryLinkToResetPassword`),
    emailInUse: t(`${LOGIN}.eMailInUse`),
    tryAnotherEmail: t(`${LOGIN}.tryWithAnotherEMail`),
    register: t(`${REGISTER}.registerWithEMail`),
    yourEmail: t('boarding.yourEmail'),
    emailPermission: t('boarding.emailPermission'),
    createPassword: t('boarding.yourPass'),
    passwordHint: t('boarding.passwordSubtext'),
  }),
  tryProvider: (email) =>
    t(`${LOGIN}.thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions`, { email }),
  accountTaken: (email) =>
    t(`${REGISTER}.yourAccountBEmailBIsAlreadyInUseTryAnotherOne`, { email }),
  init: initFamilyAccount,
  open: (unsubscribeEmails) => store.dispatch(completeBoarding('login', unsubscribeEmails)),
};

export const FamilyLoginPage = () => <LoginPage app={family} />;
export const FamilyRegisterPage = () => <RegisterPage app={family} />;
