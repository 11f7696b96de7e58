import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { colors } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { isSpeechEdition } from '../curriculum.ts';
import { FiveStars } from './FiveStars.tsx';

const SPEECH_TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest.components';
const SHARED_TEXT_PREFIX = 'kavuni.shared.developmentalTest.components';

const Card = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>;

const Title = ({ children }: { children: string }) => (
  <AppText variant="display1" rich accessibilityRole="header" style={styles.title}>
    {children}
  </AppText>
);

const Figure = () => {
  const figure = Edition.select({
    kavuni: { value: '100', label: 'accuracy', size: 28, shape: 'disc' },
    speech: { value: '49', label: 'improvement', size: 36, shape: 'box' },
  } as const);
  if (!figure) return null;
  return (
    <View style={[styles.figure, styles[figure.shape]]}>
      <AppText
        variant="button3"
        allowFontScaling={false}
        style={[styles.white, { fontSize: figure.size }]}
      >
        {t(`${SPEECH_TEXT_PREFIX}.sixMonthBox_tsx.${figure.value}`)}
      </AppText>
      <AppText variant="subbody4" allowFontScaling={false} style={styles.white}>
        {t(`${SPEECH_TEXT_PREFIX}.sixMonthBox_tsx.${figure.label}`)}
      </AppText>
    </View>
  );
};

export const SixMonthBox = () => (
  <Card>
    <View style={styles.spread}>
      <Figure />
      <Image
        source={isSpeechEdition ? pictures.testStudySpeech : pictures.testStudy}
        style={styles.study}
      />
    </View>
    <Title>{t(`${SPEECH_TEXT_PREFIX}.sixMonthBox_tsx.6MonthsOf15MinuteTrainingPerDay`)}</Title>
    <AppText variant="body2">
      {t(
        isSpeechEdition
          ? `${SPEECH_TEXT_PREFIX}.sixMonthBox_tsx.thisTailorMadeVideoModelling`
          : `${SPEECH_TEXT_PREFIX}.sixMonthBox_tsx.childrenWithSpecialNeeds`,
      )}
    </AppText>
  </Card>
);

const testimonial = isSpeechEdition
  ? ({
      picture: pictures.testFamilyMember,
      name: 'testimonialNameSpeech',
      place: 'ChicagoUSA',
      text: 'testimonialSpeech',
    } as const)
  : ({
      picture: pictures.testParent,
      name: 'testimonialNameKavuni',
      place: 'SeattleUSA',
      text: 'testimonialKavuni',
    } as const);

export const TestimonialBox = () => (
  <Card>
    <View style={styles.author}>
      <Image source={testimonial.picture} style={styles.picture} />
      <View style={styles.about}>
        <AppText variant="button1">
          {t(`${SHARED_TEXT_PREFIX}.testimonialBox_tsx.${testimonial.name}`)}
        </AppText>
        <AppText variant="subbody2" style={styles.place}>
          {t(`${SHARED_TEXT_PREFIX}.testimonialBox_tsx.${testimonial.place}`)}
        </AppText>
        <FiveStars />
      </View>
    </View>
    <AppText variant="body2" rich style={styles.quote}>
      {t(`${SHARED_TEXT_PREFIX}.testimonialBox_tsx.${testimonial.text}`)}
    </AppText>
  </Card>
);

export const ChartTimeBox = () => (
  <Card>
    <View style={styles.pictures}>
      <Image source={pictures.testCalendar} style={styles.picture} />
      <Image source={pictures.testChart} style={styles.picture} />
    </View>
    <Title>{t(`${SPEECH_TEXT_PREFIX}.chartTimeBox_tsx.beConsistentSeeTheResults`)}</Title>
    <AppText variant="body2" rich>
      {t(
        `${SHARED_TEXT_PREFIX}.chartTimeBox_tsx.${isSpeechEdition ? 'similarSpeech' : 'similarKavuni'}`,
      )}
    </AppText>
  </Card>
);

interface BadgeProps {
  logo: number;
  logoColor?: string;
  store: string;
  label: string;
}

const Badge = ({ logo, logoColor, store, label }: BadgeProps) => (
  <View style={styles.badge}>
    <Image source={pictures.testBranch} style={styles.branch} />
    <View>
      <View style={styles.store}>
        <Image source={logo} resizeMode="contain" tintColor={logoColor} style={styles.logo} />
        <AppText variant="footer2" style={styles.white}>
          {store}
        </AppText>
      </View>
      <AppText variant="footer4" style={styles.award}>
        {label}
      </AppText>
    </View>
    <Image source={pictures.testBranch} style={[styles.branch, styles.mirrored]} />
  </View>
);

export const FrameworkBox = () => (
  <Card>
    <View style={styles.centred}>
      <Title>{t(`${SPEECH_TEXT_PREFIX}.frameworkBox_tsx.weDesignedComperehensiveFramework`)}</Title>
      <AppText variant="body2" rich style={styles.subtitle}>
        {t(`${SHARED_TEXT_PREFIX}.frameworkBox_tsx.subtitle`)}
      </AppText>
      {!isSpeechEdition && (
        <View style={styles.badges}>
          <Badge
            logo={pictures.apple}
            logoColor="white"
            store="App Store"
            label={'#1 Best\nEducation App'}
          />
          <Badge logo={pictures.google} store="Google Play" label={'#1 Best Social\nImpact App'} />
        </View>
      )}
      <Image source={pictures.testAward} style={styles.prize} />
      <Image source={pictures.testTrophy} style={styles.prize} />
    </View>
  </Card>
);

const styles = StyleSheet.create({
  card: {
    marginTop: 16,
    padding: 24,
    borderRadius: 16,
    backgroundColor: 'white',
  },
  title: { marginBottom: 8 },
  spread: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    marginBottom: 16,
  },
  figure: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.lightishGreen },
  // Not a fixed width: words in other languages can be longer than the English ones.
  disc: { minWidth: 84, height: 84, paddingHorizontal: 10, borderRadius: 42 },
  box: { paddingVertical: 8, paddingHorizontal: 16, borderRadius: 8 },
  white: { color: 'white', textAlign: 'center' },
  study: { width: 120, height: 84 },
  // If there is no room beside the picture, the text wraps below it.
  author: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 },
  picture: { width: 96, height: 96 },
  about: { flexShrink: 1, alignItems: 'flex-start' },
  place: { marginVertical: 4 },
  quote: { marginTop: 24 },
  pictures: { flexDirection: 'row', gap: 24, marginBottom: 16 },
  centred: { alignItems: 'center' },
  subtitle: { textAlign: 'center' },
  badges: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 20,
    marginTop: 24,
  },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  branch: { width: 28, height: 56 },
  mirrored: { transform: [{ scaleX: -1 }] },
  store: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 4,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 6,
    backgroundColor: colors.black,
  },
  logo: { width: 14, height: 14 },
  award: { marginTop: 4, textAlign: 'center', color: '#a5a5a5' },
  prize: { width: 120, height: 96, marginTop: 24 },
});
