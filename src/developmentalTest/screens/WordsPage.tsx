import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import { ValuePicker } from '../components/ValuePicker.tsx';
import { useLightInterface } from '../useLightInterface.ts';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.wordsPage_tsx';

const COUNTS = [
  ['no words but laugh&cooing', 'noWordsButLaughingCooing'],
  ['no words but babbling', 'noWordsButBabbling'],
  ['1-5 words', '15Words'],
  ['5-10 words', '510Words'],
  ['10-20 words', '1020Words'],
  ['20-50 words', '2050Words'],
  ['50+ words', '50Words'],
] as const;

interface WordsPageProps {
  words?: string;
  setWords: (words: string) => void;
  onContinue: () => void;
}

export function WordsPage({ words, setWords, onContinue }: WordsPageProps) {
  useLightInterface();
  // biome-ignore lint/correctness/useExhaustiveDependencies: sets the default answer once
  useEffect(() => {
    if (!words) setWords(COUNTS[0][0]);
  }, []);
  return (
    <TestPage
      sidePadding={14}
      bar={
        <PillButton
          title={t('kavuni.speech.pages.developmentalTest.index_tsx.continue')}
          testID="wordsPageContinue"
          disabled={!words}
          onPress={onContinue}
        />
      }
    >
      <HeaderTexts
        category={t('kavuni.speech.pages.developmentalTest.index_tsx.pRELIMINARY')}
        imageSource={pictures.testPresentation}
        title={t(`${TEXT_PREFIX}.howManyWordsCanYourChildSpeak`)}
        description=""
      />
      <View style={styles.picker}>
        <ValuePicker<string>
          items={COUNTS.map(([value, text]) => ({ value, label: t(`${TEXT_PREFIX}.${text}`) }))}
          value={words ?? ''}
          onChange={setWords}
        />
      </View>
    </TestPage>
  );
}

const styles = StyleSheet.create({ picker: { marginTop: 4, marginHorizontal: IS_IPAD ? 0 : 14 } });
