import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Buttons, SignInButton, type SignInButtonProps } from '#account/Buttons.tsx';
import type { SocialProvider } from '#account/SocialSignInButton.tsx';
import { PrivacyLine } from '#account/signIn/PrivacyLine.tsx';
import { useConnectProvider } from '#account/useConnect.ts';
import { colors, FAMILY_MARGIN, SETTINGS_PADDING_HORIZONTAL } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { useBackKey } from '#common/useBackKey.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { darkTheme } from '#packages/kavuni-ui/darkTheme.ts';
import { Icon, IconButton, ThemeContext } from '#packages/kavuni-ui/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { EmailSheet } from './EmailSheet.tsx';
import { Preparing } from './Preparing.tsx';

const TEXT_PREFIX = 'kavuni.speech.boarding.shadowLogin_tsx';
const SETTINGS_TEXT_PREFIX = 'kavuni.family.settings.shadow_tsx';

type Method = SocialProvider | 'email';

const methods: Record<
  Method,
  { title: 'appleLogin' | 'googleLogin' | 'facebookLogin' | 'register'; color: string }
> = {
  apple: { title: 'appleLogin', color: 'black' },
  google: { title: 'googleLogin', color: '#DB4437' },
  facebook: { title: 'facebookLogin', color: '#3b5998' },
  email: { title: 'register', color: 'rgb(237, 150, 116)' },
};
/** Grey text would not be readable on purple. */
const purpleTheme = { ...darkTheme, textSecondary: 'white' };

const methodOrder: Method[] = IS_IOS
  ? ['apple', 'google', 'facebook', 'email']
  : ['google', 'apple', 'facebook', 'email'];

interface ShadowLoginProps {
  /** Shows a block inside a settings page instead of a whole screen. */
  mode?: 'settings';
  onAccountStatusChanged?: () => void;
}

/** Makes an anonymous account permanent, with a provider or an e-mail address. */
export function ShadowLogin({ mode, onAccountStatusChanged }: ShadowLoginProps) {
  const leave = useLeavePage();
  const [isEmailOpen, setEmailOpen] = useState(false);
  const [pendingProvider, setPendingProvider] = useState<SocialProvider>();
  const [isConnected, setDone] = useState(false);
  const { connect, isConnecting } = useConnectProvider(() => {
    setDone(true);
    onAccountStatusChanged?.();
    if (!mode) leave();
  });
  useBackKey(isConnecting && !mode ? () => {} : undefined);

  const buttonProps = (method: Method): SignInButtonProps => ({
    icon: pictures[method],
    title: t(methods[method].title),
    testID: `signinbutton-${method}`,
    onPress: () => {
      if (method === 'email') return setEmailOpen(true);
      setPendingProvider(method);
      connect(method);
    },
  });
  const emailSheet = <EmailSheet visible={isEmailOpen} close={() => setEmailOpen(false)} />;

  if (mode === 'settings') {
    const renderRoundButton = (method: Method) => (
      <SignInButton
        key={method}
        {...buttonProps(method)}
        style={[styles.round, { borderColor: methods[method].color }]}
        imageStyle={styles.picture}
      />
    );
    if (isConnected) return null;
    if (isConnecting && pendingProvider)
      return (
        <View style={styles.block}>
          <View style={[styles.card, { backgroundColor: methods[pendingProvider].color }]}>
            {pendingProvider !== 'apple' && renderRoundButton(pendingProvider)}
            <AppText style={styles.white}>Waiting...</AppText>
          </View>
        </View>
      );
    return (
      <View style={styles.block}>
        <AppText variant="display3">{t(`${SETTINGS_TEXT_PREFIX}.donTLoseYourProgress`)}</AppText>
        <AppText style={styles.blockText}>
          {t(
            `${SETTINGS_TEXT_PREFIX}.connectWithYourSocialAccountOrEnterYourEmailAndMakeYourAccountPermanent`,
          )}
        </AppText>
        {IS_IOS && <SignInButton large {...buttonProps('apple')} style={styles.large} />}
        <View style={[styles.row, IS_IOS && styles.centred]}>
          {(IS_IOS
            ? (['google', 'facebook', 'email'] as const)
            : (['apple', 'google', 'facebook', 'email'] as const)
          ).map(renderRoundButton)}
        </View>
        {emailSheet}
      </View>
    );
  }

  return (
    <View style={styles.page}>
      <SafeAreaView style={styles.page}>
        <IconButton
          testID="closeShadowLogin"
          accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
          hitSlop={16}
          Icon={<Icon name="xmark" color="white" />}
          style={styles.close}
          onPress={leave}
        />
        <ScrollView contentContainerStyle={styles.column}>
          <AppText variant="display3" bold accessibilityRole="header" style={styles.title}>
            {t(`${TEXT_PREFIX}.restoreAccount`)}
          </AppText>
          <AppText style={styles.explanation}>
            {t(
              `${TEXT_PREFIX}.donTLoseYourProgressConnectWithYourSocialAccountOrEnterYourEmailInOrderToRestoreYourExistingAccountOrMakeYourAccountPermanent`,
            )}
          </AppText>
          <Buttons
            indices={methodOrder}
            options={Object.fromEntries(methodOrder.map((method) => [method, buttonProps(method)]))}
          />
          <ThemeContext value={purpleTheme}>
            <PrivacyLine text={t('boarding.privacy-text.kavuni')} />
          </ThemeContext>
        </ScrollView>
      </SafeAreaView>
      {emailSheet}
      {isConnecting && (
        <View style={StyleSheet.absoluteFill} testID="loadingLayer">
          <Preparing text={t('boarding.loggingin')} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.lighterPurple },
  close: { margin: 16, alignSelf: 'flex-start', backgroundColor: 'rgba(0, 0, 0, 0.2)' },
  column: {
    flexGrow: 1,
    justifyContent: 'flex-end',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 400,
    paddingHorizontal: 16,
  },
  title: { marginBottom: 12, fontSize: 32, color: 'white', textAlign: 'center' },
  explanation: { marginBottom: 32, fontSize: 17, color: 'white', textAlign: 'center' },
  white: { color: 'white' },
  block: {
    width: '100%',
    alignItems: 'flex-start',
    marginTop: FAMILY_MARGIN,
    paddingHorizontal: SETTINGS_PADDING_HORIZONTAL,
  },
  blockText: { marginVertical: 12 },
  large: { alignSelf: 'stretch', borderWidth: 1, borderColor: 'black' },
  row: { flexDirection: 'row', alignSelf: 'stretch' },
  centred: { justifyContent: 'center' },
  round: { flexGrow: 0, flexBasis: 56, height: 56, borderWidth: 1, borderRadius: 28 },
  picture: { width: 26 },
  card: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 160,
    borderRadius: 12,
  },
});
