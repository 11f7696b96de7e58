import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colors, developmentalTestPrimaryColor } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { WebSheet } from '#common/WebSheet.tsx';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { BandPage } from '../components/BandPage.tsx';
import { PillButton } from '../components/BottomBar.tsx';
import { LinkedText } from '../components/LinkedText.tsx';
import { TipsButton } from '../components/Tips.tsx';
import type { Area } from '../questions.ts';
import { type AdviceBand, getTestResults } from '../results.ts';
import type { DevelopmentalTestResult } from '../scoring.ts';

const SHARED_TEXT_PREFIX = 'kavuni.shared.developmentalTest.report_tsx';
const SPEECH_TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest';

interface ReportPageProps extends Pick<DevelopmentalTestResult, 'noCounts'> {
  result: AdviceBand;
  openNext: () => void;
}

export function ReportPage({ result, noCounts, openNext }: ReportPageProps) {
  const [resultTexts] = useState(getTestResults);
  const [privacyOpen, setPrivacyOpen] = useState(false);
  const [privacyUrl, setPrivacyUrl] = useState('');
  const openUrl = (url: string) => {
    setPrivacyUrl(url);
    setPrivacyOpen(true);
  };
  const openPrivacy = (url: string) => {
    logEvent('app:touch:developmentalTest:report:privacy:open');
    openUrl(url);
  };
  const close = () => {
    logEvent('app:touch:boarding:privacy:close', { via: 'back' });
    setPrivacyOpen(false);
  };

  const renderGroup = (area: Area, index: number) => {
    const description = result.advices[area]?.description ?? '';
    const title = resultTexts.categories[area]?.title ?? '';
    return (
      <View key={area} testID={`report-${area}`} style={[styles.card, !index && styles.first]}>
        {Boolean(noCounts[area]) && <Image source={pictures.testNotice} style={styles.notice} />}
        <AppText variant="display1" accessibilityRole="header" style={styles.centred}>
          {title}
        </AppText>
        <AppText variant="body2" numberOfLines={3} style={[styles.centred, styles.text]}>
          {noCounts[area] === 0 ? resultTexts.allYes : description}
        </AppText>
        <TipsButton
          index={index}
          k={area}
          result={result}
          category={title}
          description={description}
          isActive={false}
        />
      </View>
    );
  };

  return (
    <BandPage
      color={colors.salmon}
      header={
        <View style={styles.header}>
          <AppText variant="subbody4" style={styles.white}>
            {t(`${SHARED_TEXT_PREFIX}.pERSONALEVALUATIONREPORT`)}
          </AppText>
          <AppText
            variant="display2"
            accessibilityRole="header"
            testID="reportPageTitle"
            style={[styles.white, styles.title]}
          >
            {t(`${SHARED_TEXT_PREFIX}.potentialAreasOfImprovement`)}
          </AppText>
        </View>
      }
      button={
        <PillButton
          title={t(`${SPEECH_TEXT_PREFIX}.report_tsx.continue`)}
          color={developmentalTestPrimaryColor}
          testID="reportContinue"
          onPress={openNext}
        />
      }
    >
      <View style={styles.column}>
        {(Object.keys(result.advices) as Area[]).map(renderGroup)}
        <AppText variant="body4" style={styles.heading}>
          {t(`${SPEECH_TEXT_PREFIX}.report_tsx.disclaimer`)}
        </AppText>
        <LinkedText
          variant="subbody2"
          linkText={t(`${SPEECH_TEXT_PREFIX}.report_tsx.privacyText`)}
          onOpen={openPrivacy}
        >
          {t(`${SPEECH_TEXT_PREFIX}.report_tsx.theScreeningDevelopmentTest`)}
        </LinkedText>
        <AppText variant="body4" style={styles.heading}>
          {t(`${SPEECH_TEXT_PREFIX}.graph_tsx.references`)}
        </AppText>
        <LinkedText variant="subbody2" onOpen={openUrl}>
          {t(`${SPEECH_TEXT_PREFIX}.report_tsx.referencesText`)}
        </LinkedText>
      </View>
      <WebSheet
        url={privacyUrl}
        visible={privacyOpen}
        color={colors.lighterPurple}
        onClose={close}
      />
    </BandPage>
  );
}

const styles = StyleSheet.create({
  header: { width: '100%', maxWidth: 576, alignItems: 'center' },
  white: { textAlign: 'center', color: 'white' },
  title: { marginTop: 8 },
  column: { alignSelf: 'center', width: '100%', maxWidth: 526 + 48, paddingHorizontal: 24 },
  card: {
    alignItems: 'center',
    marginTop: 24,
    paddingVertical: 24,
    paddingHorizontal: 8,
    borderRadius: 16,
    backgroundColor: 'white',
    boxShadow: '0 2px 16px rgba(46, 46, 46, 0.12)',
  },
  first: { marginTop: -44 },
  notice: { width: 48, height: 48, marginBottom: 12 },
  centred: { textAlign: 'center' },
  // Leaves room for the ellipsis of a truncated text
  text: { marginTop: 12, marginBottom: 20, paddingHorizontal: 8 },
  heading: { marginTop: 32, marginBottom: 8 },
});
