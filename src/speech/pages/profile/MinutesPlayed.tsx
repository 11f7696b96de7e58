import type { StyleProp, TextStyle } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';

interface MinutesPlayedProps {
  completed: number;
  /** The daily goal in minutes. */
  total: number;
  style?: StyleProp<TextStyle>;
}

export const MinutesPlayed = ({ completed, total, style }: MinutesPlayedProps) => (
  <KavuniText
    variant="title2"
    style={[{ color: completed >= total ? colors.green.dark3 : colors.orange.primary2 }, style]}
  >
    {t('kavuni.speech.pages.profile.report_tsx.minsPlayed', { completed, total })}
  </KavuniText>
);
