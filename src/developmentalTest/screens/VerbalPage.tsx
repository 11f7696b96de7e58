import { StyleSheet } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { RadioOptionList } from '#common/RadioOptionList.tsx';
import { Divider } from '#common/widgets/Divider.tsx';
import { t } from '#i18n/lookup.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import type { FlowPage } from '../flowPages.ts';

const SHARED_TEXT_PREFIX = 'kavuni.shared.developmentalTest.verbal_tsx';
const SPEECH_TEXT_PREFIX = 'kavuni.speech.pages.developmentalTest';

const LEVELS = [
  ['verbal', `${SHARED_TEXT_PREFIX}.verbal`],
  ['noSpeechButUnderstands', `${SHARED_TEXT_PREFIX}.doesSpeakButNotEveryoneUnderstands`],
  ['noSpeechButKnowsWords', `${SPEECH_TEXT_PREFIX}.verbal_tsx.cannotSpeakButKnowsWords`],
  ['nonVerbalButYN', `${SPEECH_TEXT_PREFIX}.verbal_tsx.nonVerbalButCanTellYesNo`],
  ['nonVerbal', `${SPEECH_TEXT_PREFIX}.verbal_tsx.nonVerbal`],
] as const;

interface VerbalPageProps {
  verbal?: string;
  setVerbal: (level: string) => void;
  openPage: (page: FlowPage) => void;
}

export function VerbalPage({ verbal, setVerbal, openPage }: VerbalPageProps) {
  const logAndContinue = () => {
    if (verbal) logEvent('app:developmentalTest:verbal', { verbal: JSON.stringify(verbal) });
    else logEvent('app:developmentalTest:verbal:skip');
    openPage({ type: verbal === 'nonVerbal' ? 'therapist' : 'words' });
  };
  return (
    <TestPage
      bar={
        <PillButton
          title={t(
            verbal
              ? `${SPEECH_TEXT_PREFIX}.index_tsx.continue`
              : `${SPEECH_TEXT_PREFIX}.question_tsx.canTTell`,
          )}
          testID="speechLevelContinue"
          onPress={logAndContinue}
        />
      }
    >
      <HeaderTexts
        category={t(`${SPEECH_TEXT_PREFIX}.index_tsx.pRELIMINARY`)}
        imageSource={pictures.testSpeaking}
        title={t(`${SPEECH_TEXT_PREFIX}.index_tsx.speechLevel`)}
        description={t(`${SHARED_TEXT_PREFIX}.pleaseSelectYourChildSSpeechLevel`)}
      />
      <Divider style={styles.divider} />
      <RadioOptionList
        items={LEVELS.map(([value, text]) => ({ value, label: t(text) }))}
        selectedValue={verbal}
        theme="bold"
        primaryColor={colors.lavenderBlue}
        onChange={setVerbal}
      />
    </TestPage>
  );
}

const styles = StyleSheet.create({ divider: { marginTop: 24, marginBottom: 12 } });
