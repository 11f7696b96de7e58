import { Fragment, useMemo } from 'react';
import {
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, SegmentedButton } from '#packages/kavuni-ui/index.ts';
import { ThemedCard, type ThemedCardProps } from '#packages/kavuni-ui/ThemedCard.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { RowButton } from './RowButton.tsx';
import { SyllableProgress } from './SyllableProgress.tsx';
import { type SyllableGroup, syllableRows } from './syllables.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.profile.report_tsx';

export const syllableTabs = (): Array<{ value: SyllableGroup; title: string; testID: string }> => [
  { value: 'early', title: t(`${TEXT_PREFIX}.early`), testID: 'syllables-early' },
  { value: 'medium', title: t(`${TEXT_PREFIX}.mid`), testID: 'syllables-medium' },
  { value: 'late', title: t(`${TEXT_PREFIX}.late`), testID: 'syllables-late' },
];

export function useSyllableRows(group: SyllableGroup) {
  const phonemes = useAppSelector((state) => state.speech.phonemes);
  const exercises = useAppSelector((state) => state.speech.exercises);
  return useMemo(() => syllableRows(group, phonemes, exercises), [group, phonemes, exercises]);
}

interface SyllableReportsProps extends Pick<ThemedCardProps, 'background'> {
  values: ReturnType<typeof syllableTabs>;
  selectedValue: SyllableGroup;
  onChange: (value: SyllableGroup) => void;
  style?: StyleProp<ViewStyle>;
}

/** Shows the first few sounds of a group. */
export function SyllableReports({
  values,
  selectedValue,
  onChange,
  style,
  background = 'background',
}: SyllableReportsProps) {
  const { height } = useWindowDimensions();
  const maxRows = IS_IPAD_OS ? (height < 790 ? 5 : 6) : 4;
  const rows = useSyllableRows(selectedValue).slice(0, maxRows);

  const openSyllables = (origin: 'syllable-row' | 'see-all-button') => {
    navigate('SyllablesPage', { tab: selectedValue });
    logEvent('speech:profile:syllables', { ref: `${origin}/${selectedValue}` });
  };
  return (
    <ThemedCard background={background} style={[styles.card, style]}>
      <View style={styles.tabs}>
        <SegmentedButton
          fullWidth
          values={values}
          selectedValue={selectedValue}
          onChange={onChange}
        />
      </View>
      {rows.map((row) => (
        <Fragment key={row.syllable}>
          <Divider size="thin" />
          <SyllableProgress {...row} onPress={() => openSyllables('syllable-row')} />
        </Fragment>
      ))}
      <RowButton
        title={t(`${TEXT_PREFIX}.seeAllSyllables`)}
        onPress={() => openSyllables('see-all-button')}
      />
    </ThemedCard>
  );
}

const styles = StyleSheet.create({
  card: { overflow: 'hidden' },
  tabs: { paddingHorizontal: 16, paddingBottom: 16 },
});
