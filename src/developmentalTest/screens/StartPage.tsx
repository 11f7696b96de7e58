import { StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import {
  DEVELOPMENTAL_TEST_ANIMATION_SIZE,
  DEVELOPMENTAL_TEST_SUB_FONT,
  DEVELOPMENTAL_TEST_TITLE_FONT,
  developmentalTestPrimaryColor,
} from '#app/constants/layout.ts';
import testStart from '#assets/animations/testStart.json';
import { askForTrackingAuthorization } from '#common/tracking.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';
import { logError } from '#sdk/analytics/index.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { TestPage } from '../components/TestPage.tsx';
import type { FlowPage } from '../flowPages.ts';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.start_tsx';
const SUBTITLE = Edition.select({
  kavuni: `${TEXT_PREFIX}.developmentalIssuesKavuni`,
  default: `${TEXT_PREFIX}.understandingWhatYouAreUpAgainstIsDifficultButWeAreHereToHelpThisTestWillGiveYouAStartingPointForProperInterventionAndSupport`,
} as const);

interface StartPageProps {
  changePage: (page: FlowPage) => () => void;
}

export function StartPage({ changePage }: StartPageProps) {
  const begin = () => {
    askForTrackingAuthorization(false, 'devtest').then(changePage({ type: 'birthday' }), (error) =>
      logError('developmentalTest.tracking', error),
    );
  };
  return (
    <TestPage
      isCentred
      bar={
        <PillButton
          title={t(`${TEXT_PREFIX}.oKLetSStart`)}
          color={developmentalTestPrimaryColor}
          testID="developmentalTestStart"
          onPress={begin}
        />
      }
    >
      <View style={styles.content}>
        <LottieAnimation source={testStart} autoPlay loop style={styles.animation} />
        <AppText
          variant="display3"
          accessibilityRole="header"
          testID="developmentalTestStartText"
          style={styles.title}
        >
          {t(`${TEXT_PREFIX}.startYourChildDevelopmentTest`)}
        </AppText>
        <AppText variant="body2" style={styles.subtitle}>
          {t(SUBTITLE)}
        </AppText>
      </View>
    </TestPage>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  animation: {
    width: DEVELOPMENTAL_TEST_ANIMATION_SIZE,
    height: DEVELOPMENTAL_TEST_ANIMATION_SIZE,
  },
  title: {
    marginTop: 16,
    textAlign: 'center',
    fontSize: DEVELOPMENTAL_TEST_TITLE_FONT,
    color: developmentalTestPrimaryColor,
  },
  subtitle: { marginTop: 16, textAlign: 'center', fontSize: DEVELOPMENTAL_TEST_SUB_FONT },
});
