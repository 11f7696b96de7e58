import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { alertLoginFailure } from '#account/signIn/alertLoginFailure.ts';
import { applyDeviceLanguage } from '#account/signIn/app.ts';
import { GateLayer } from '#account/signIn/GateLayer.tsx';
import { requestInitialPermissions } from '#account/signIn/initialPermissions.ts';
import { MainChoices } from '#account/signIn/MainChoices.tsx';
import { useProviderSignIn } from '#account/signIn/useProviderSignIn.ts';
import { Welcome } from '#account/signIn/Welcome.tsx';
import { navigate } from '#app/navigation/service.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { pictures } from '#assets/pictures/index.ts';
import intro from '#assets/videos/speechintro.mp4';
import { BoardingLoading, LoadingOverlay } from '#common/BoardingLoading.tsx';
import { Coverable } from '#common/Coverable.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { t } from '#i18n/lookup.ts';
import {
  ActionModal,
  colors,
  Dialog,
  Icon,
  IconButton,
  KavuniText,
  TextButton,
} from '#packages/kavuni-ui/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { modules } from '#sdk/native/modules.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { FlowNotifications } from '../flowNotifications.ts';
import { lockOrientation } from '../lockOrientation.ts';
import { enterAccount, openPreflight, startAnonymously } from './account.ts';

const TEXT_PREFIX = 'kavuni.speech.boarding.index_tsx';
const introVideo = { source: intro, poster: pictures.speechIntroPoster, ground: '#34135F' };

/** The first screen while no account is signed in. */
export function SpeechWelcomeScreen() {
  useState(applyDeviceLanguage);
  const [isSkipButtonShown, setSkipButtonShown] = useState(true);
  const [isAskingToSkip, setAskingToSkip] = useState(false);
  const [isStarting, setStarting] = useState(false);
  const { signIn, isLoading, isGateShown, leaveGate, askATT, settleTracking } = useProviderSignIn({
    loadAccount: enterAccount,
    needsGate: IS_ANDROID,
    onSuccess: () => openPreflight(),
    onFailure: alertLoginFailure,
    providerWithoutLoading: 'apple',
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => {
    if (IS_IOS) {
      lockOrientation();
      runIfSplashCompleted(() =>
        requestInitialPermissions({
          askedKey: 'com.kavuni.speech/IOS_ASKED_FOR_NOTIFICATIONS',
          askTrackingLater: () => {
            askATT.current = true;
          },
        }).catch((error) => logError('boarding.questions', error)),
      );
    }
    backgroundMusic.stop();
    modules.DontGoNotification.setEnabled(true);
    FlowNotifications.schedule('not-registered');
  }, []);

  async function openSignIn(route: 'Login' | 'Register'): Promise<void> {
    if (!deviceinfo.isUITesting) await settleTracking(route.toLowerCase());
    navigate(route);
  }

  function handleSkipAnswer(id: string): void {
    setAskingToSkip(false);
    if (id !== 'skip') return;
    setStarting(true);
    startAnonymously();
  }

  return (
    <View style={styles.screen}>
      <StatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <Coverable isCovered={isGateShown || isLoading}>
        <Welcome
          film={introVideo}
          title={t(`${TEXT_PREFIX}.welcomeToSpeechTherapy`)}
          subtitle={t('kavuni.speech.boarding.welcomeVideo_tsx.subtitle')}
          privacyText={t('boarding.privacy-text.speech')}
          showsOnlyFilm={isStarting}
          choices={(options) => (
            <MainChoices
              {...options}
              color={colors.brand.purple}
              onProvider={signIn}
              onRegister={() => openSignIn('Register')}
            />
          )}
          onToggle={(isOpen) => setSkipButtonShown(!isOpen)}
        />
        {!isStarting && (
          <SafeAreaView style={styles.header}>
            {isSkipButtonShown ? (
              <IconButton
                testID="shadowButton"
                accessibilityLabel={t(`${TEXT_PREFIX}.skipAnyway`)}
                hitSlop={16}
                Icon={<Icon name="xmark" color="white" />}
                style={styles.close}
                onPress={() => setAskingToSkip(true)}
              />
            ) : (
              <View />
            )}
            <TextButton
              title={t(`${TEXT_PREFIX}.signIn`)}
              textColor="white"
              testID="speechOnboardingLoginButton"
              onPress={() => openSignIn('Login')}
            />
          </SafeAreaView>
        )}
      </Coverable>
      <ActionModal
        visible={isAskingToSkip}
        title={t(`${TEXT_PREFIX}.keepTheProgressGoing`)}
        subtitle={t(`${TEXT_PREFIX}.linkYourSocialMediaAccountOrEmailToUseTheAppOnMultipleDevices`)}
        actions={[
          {
            id: 'skip',
            title: t(`${TEXT_PREFIX}.skipAnyway`),
            color: 'danger',
            testID: 'skipButton',
          },
          { id: 'cancel', title: t(`${TEXT_PREFIX}.cancel`), type: 'textButton', color: 'primary' },
        ]}
        onSelect={handleSkipAnswer}
        onOutsidePress={() => setAskingToSkip(false)}
      />
      {/* Not animated: iOS can't close a dialog that is still fading in, and this one may close at once */}
      <Dialog visible={isStarting} transparent statusBarTranslucent>
        <View style={styles.starting}>
          <BoardingLoading />
          <KavuniText variant="title1" style={styles.startingText}>
            {t(`${TEXT_PREFIX}.gettingReady`)}
          </KavuniText>
        </View>
      </Dialog>
      {isGateShown && <GateLayer onComplete={leaveGate} />}
      {isLoading && <LoadingOverlay color="rgba(0,0,0, 0.6)" />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  header: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 16,
    paddingHorizontal: 24,
    pointerEvents: 'box-none',
  },
  close: { backgroundColor: colors.transparent.black20 },
  starting: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  startingText: { color: 'white' },
});
