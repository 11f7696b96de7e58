import type { SignInApp } from '#account/signIn/app.ts';
import { LoginPage } from '#account/signIn/LoginPage.tsx';
import { RegisterPage } from '#account/signIn/RegisterPage.tsx';
import { completeBoarding } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { initFamilyAccount } from './account.ts';

const LOGIN_TEXTS = 'kavuni.family.boarding.loginModal_tsx';
const REGISTER_TEXTS = 'kavuni.family.boarding.registerModal_tsx';

const familyApp: SignInApp = {
  eventPrefix: 'family',
  testIDs: {
    loginEmail: 'loginEmailInput',
    loginPassword: 'loginPasswordInput',
    registerEmail: 'registerEmailInput',
    registerPassword: 'registerPasswordInput',
  },
  texts: () => ({
    signIn: t('walkthrough.loginPageSignIn'),
    email: t(`${LOGIN_TEXTS}.eMail`),
    typeEmail: t(`${LOGIN_TEXTS}.typeYourEmailAddress`),
    password: t(`${LOGIN_TEXTS}.password`),
    enterPassword: t(`${LOGIN_TEXTS}.enterYourPassword`),
    forgotPassword: t('boarding.forgotPassword'),
    forgotExplanation: t('boarding.forgotPasswordDesc'),
    sendLink: t(`${LOGIN_TEXTS}.sendLink`),
    checkInbox: t(`${LOGIN_TEXTS}.checkYourInbox`),
    linkSent: t(`${LOGIN_TEXTS}.weVeSentARecoveryLinkToResetPassword`),
    emailInUse: t(`${LOGIN_TEXTS}.eMailInUse`),
    tryAnotherEmail: t(`${LOGIN_TEXTS}.tryWithAnotherEMail`),
    register: t(`${REGISTER_TEXTS}.registerWithEMail`),
    yourEmail: t('boarding.yourEmail'),
    emailPermission: t('boarding.emailPermission'),
    createPassword: t('boarding.yourPass'),
    passwordHint: t('boarding.passwordSubtext'),
  }),
  tryProvider: (email) =>
    t(`${LOGIN_TEXTS}.thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions`, {
      email,
    }),
  accountTaken: (email) =>
    t(`${REGISTER_TEXTS}.yourAccountBEmailBIsAlreadyInUseTryAnotherOne`, { email }),
  loadAccount: initFamilyAccount,
  open: (unsubscribeEmails) => store.dispatch(completeBoarding('login', unsubscribeEmails)),
};

export const FamilyLoginPage = () => <LoginPage app={familyApp} />;
export const FamilyRegisterPage = () => <RegisterPage app={familyApp} />;
