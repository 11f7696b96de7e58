import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FirstImage } from '#common/FirstImage.tsx';
import { t } from '#i18n/lookup.ts';
import { CatalogItemType } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { GameScrollerRaw } from '../components/GameScrollerRaw.tsx';
import { type CardProps, textIn } from './card.ts';

/** All games of some categories, with an introduction. */
export function CategoryGroupCard({ group, language, allGames, navigation }: CardProps) {
  const sections = useMemo(
    () =>
      group.items
        .filter(({ type }) => type === CatalogItemType.CATEGORY)
        .map(({ id }) => ({ id, games: allGames.filter((game) => game.categoryName === id) }))
        .filter(({ games }) => games.length > 0),
    [group, allGames],
  );
  const total = sections.reduce((sum, { games }) => sum + games.length, 0);
  if (!total) return null;
  const thumbnail = textIn(language, group.thumbnail);
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <KavuniText variant="overline" color="primary">
          {t('games.gameCount', { count: total })}
        </KavuniText>
        <KavuniText variant="title2" accessibilityRole="header">
          {textIn(language, group.title)}
        </KavuniText>
        <KavuniText variant="body" color="textSecondary">
          {textIn(language, group.subtitle)}
        </KavuniText>
      </View>
      <View style={styles.picture}>
        {thumbnail ? (
          <FirstImage
            urls={[thumbnail]}
            cache="force-cache"
            resizeMode="contain"
            style={styles.full}
          />
        ) : null}
      </View>
      <KavuniText variant="body" style={styles.texts}>
        {textIn(language, group.extraText[0])}
      </KavuniText>
      {sections.map(({ id, games }) => (
        <GameScrollerRaw
          key={id}
          title={games[0].categoryTitle}
          subtitle={t('games.gameCountSmall', { count: games.length })}
          games={games}
          navigation={navigation}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 24, backgroundColor: 'white' },
  texts: { marginHorizontal: 16 },
  picture: { height: 192, marginVertical: 16 },
  full: { flex: 1 },
});
