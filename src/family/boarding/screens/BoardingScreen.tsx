import { useEffect, useState } from 'react';
import {
  Animated,
  Dimensions,
  Easing,
  Modal,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { Delegate } from '#account/delegate.ts';
import { completeBoarding, openConsent } from '#app/actions.ts';
import { Edition } from '#app/constants/identity.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { ParentalGate } from '#app/gate/ParentalGate.tsx';
import { navigate } from '#app/navigation/service.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { LoadingLayer } from '#common/BoardingLoading.tsx';
import { canAskAppleQuickLogin } from '#common/tracking.ts';
import { WebSheet } from '#common/WebSheet.tsx';
import { t } from '#i18n/lookup.ts';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { KavuniText, TextButton, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { FlowNotifications } from '#progress/reminders/flow.ts';
import { event, logError, sendMemoryWebkitInfo } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { lockToPortrait, unlockAllOrientations } from '#sdk/native/orientation.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { getItem, setItem } from '#sdk/storage/index.ts';
import { initFamilyAccount, prepare } from '../account.ts';
import { Backdrop } from '../components/Backdrop.tsx';
import { isFamilyBeside } from '../components/filmPlace.ts';
import { MainChoices } from '../components/MainChoices.tsx';
import { PrivacyLine } from '../components/PrivacyLine.tsx';
import { SignInChoices } from '../components/SignInChoices.tsx';
import { askFirstQuestions } from '../firstQuestions.ts';
import { textMember } from '../texts.ts';
import { useBackKey } from '../useBackKey.ts';
import { useProviderSignIn } from '../useProviderSignIn.ts';
import { CorvantaPrivacy } from './CorvantaPrivacy.tsx';

const FIRST_START_KEY = 'com.kavuni.app/firststart';
/** As high as the buttons that are hidden at first. */
const HIDDEN_HEIGHT = 230;

const { width, height } = Dimensions.get('screen');
const BUTTONS_WIDTH = IS_IPAD ? 380 : Math.min(width, height) - 32;
const isMain = Edition.select({ kavuni: true, default: false });
const hasSignIn = Edition.select({ corvanta: 'no', school: 'no', default: 'yes' }) === 'yes';
const isFree = IS_IPAD || Edition.select({ corvanta: true }) === true;

function prepareScreen(): void {
  prepare();
  StatusBar.setBarStyle('light-content');
  if (IS_ANDROID) StatusBar.setBackgroundColor('rgb(0, 171, 255)');
  if (isFree) unlockAllOrientations();
  else lockToPortrait();
}

function noteFirstStart(): void {
  if (!IS_ANDROID || getItem(FIRST_START_KEY)) return;
  event('start');
  setItem(FIRST_START_KEY, 'true');
}

function GateLayer({ onComplete }: { onComplete: (passed: boolean) => void }) {
  useBackKey(() => onComplete(false));
  return (
    <View style={[StyleSheet.absoluteFill, styles.gate]}>
      <ParentalGate
        length={4}
        dontAskForFingerPrint
        descriptiveText={t('kavuni.family.boarding.boarding_tsx.toContinuePleaseEnterTheNumbers')}
        onComplete={onComplete}
      />
    </View>
  );
}

/** What a user without a session sees first. */
export function BoardingScreen() {
  useState(prepareScreen);
  const dispatch = useAppDispatch();
  const view = useAppSelector((state) => state.navigation.url.query.view);
  useAppSelector((state) => state.common.language);
  const window = useWindowDimensions();
  const [opening] = useState(() => new Animated.Value(0));
  const [textTop, setTextTop] = useState(height / 2);
  const [isOpen, setOpen] = useState(false);
  const [policy, setPolicy] = useState({ address: t(`privacy.${textMember}`), visible: false });
  const { signIn, isLoading, setLoading, isGateShown, leaveGate, askATT, settleTracking } =
    useProviderSignIn();

  async function offerQuickLogin(): Promise<void> {
    if (!Delegate.supportsIOSQuickLogin || !(await canAskAppleQuickLogin())) return;
    new Delegate().promptQuickLogin(initFamilyAccount, setLoading, ({ success }) => {
      setLoading(false);
      if (success) dispatch(completeBoarding('boarding'));
    });
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: once, when the screen opens
  useEffect(() => {
    noteFirstStart();
    if (IS_IOS && isMain)
      runIfSplashCompleted(() =>
        askFirstQuestions({
          onReturn: offerQuickLogin,
          askTrackingLater: () => {
            askATT.current = true;
          },
        }).catch((error) => logError('boarding.questions', error)),
      );
    sendMemoryWebkitInfo();
    FlowNotifications.schedule('not-registered');
  }, []);

  async function open(route: 'Login' | 'Register'): Promise<void> {
    if (!deviceinfo.isUITesting) await settleTracking(route.toLowerCase());
    navigate(route);
  }
  const openLogin = () => {
    event('app:touch:boarding:login');
    open('Login');
  };
  const openRegister = () => open('Register');

  function toggleOptions(): void {
    event(isOpen ? 'speech:onboarding:hideoptions' : 'speech:onboarding:showoptions');
    setOpen(!isOpen);
    Animated.timing(opening, {
      toValue: isOpen ? 0 : 1,
      duration: 350,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }

  const along = (from: number, to: number) =>
    opening.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const placeText = (top: number) => setTextTop(top + (isMain ? HIDDEN_HEIGHT : 0));
  const closeConsent = () => dispatch(openConsent(false, 'boarding', 'classroom'));
  /** The text then stands on the sky, which is bright. */
  const isBeside = isFamilyBeside(window, textTop);
  const wantsConsent = view === 'privacy_corvanta';

  return (
    <View style={styles.screen}>
      <Backdrop textTop={textTop} />
      <Animated.View style={[styles.veil, { opacity: along(isBeside ? 0.4 : 0.2, 0.6) }]} />
      <View
        style={[styles.column, isBeside && { left: window.width / 4 }]}
        testID="boardingLastPage"
      >
        <View
          style={styles.room}
          onLayout={({ nativeEvent }) => {
            const { height: room } = nativeEvent.layout;
            if (room > 0) placeText(room);
          }}
        />
        <Animated.View
          // Without any room above, the text reaches out of the column.
          onLayout={({ nativeEvent }) => placeText(nativeEvent.layout.y)}
          style={isMain && { transform: [{ translateY: along(HIDDEN_HEIGHT, 0) }] }}
        >
          <Animated.View style={{ opacity: along(1, 0) }}>
            <KavuniText variant="bigTitle" testID="welcomeText" style={styles.welcome}>
              {t(`walkthrough.loginPageWelcome.${textMember}`)}
            </KavuniText>
            <KavuniText
              variant="body"
              allowFontScaling={false}
              style={[styles.welcome, styles.subtitle]}
            >
              {t('walkthrough.loginPageWelcomeSubText')}
            </KavuniText>
          </Animated.View>
          <View style={[styles.buttons, { width: Math.min(BUTTONS_WIDTH, window.width - 32) }]}>
            {isMain ? (
              <MainChoices
                onProvider={signIn}
                onRegister={openRegister}
                opening={opening}
                isOpen={isOpen}
              />
            ) : (
              <SignInChoices onProvider={signIn} onRegister={openRegister} onSignIn={openLogin} />
            )}
          </View>
        </Animated.View>
        {isMain && (
          <TextButton
            title={t(
              isOpen
                ? 'kavuni.speech.boarding.index_tsx.hideOtherOptions'
                : 'kavuni.speech.boarding.index_tsx.seeOtherOptions',
            )}
            textColor="white"
            testID="seeOtherOptionsButton"
            style={styles.toggle}
            onPress={toggleOptions}
          />
        )}
        <ThemeContext value={darkTheme}>
          <PrivacyLine
            onOpen={(address) => {
              event('app:touch:boarding:privacy:open');
              setPolicy({ address, visible: true });
            }}
          />
        </ThemeContext>
      </View>
      {hasSignIn && (
        <TextButton
          title={t('walkthrough.loginPageSignIn')}
          textColor="white"
          testID="signInButton"
          style={styles.signIn}
          onPress={openLogin}
        />
      )}
      {isGateShown && <GateLayer onComplete={leaveGate} />}
      {IS_IOS ? (
        <Modal
          visible={wantsConsent}
          animationType="slide"
          supportedOrientations={['landscape', 'portrait']}
          onRequestClose={closeConsent}
        >
          <CorvantaPrivacy />
        </Modal>
      ) : (
        wantsConsent && (
          <View style={[StyleSheet.absoluteFill, styles.consent]}>
            <CorvantaPrivacy />
          </View>
        )
      )}
      <WebSheet
        {...policy}
        onClose={(via) => {
          event('app:touch:boarding:privacy:close', { via });
          setPolicy({ ...policy, visible: false });
        }}
      />
      {isLoading && <LoadingLayer color="rgba(0,0,0, 0.6)" />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: 'hidden', backgroundColor: 'black' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'black', pointerEvents: 'none' },
  column: {
    flex: 1,
    // On a low screen the greeting leaves it rather than the buttons.
    justifyContent: 'flex-end',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    paddingHorizontal: IS_IPAD ? 32 : 16,
  },
  room: { flex: 1 },
  welcome: { color: 'white', textAlign: 'center' },
  subtitle: { marginBottom: 48 },
  buttons: { alignSelf: 'center' },
  toggle: { marginTop: 24 },
  signIn: {
    position: 'absolute',
    top: IS_IPAD ? 48 : IS_IOS ? 36 : 16,
    right: IS_IPAD ? 48 : 24,
  },
  gate: { zIndex: 900, backgroundColor: 'white' },
  consent: { zIndex: 9999 },
});
