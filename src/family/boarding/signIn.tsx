import type { SignInApp } from '#account/signIn/app.ts';
import { LoginPage } from '#account/signIn/LoginPage.tsx';
import { RegisterPage } from '#account/signIn/RegisterPage.tsx';
import { completeBoarding } from '#app/actions.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { initFamilyAccount } from './account.ts';

const LOGIN_TEXT_PREFIX = 'kavuni.family.boarding.loginModal_tsx';
const REGISTER_TEXT_PREFIX = 'kavuni.family.boarding.registerModal_tsx';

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
    email: t(`${LOGIN_TEXT_PREFIX}.eMail`),
    typeEmail: t(`${LOGIN_TEXT_PREFIX}.typeYourEmailAddress`),
    password: t(`${LOGIN_TEXT_PREFIX}.password`),
    enterPassword: t(`${LOGIN_TEXT_PREFIX}.enterYourPassword`),
    forgotPassword: t('boarding.forgotPassword'),
    forgotExplanation: t('boarding.forgotPasswordDesc'),
    sendLink: t(`${LOGIN_TEXT_PREFIX}.sendLink`),
    checkInbox: t(`${LOGIN_TEXT_PREFIX}.checkYourInbox`),
    linkSent: t(`${LOGIN_TEXT_PREFIX}.weVeSentARecoveryLinkToResetPassword`),
    emailInUse: t(`${LOGIN_TEXT_PREFIX}.eMailInUse`),
    tryAnotherEmail: t(`${LOGIN_TEXT_PREFIX}.tryWithAnotherEMail`),
    register: t(`${REGISTER_TEXT_PREFIX}.registerWithEMail`),
    yourEmail: t('boarding.yourEmail'),
    emailPermission: t('boarding.emailPermission'),
    createPassword: t('boarding.yourPass'),
    passwordHint: t('boarding.passwordSubtext'),
  }),
  tryProvider: (email) =>
    t(`${LOGIN_TEXT_PREFIX}.thisEMailBEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions`, {
      email,
    }),
  accountTaken: (email) =>
    t(`${REGISTER_TEXT_PREFIX}.yourAccountBEmailBIsAlreadyInUseTryAnotherOne`, { email }),
  loadAccount: initFamilyAccount,
  open: (unsubscribeEmails) => store.dispatch(completeBoarding('login', unsubscribeEmails)),
};

export const FamilyLoginPage = () => <LoginPage app={familyApp} />;
export const FamilyRegisterPage = () => <RegisterPage app={familyApp} />;
