import { StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { AGE_RANGES } from '../ageRanges.ts';
import { PillButton } from '../components/BottomBar.tsx';
import { HeaderTexts } from '../components/HeaderTexts.tsx';
import { TestPage } from '../components/TestPage.tsx';
import { ValuePicker } from '../components/ValuePicker.tsx';
import { useLightInterface } from '../useLightInterface.ts';

const TEXT_PREFIX = 'kavuni.shared.developmentalTest.birthdayPage_tsx';

interface BirthdayPageProps {
  /** The upper end of the chosen age range in months; 0 if none is chosen. */
  birthday?: number;
  setBirthday: (months: number) => void;
  onContinue: () => void;
}

export function BirthdayPage({ birthday = 0, setBirthday, onContinue }: BirthdayPageProps) {
  useLightInterface();
  const ranges = AGE_RANGES.map(([value, text]) => ({ value, label: t(`${TEXT_PREFIX}.${text}`) }));
  return (
    <TestPage
      bar={
        <PillButton
          title={t('kavuni.speech.pages.developmentalTest.index_tsx.continue')}
          testID="birthdayContinue"
          disabled={!birthday}
          onPress={onContinue}
        />
      }
    >
      <HeaderTexts
        category={t('kavuni.speech.pages.developmentalTest.index_tsx.pRELIMINARY')}
        imageSource={pictures.testChildren}
        title={t(`${TEXT_PREFIX}.pickTheAgeOfYourChild`)}
        description={t(`${TEXT_PREFIX}.thisWillHelpUsPersonalizeYourAppExperience`)}
      />
      <View style={styles.picker}>
        <ValuePicker<number>
          testID="agePicker"
          items={[{ value: 0, label: t(`${TEXT_PREFIX}.pickAgeRange`) }, ...ranges]}
          value={birthday}
          isPaired
          onChange={setBirthday}
        />
      </View>
    </TestPage>
  );
}

const styles = StyleSheet.create({ picker: { marginTop: 24 } });
