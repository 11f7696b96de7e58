import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { GameRecord } from '../../record.ts';
import { GameIconCard } from './GameIconCard.tsx';

interface GameDetailHeaderProps {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
  buttons: ReactNode;
}

export const GameDetailHeader = ({ game, navigation, buttons }: GameDetailHeaderProps) => (
  <>
    <View style={styles.column}>
      <GameIconCard game={game} navigation={navigation} disabled style={styles.icon} />
      <KavuniText variant="overline" color="primary">
        {game.categoryTitle}
      </KavuniText>
      <KavuniText variant="title3" accessibilityRole="header" style={styles.centred}>
        {game.visibleName}
      </KavuniText>
      <KavuniText variant="caption" color="textSecondary" style={styles.centred}>
        {game.summary}
      </KavuniText>
      <View style={styles.buttons}>{buttons}</View>
    </View>
    <Divider size="thin" position="center" />
  </>
);

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 4, paddingHorizontal: 24, paddingBottom: 24 },
  icon: { width: 128, height: 128, marginTop: 8, marginBottom: 16 },
  centred: { maxWidth: 420, textAlign: 'center' },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 12,
    marginTop: 16,
    // German button titles need the full width of a small phone
    marginHorizontal: -16,
  },
});
