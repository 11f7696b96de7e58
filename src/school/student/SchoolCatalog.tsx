import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { useIsPastFirstFrame } from '#common/useIsPastFirstFrame.ts';
import { SearchButton } from '#common/widgets/index.ts';
import { GameScrollerRaw } from '#games/catalog/components/GameScrollerRaw.tsx';
import { t } from '#i18n/lookup.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { CatalogSkeleton } from './CatalogSkeleton.tsx';
import { GameSearchCard } from './GameSearchCard.tsx';
import { gamesByCategory } from './gamesByCategory.ts';

function Catalog({ navigation }: ScreenProps) {
  const games = useAppSelector((state) => state.games.list);
  const categories = useAppSelector((state) => state.games.categories);
  const language = useAppSelector((state) => state.common.language);
  const groups = useMemo(
    () => gamesByCategory(games, categories, language),
    [games, categories, language],
  );
  const openSearch = () => navigation.navigate('Search', { type: 'game' });
  return (
    <ScrollView
      removeClippedSubviews={IS_ANDROID}
      style={styles.page}
      contentContainerStyle={styles.content}
    >
      <SearchButton for="game" openSearch={openSearch} />
      {groups.map(({ name, title, games: categoryGames }, index) => (
        <View key={name}>
          {index > 0 && <View style={styles.divider} />}
          <GameScrollerRaw
            title={title}
            subtitle={t('games.gameCountSmall', { count: categoryGames.length })}
            games={categoryGames}
            navigation={navigation}
          />
        </View>
      ))}
      <GameSearchCard openSearch={openSearch} />
    </ScrollView>
  );
}

/** The selected student's games. Shows a skeleton while the first frame is drawn. */
export const SchoolCatalog = (props: ScreenProps) =>
  useIsPastFirstFrame() ? <Catalog {...props} /> : <CatalogSkeleton />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { paddingTop: 16 },
  divider: { height: 1, marginTop: 20, marginHorizontal: 28, backgroundColor: '#e4e4e4' },
});
