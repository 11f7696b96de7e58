import { StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { Button, colors, Icon, KavuniText } from '#packages/kavuni-ui/index.ts';

/** Last card of the catalogue. */
export const GameSearchCard = ({ openSearch }: { openSearch: () => void }) => (
  <View style={styles.card}>
    <KavuniText variant="title2" style={styles.text}>
      {t('gameSearchCard.title')}
    </KavuniText>
    <KavuniText variant="body" color="textSecondary" style={styles.text}>
      {t('gameSearchCard.subtitle')}
    </KavuniText>
    <Button
      title={t('gameSearchCard.button')}
      LeftIcon={<Icon name="search" color="white" />}
      style={styles.button}
      onPress={openSearch}
    />
  </View>
);

const styles = StyleSheet.create({
  // The bottom padding keeps the card clear of the play button, which sticks out of the tab bar.
  card: { alignItems: 'center', gap: 8, paddingTop: 48, paddingBottom: 72, paddingHorizontal: 24 },
  text: { textAlign: 'center' },
  button: { marginTop: 16, backgroundColor: colors.grayscale.c3dark },
});
