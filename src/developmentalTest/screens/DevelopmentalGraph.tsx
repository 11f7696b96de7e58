import { StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { colors } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { BandPage } from '../components/BandPage.tsx';
import { PillButton } from '../components/BottomBar.tsx';
import { GrowthGraph } from '../components/GrowthGraph.tsx';
import {
  ChartTimeBox,
  FrameworkBox,
  SixMonthBox,
  TestimonialBox,
} from '../components/graphBoxes.tsx';

const SHARED_TEXT_PREFIX = 'kavuni.shared.developmentalTest.graph_tsx';
const SPEECH_TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest';

const theme = Edition.select({
  speech: { color: colors.lighterPurple, subtitle: colors.veryLi, study: 'speech' },
  default: { color: colors.azure, subtitle: colors.paleSkyBlue, study: 'kavuni' },
} as const);

export const DevelopmentalGraph = ({ onComplete }: { onComplete: () => void }) => (
  <BandPage
    color={theme.color}
    background={theme.color}
    header={
      <View style={styles.header}>
        <AppText
          variant="display3"
          accessibilityRole="header"
          testID="graphPageTitle"
          style={styles.title}
        >
          {t(`${SHARED_TEXT_PREFIX}.yourChildSNdevelopment`)}
        </AppText>
        <AppText variant="body3" style={[styles.centred, { color: theme.subtitle }]}>
          {t(`${SHARED_TEXT_PREFIX}.developmentTimeGraph`)}
        </AppText>
        <GrowthGraph />
      </View>
    }
    button={
      <PillButton
        title={t(`${SPEECH_TEXT_PREFIX}.graph_tsx.createCurriculum`)}
        color={colors.burple}
        testID="createCurriculum"
        onPress={onComplete}
      />
    }
  >
    <View style={styles.boxes}>
      <SixMonthBox />
      <TestimonialBox />
      <ChartTimeBox />
      <FrameworkBox />
      <View style={styles.footnotes}>
        <AppText variant="body4" style={styles.white}>
          {t(`${SPEECH_TEXT_PREFIX}.report_tsx.disclaimer`)}
        </AppText>
        <AppText variant="subbody2" style={styles.white}>
          {t(`${SPEECH_TEXT_PREFIX}.graph_tsx.disclaimer-${theme.study}`)}
        </AppText>
        <AppText variant="body4" style={[styles.white, styles.references]}>
          {t(`${SPEECH_TEXT_PREFIX}.graph_tsx.references`)}
        </AppText>
        <AppText variant="subbody2" style={styles.white}>
          {t(`${SPEECH_TEXT_PREFIX}.graph_tsx.reference-${theme.study}`)}
        </AppText>
      </View>
    </View>
  </BandPage>
);

const styles = StyleSheet.create({
  header: { width: '100%', maxWidth: 468, alignItems: 'center' },
  title: { marginBottom: 8, textAlign: 'center', color: 'white' },
  centred: { textAlign: 'center' },
  boxes: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 480 + 56,
    marginTop: -52,
    paddingHorizontal: 28,
  },
  footnotes: { gap: 8, marginTop: 32, marginBottom: 40 },
  references: { marginTop: 40 },
  white: { color: 'white' },
});
