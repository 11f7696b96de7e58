import { StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { colors, KavuniText } from '#packages/kavuni-ui/index.ts';

export const Dot = () => <View style={styles.dot} />;

export const PostFacts = ({ minutes, date }: { minutes: string | number; date: string }) => (
  <View style={styles.row}>
    <KavuniText variant="caption">{t('wikiCard.minRead', { min: minutes })}</KavuniText>
    {date !== '' && (
      <>
        <Dot />
        <KavuniText variant="caption" color="textSecondary">
          {date}
        </KavuniText>
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  dot: {
    width: 3,
    height: 3,
    marginHorizontal: 8,
    borderRadius: 1.5,
    backgroundColor: colors.grayscale.b2mid,
  },
});
