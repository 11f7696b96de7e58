import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText, Pressable, useTheme } from '#packages/kavuni-ui/index.ts';
import { ProgressBar } from '../../components/ProgressBar.tsx';
import type { SyllableRow } from './syllables.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.profile.report_tsx';
/** The bar is filled at least this much as soon as one exercise is completed. */
const MIN_SHARE = 0.2;

export function SyllableBox({ syllable }: { syllable: string }) {
  const { buttonSubtle } = useTheme();
  return (
    <View style={[styles.box, { backgroundColor: buttonSubtle }]}>
      <KavuniText variant="title1" color="textSecondary">
        {`/${syllable}/`}
      </KavuniText>
    </View>
  );
}

interface SyllableProgressProps extends Pick<SyllableRow, 'syllable' | 'completed' | 'total'> {
  subtitle?: string;
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  /** Whether it is shown on `SyllablesPage` on an iPad. */
  isPageAndIpad?: boolean;
}

export function SyllableProgress({
  syllable,
  completed,
  total,
  subtitle = t(`${TEXT_PREFIX}.exercisesCompleted`),
  style,
  onPress,
  isPageAndIpad = false,
}: SyllableProgressProps) {
  const share = total > 0 ? completed / total : 0;
  const width = isPageAndIpad ? 80 : IS_IPAD_OS ? '13%' : '20%';
  return (
    <Pressable
      testID={`syllable-${syllable}`}
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, style, pressed && styles.pressed]}
    >
      <SyllableBox syllable={syllable} />
      <View style={styles.texts}>
        <KavuniText variant="headline" color="textSecondary">
          {t(`${TEXT_PREFIX}.completed`, { completed, total })}
        </KavuniText>
        <KavuniText variant="caption" color="textSecondary">
          {subtitle}
        </KavuniText>
      </View>
      {completed === total ? (
        <Image source={pictures.allDone} style={styles.done} />
      ) : (
        <View style={{ width }}>
          <ProgressBar
            progress={share > 0 ? Math.max(share, MIN_SHARE) : 0}
            maxProgress={1}
            styleProgress={styles.fill}
          />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', padding: 16 },
  pressed: { opacity: 0.6 },
  box: {
    minWidth: 70,
    height: 48,
    paddingHorizontal: 8,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
  texts: { flex: 1, marginHorizontal: 16 },
  done: { width: 32, height: 32 },
  fill: { backgroundColor: colors.yellow.dark1 },
});
