import { useState } from 'react';
import {
  Image,
  Linking,
  ScrollView,
  StatusBar,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { GateLayer } from '#account/signIn/GateLayer.tsx';
import { CLOSE_BUTTON_SIZE, colors, FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { TouchableOpacity } from '#packages/kavuni-ui/index.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import { OPERATING_SYSTEM } from '#sdk/native/platform.ts';

const STORE_PAGES = {
  ios: 'https://apps.apple.com/app/id1482930571',
  android: 'https://play.google.com/store/apps/details?id=com.kavuni.speech',
};

const MEDIA_LOGOS = [
  pictures.pressPaper,
  pictures.pressRadio,
  pictures.pressScreen,
  pictures.pressBook,
];

/** How the two columns share the width in landscape. */
const LEFT_SHARE = IS_IPAD ? 6 : 4;
const RIGHT_SHARE = 6;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.lighterPurple },
  close: { position: 'absolute', left: 16, top: 8, zIndex: 9999, padding: 8, opacity: 0.8 },
  cross: { width: CLOSE_BUTTON_SIZE / 2, height: CLOSE_BUTTON_SIZE / 2 },
  portrait: { flexGrow: 1, paddingTop: 72, alignItems: 'center', justifyContent: 'center' },
  landscape: { flex: 1, flexDirection: 'row' },
  left: { flex: LEFT_SHARE, alignItems: 'center', justifyContent: 'flex-end' },
  right: { flex: RIGHT_SHARE },
  centred: { flexGrow: 1, justifyContent: 'center' },
  block: { alignItems: 'center', marginTop: 24, marginHorizontal: FAMILY_MARGIN },
  meet: { marginBottom: 24, color: colors.sunflowerYellow },
  name: { width: 220, height: 44 },
  text: { marginTop: 24, marginBottom: 28, textAlign: 'center', color: 'white' },
  button: { borderRadius: 36, backgroundColor: colors.sunflowerYellow },
  buttonText: { marginVertical: 12, marginHorizontal: 48, color: colors.lighterPurple },
  mediaLogos: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth: 360,
    marginVertical: 32,
    paddingHorizontal: FAMILY_MARGIN,
  },
  mediaLogo: { width: 56, height: 40 },
});

function openStore(): void {
  event('appselect:speechAnnouncement:learnMore');
  Linking.openURL(STORE_PAGES[OPERATING_SYSTEM]).catch((error) =>
    logError('appselect.store', error),
  );
}

const About = ({ learnMore }: { learnMore: () => void }) => (
  <View style={styles.block}>
    <AppText variant="subbody4" style={styles.meet}>
      {t('kavuni.family.appselect.speechAnnouncement_tsx.meetOurNewestApp')}
    </AppText>
    <Image source={pictures.speechAppName} style={styles.name} />
    <AppText variant="body2" style={styles.text}>
      {t('kavuni.family.appselect.speechAnnouncement_tsx.dodudaVuvoda')}
    </AppText>
    <TouchableOpacity accessibilityRole="button" style={styles.button} onPress={learnMore}>
      <AppText variant="button2" style={styles.buttonText}>
        {t('kavuni.family.appselect.speechAnnouncement_tsx.learnMore')}
      </AppText>
    </TouchableOpacity>
    <View style={styles.mediaLogos}>
      {MEDIA_LOGOS.map((logo) => (
        <Image key={String(logo)} source={logo} style={styles.mediaLogo} />
      ))}
    </View>
  </View>
);

/** Presents the speech app to families who haven't installed it. */
export function SpeechAnnouncement({ navigation }: ScreenProps) {
  const { width, height } = useWindowDimensions();
  const deviceImage = IS_IPAD ? pictures.speechTablet : pictures.speechPhone;
  const [isGateShown, setIsGateShown] = useState(false);
  const isLandscape = width > height;
  const imageSize = isLandscape
    ? Math.min((width * LEFT_SHARE) / (LEFT_SHARE + RIGHT_SHARE), height)
    : Math.min(width - 2 * FAMILY_MARGIN, 0.45 * height);
  const image = <Image source={deviceImage} style={{ width: imageSize, height: imageSize }} />;
  const about = <About learnMore={() => setIsGateShown(true)} />;
  const closeGate = (passed: boolean) => {
    setIsGateShown(false);
    if (passed) openStore();
  };
  if (isGateShown) return <GateLayer onComplete={closeGate} />;
  return (
    <View style={styles.page}>
      <StatusBar barStyle="light-content" />
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
        hitSlop={12}
        style={[styles.close, { marginTop: StatusBar.currentHeight ?? 20 }]}
        onPress={() => navigation.popToTop()}
      >
        <Image source={pictures.close} tintColor="white" style={styles.cross} />
      </TouchableOpacity>
      {isLandscape ? (
        <View style={styles.landscape}>
          <View style={styles.left}>{image}</View>
          <View style={styles.right}>
            <ScrollView contentContainerStyle={styles.centred}>{about}</ScrollView>
          </View>
        </View>
      ) : (
        <ScrollView contentContainerStyle={styles.portrait}>
          {image}
          {about}
        </ScrollView>
      )}
    </View>
  );
}
