import { useEffect, useState } from 'react';
import { Image, StatusBar, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Delegate } from '#account/delegate.ts';
import { alertLoginFailure } from '#account/signIn/alertLoginFailure.ts';
import { changePage, clearAccountState, completeBoarding } from '#app/actions.ts';
import { colors, FAMILY_MARGIN, IS_TALL, KAVUNI_COLOR } from '#app/constants/layout.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { failureText } from '#common/failure.ts';
import { LegalTextPage } from '#common/legal/LegalTextPage.tsx';
import { useOneAtATime } from '#common/useOneAtATime.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable, Switch } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { initFamilyAccount } from '../account.ts';

const logger = createLogger('boarding');
const SWITCH_COLORS = { true: colors.lightishGreen, false: colors.lightishGreen };

/** Returns the provider's token if a sign-in is waiting for this consent. */
function pendingToken(): string | undefined {
  const extra = store.getState().authorization.providerExtra as { token?: string } | undefined;
  return extra?.token;
}

/** Asks for consent to the partner's privacy notice. The partner's edition is only in Turkish. */
export function CorvantaPrivacy() {
  const dispatch = useAppDispatch();
  const [isAccepting, setIsAccepting] = useState(false);
  const [unsubscribeEmails, setUnsubscribeEmails] = useState(false);
  useEffect(() => logEvent('family:page:privacy_corvanta'), []);

  function reject(): void {
    dispatch(clearAccountState());
    dispatch(changePage('boarding', 'corvanta-privacy'));
  }

  const accept = useOneAtATime(async () => {
    const token = pendingToken();
    // A link can open this page when no sign-in is waiting.
    if (!token) return reject();
    setIsAccepting(true);
    try {
      const { success, error } = await new Delegate().remoteAfterConsent(
        'corvanta',
        token,
        initFamilyAccount,
      );
      if (success) {
        dispatch(completeBoarding('boarding', unsubscribeEmails));
        return;
      }
      logger.info('sign-in after the consent failed', error);
      alertLoginFailure(error);
    } catch (error) {
      alertLoginFailure(failureText(error));
    }
    setIsAccepting(false);
  });

  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <View style={styles.header}>
        <Image source={pictures.editionLogoPartner} style={styles.logo} resizeMode="contain" />
        <AppText variant="buttonNormal" style={styles.title}>
          {"Lumesta Ravin'e\nHoş Geldiniz"}
        </AppText>
      </View>
      <View style={styles.text}>
        <LegalTextPage page="privacy" />
      </View>
      <View style={styles.divider} />
      {!isAccepting && (
        <>
          <View style={styles.permission}>
            <AppText variant="subbody2" style={styles.permissionText}>
              Size uygun avantajlı ürün ve hizmetlerimize ilişkin bilgi verebilmek için abonelik
              sözleşmeniz sona erdikten sonra reddetme hakkınızı kullanıncaya kadar geçerli olmak
              kaydıyla tarafınıza her türlü mecradan tanıtım ve pazarlama amaçlı ticari elektronik
              ileti göndermek için izninizi istiyoruz.
            </AppText>
            <Switch
              accessibilityLabel="Ticari elektronik ileti izni"
              testID="marketingPermission"
              value={!unsubscribeEmails}
              onValueChange={(on) => setUnsubscribeEmails(!on)}
              trackColor={SWITCH_COLORS}
              ios_backgroundColor={colors.lightishGreen}
              thumbColor="#ffffff"
            />
          </View>
          <View style={styles.buttons}>
            <Pressable
              accessibilityRole="button"
              testID="acceptPrivacy"
              style={[styles.button, { backgroundColor: KAVUNI_COLOR }]}
              onPress={accept}
            >
              <AppText variant="button1" style={[styles.buttonText, styles.acceptText]}>
                Kabul Ediyorum
              </AppText>
            </Pressable>
            <Pressable
              accessibilityRole="button"
              testID="rejectPrivacy"
              style={[styles.button, { backgroundColor: colors.paleGrey }]}
              onPress={reject}
            >
              <AppText variant="button1" style={styles.buttonText}>
                Kabul Etmiyorum
              </AppText>
            </Pressable>
          </View>
        </>
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    marginLeft: 12,
    marginRight: FAMILY_MARGIN,
  },
  logo: { width: 80, height: 80, marginRight: 8 },
  title: { flex: 1, color: KAVUNI_COLOR, textAlign: 'left' },
  text: { flex: 1, marginVertical: 4, marginHorizontal: 12 },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: 12, backgroundColor: '#E4E4E4' },
  permission: {
    flexDirection: 'row',
    alignItems: 'center',
    marginLeft: 12,
    marginRight: FAMILY_MARGIN,
    marginBottom: 12,
  },
  permissionText: { flex: 1, marginRight: 12, fontSize: 10 },
  buttons: { flexDirection: 'row', marginBottom: IS_TALL ? 24 : 12 },
  button: { flex: 1, alignItems: 'center', marginHorizontal: 4, padding: 14, borderRadius: 40 },
  // On small phones the text takes two lines
  buttonText: { textAlign: 'center' },
  acceptText: { color: 'white' },
});
