import type { SignInApp } from '#account/signIn/app.ts';
import { LoginPage as AppLoginPage } from '#account/signIn/LoginPage.tsx';
import { RegisterPage } from '#account/signIn/RegisterPage.tsx';
import { t } from '#i18n/lookup.ts';
import { enterAccount, openPreflight } from './account.ts';

const LOGIN_TEXT_PREFIX = 'kavuni.speech.boarding.login_tsx';
const REGISTER_TEXT_PREFIX = 'kavuni.speech.boarding.register_tsx';

const speech: SignInApp = {
  eventPrefix: 'speech',
  testIDs: {
    loginEmail: 'speechLoginEmail',
    loginPassword: 'speechLoginPassword',
    registerEmail: 'speechRegisterEmail',
    registerPassword: 'speechRegisterPassword',
  },
  texts: () => ({
    signIn: t(`${LOGIN_TEXT_PREFIX}.signIn`),
    email: t(`${LOGIN_TEXT_PREFIX}.eMail`),
    typeEmail: t(`${LOGIN_TEXT_PREFIX}.typeYourEmailAddress`),
    password: t(`${REGISTER_TEXT_PREFIX}.password`),
    enterPassword: t(`${LOGIN_TEXT_PREFIX}.enterYourPassword`),
    forgotPassword: t(`${LOGIN_TEXT_PREFIX}.forgotPassword`),
    forgotExplanation: t(`${LOGIN_TEXT_PREFIX}.weWillSendAResetLinkToYourRegisteredEMailAddress`),
    sendLink: t(`${LOGIN_TEXT_PREFIX}.sendLink`),
    checkInbox: t(`${LOGIN_TEXT_PREFIX}.checkYourInbox`),
    linkSent: t(`${LOGIN_TEXT_PREFIX}.weVeSentARecoveryLinkToResetPassword`),
    emailInUse: t(`${LOGIN_TEXT_PREFIX}.eMailInUse`),
    tryAnotherEmail: t(`${LOGIN_TEXT_PREFIX}.tryWithAnotherEMail`),
    register: t(`${REGISTER_TEXT_PREFIX}.registerWithEmail`),
    yourEmail: t(`${REGISTER_TEXT_PREFIX}.yourEMail`),
    emailPermission: t(
      `${REGISTER_TEXT_PREFIX}.weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations`,
    ),
    createPassword: t(`${REGISTER_TEXT_PREFIX}.createAPassword`),
    passwordHint: t(`${REGISTER_TEXT_PREFIX}.pleaseEnterAMinimumOf6Characters`),
  }),
  tryProvider: (email) =>
    t(
      `${LOGIN_TEXT_PREFIX}.thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions`,
      { email },
    ),
  accountTaken: (email) =>
    t(`${REGISTER_TEXT_PREFIX}.yourAccountIsAlreadyInUseTryAnotherOne`, { email }),
  loadAccount: enterAccount,
  open: openPreflight,
};

export const LoginPage = () => <AppLoginPage app={speech} />;
export const SpeechRegisterScreen = () => <RegisterPage app={speech} />;
