import type { SignInApp } from '#account/signIn/app.ts';
import { LoginPage as AppLoginPage } from '#account/signIn/LoginPage.tsx';
import { RegisterPage } from '#account/signIn/RegisterPage.tsx';
import { t } from '#i18n/lookup.ts';
import { enterAccount, openPreflight } from './account.ts';

const LOGIN = 'kavuni.speech.boarding.login_tsx';
const REGISTER = 'kavuni.speech.boarding.register_tsx';

const speech: SignInApp = {
  eventPrefix: 'speech',
  testIDs: {
    loginEmail: 'speechLoginEmail',
    loginPassword: 'speechLoginPassword',
    registerEmail: 'speechRegisterEmail',
    registerPassword: 'speechRegisterPassword',
  },
  texts: () => ({
    signIn: t(`${LOGIN}.signIn`),
    email: t(`${LOGIN}.eMail`),
    typeEmail: t(`${LOGIN}.typeYourEmailAddress`),
    password: t(`${REGISTER}.password`),
    enterPassword: t(`${LOGIN}.enterYourPassword`),
    forgotPassword: t(`${LOGIN}.forgotPassword`),
    forgotExplanation: t(`${LOGIN}.weWillSendAResetLinkToYourRegisteredEMailAddress`),
    sendLink: t(`${LOGIN}.sendLink`),
    checkInbox: t(`${LOGIN}.checkYourInbox`),
    linkSent: t(`${LOGIN}.weVeSentARecoveryLinkToResetPassword`),
    emailInUse: t(`${LOGIN}.eMailInUse`),
    tryAnotherEmail: t(`${LOGIN}.tryWithAnotherEMail`),
    register: t(`${REGISTER}.registerWithEmail`),
    yourEmail: t(`${REGISTER}.yourEMail`),
    emailPermission: t(`${REGISTER}.weWillSendYouSpecialDiscountsOurLatestBlogsAndRecommendations`),
    createPassword: t(`${REGISTER}.createAPassword`),
    passwordHint: t(`${REGISTER}.pleaseEnterAMinimumOf6Characters`),
  }),
  tryProvider: (email) =>
    t(`${LOGIN}.thisEMailBThisStateEmailBHasBeenRegisteredBeforeTryToConnectWithOtherOptions`, {
      email,
    }),
  accountTaken: (email) => t(`${REGISTER}.yourAccountIsAlreadyInUseTryAnotherOne`, { email }),
  loadAccount: enterAccount,
  open: openPreflight,
};

export const LoginPage = () => <AppLoginPage app={speech} />;
export const SpeechRegisterScreen = () => <RegisterPage app={speech} />;
