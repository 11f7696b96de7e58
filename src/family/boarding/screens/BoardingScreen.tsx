import { useEffect, useLayoutEffect, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { Delegate } from '#account/delegate.ts';
import { alertLoginFailure } from '#account/signIn/alertLoginFailure.ts';
import { applyDeviceLanguage } from '#account/signIn/app.ts';
import { GateLayer } from '#account/signIn/GateLayer.tsx';
import { requestInitialPermissions } from '#account/signIn/initialPermissions.ts';
import { MainChoices } from '#account/signIn/MainChoices.tsx';
import { useProviderSignIn } from '#account/signIn/useProviderSignIn.ts';
import { CORNER_TOP, Welcome } from '#account/signIn/Welcome.tsx';
import { completeBoarding, openConsent } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import intro from '#assets/videos/spedintro.mp4';
import { LoadingOverlay } from '#common/BoardingLoading.tsx';
import { Coverable } from '#common/Coverable.tsx';
import { setBarColor } from '#common/StatusBar.tsx';
import { canAskAppleQuickLogin } from '#common/tracking.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Dialog, TextButton } from '#packages/kavuni-ui/index.ts';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { event, logError, sendMemoryWebkitInfo } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { lockToPortrait, unlockAllOrientations } from '#sdk/native/orientation.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { initFamilyAccount } from '../account.ts';
import { SignInChoices } from '../components/SignInChoices.tsx';
import { CorvantaPrivacy } from './CorvantaPrivacy.tsx';

const FIRST_START_KEY = 'com.kavuni.app/firststart';
const NOTIFICATIONS_ASKED_KEY = 'com.kavuni.app/IOS_ASKED_FOR_NOTIFICATIONS';
const introVideo = { source: intro, poster: pictures.boardingPoster, ground: '#0F5857' };

/** Selects the welcome texts. Editions without their own use the default ones. */
const textVariant = Edition.select({
  corvanta: 'corvanta',
  school: 'school',
  kid: 'kid',
  default: 'kavuni',
} as const);

const isMainEdition = deviceinfo.edition === 'kavuni';
const hasSignInButton = deviceinfo.edition !== 'corvanta' && deviceinfo.edition !== 'school';
const canRotate = IS_IPAD || deviceinfo.edition === 'corvanta';

function prepareWindow(): void {
  StatusBar.setBarStyle('light-content');
  if (IS_ANDROID) setBarColor('rgb(0, 171, 255)');
  if (canRotate) unlockAllOrientations();
  else lockToPortrait();
}

function reportFirstStart(): void {
  if (!IS_ANDROID || getItem(FIRST_START_KEY)) return;
  event('start');
  setItem(FIRST_START_KEY, 'true');
}

/** The first screen for users who are not signed in. */
export function BoardingScreen() {
  useState(applyDeviceLanguage);
  // Not during rendering: a new bar colour renders the root again, and this page would start over.
  useLayoutEffect(prepareWindow, []);
  const dispatch = useAppDispatch();
  const view = useAppSelector((state) => state.navigation.url.query.view);
  useAppSelector((state) => state.common.language);
  const { signIn, isLoading, setLoading, isGateShown, leaveGate, askATT, settleTracking } =
    useProviderSignIn({
      loadAccount: initFamilyAccount,
      needsGate: IS_ANDROID && deviceinfo.edition === 'kavuni',
      onSuccess: ({ consent, extra }) => {
        if (consent) {
          dispatch(openConsent(true, 'boarding', consent));
          dispatch({ type: 'AuthConsentExtra', extra });
        } else dispatch(completeBoarding('boarding'));
      },
      onFailure: alertLoginFailure,
    });

  async function offerQuickLogin(): Promise<void> {
    if (!Delegate.supportsIOSQuickLogin || !(await canAskAppleQuickLogin())) return;
    new Delegate().promptQuickLogin(initFamilyAccount, setLoading, ({ success }) => {
      setLoading(false);
      if (success) dispatch(completeBoarding('boarding'));
    });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => {
    reportFirstStart();
    if (IS_IOS && isMainEdition)
      runIfSplashCompleted(() =>
        requestInitialPermissions({
          askedKey: NOTIFICATIONS_ASKED_KEY,
          onReturn: offerQuickLogin,
          askTrackingLater: () => {
            askATT.current = true;
          },
        }).catch((error) => logError('boarding.questions', error)),
      );
    sendMemoryWebkitInfo();
    FlowNotifications.schedule('not-registered');
  }, []);

  async function openPage(route: 'Login' | 'Register'): Promise<void> {
    if (!deviceinfo.isUITesting) await settleTracking(route.toLowerCase());
    navigate(route);
  }
  const openLogin = () => {
    event('app:touch:boarding:login');
    openPage('Login');
  };
  const openRegister = () => openPage('Register');

  const closeConsent = () => dispatch(openConsent(false, 'boarding', 'classroom'));
  const isConsentOpen = view === 'privacy_corvanta';

  return (
    <View style={styles.screen}>
      <Coverable isCovered={isGateShown || isLoading || isConsentOpen}>
        <Welcome
          film={introVideo}
          title={t(`walkthrough.loginPageWelcome.${textVariant}`)}
          subtitle={t('walkthrough.loginPageWelcomeSubText')}
          privacyText={t(`boarding.privacy-text.${textVariant}`)}
          hidesOptions={isMainEdition}
          choices={(options) =>
            isMainEdition ? (
              <MainChoices
                {...options}
                color={colors.brand.blue}
                onProvider={signIn}
                onRegister={openRegister}
              />
            ) : (
              <SignInChoices onProvider={signIn} onRegister={openRegister} onSignIn={openLogin} />
            )
          }
        />
        {hasSignInButton && (
          <TextButton
            title={t('walkthrough.loginPageSignIn')}
            textColor="white"
            testID="signInButton"
            style={styles.signIn}
            onPress={openLogin}
          />
        )}
      </Coverable>
      {isGateShown && <GateLayer onComplete={leaveGate} />}
      {IS_IOS ? (
        <Dialog visible={isConsentOpen} animationType="slide" onRequestClose={closeConsent}>
          <CorvantaPrivacy />
        </Dialog>
      ) : (
        isConsentOpen && (
          <View style={[StyleSheet.absoluteFill, styles.consent]}>
            <CorvantaPrivacy />
          </View>
        )
      )}
      {isLoading && <LoadingOverlay color="rgba(0,0,0, 0.6)" />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  signIn: {
    position: 'absolute',
    top: CORNER_TOP,
    right: IS_IPAD ? 48 : 24,
  },
  consent: { zIndex: 9999 },
});
