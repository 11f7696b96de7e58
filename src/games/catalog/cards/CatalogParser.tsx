import { type ComponentType, Fragment, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { SearchButton } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { type Catalog, ViewStyle } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Divider } from '#packages/kavuni-ui/index.ts';
import type { GameRecord } from '../../record.ts';
import { CategoryGroupCard } from './CategoryGroupCard.tsx';
import type { CardProps } from './card.ts';
import { HorizontalScrollCard } from './HorizontalScrollCard.tsx';
import { HugeScrollCard } from './HugeScrollCard.tsx';
import { SceneGameGroup } from './SceneGameGroup.tsx';
import { SingleGameCard } from './SingleGameCard.tsx';
import { VerticalListCard } from './VerticalListCard.tsx';

/** Groups of other styles are not shown. */
const CARDS: Partial<Record<ViewStyle, ComponentType<CardProps>>> = {
  [ViewStyle.SINGLE]: memo(SingleGameCard),
  [ViewStyle.HORIZONTAL_SCROLL]: memo(HorizontalScrollCard),
  [ViewStyle.HUGE_HORIZONTAL_SCROLL]: memo(HugeScrollCard),
  [ViewStyle.CATEGORY_GROUP]: memo(CategoryGroupCard),
  [ViewStyle.VERTICAL_LIST]: memo(VerticalListCard),
  [ViewStyle.SCENE_GAME]: memo(SceneGameGroup),
};

interface CatalogParserProps {
  /** `undefined` until loaded. */
  catalog: Catalog | undefined;
  language: string;
  games: readonly GameRecord[];
  navigation: Pick<Navigation, 'navigate'>;
}

export function CatalogParser({ catalog, language, games, navigation }: CatalogParserProps) {
  if (!catalog)
    return (
      <AppText style={styles.missing}>
        {t('kavuni.family.catalog.parser.index_tsx.unableToFetchData')}
      </AppText>
    );
  const search = (
    <SearchButton for="game" openSearch={() => navigation.navigate('Search', { type: 'game' })} />
  );
  return (
    <>
      {search}
      {[...catalog.groups.entries()].map(([index, group]) => {
        const Card = CARDS[group.style];
        if (!Card) return null;
        return (
          <Fragment key={index}>
            {group.annotations.hasSearchBar === 'true' && (
              <View style={styles.search}>
                <Divider size="thin" position="center" />
                {search}
              </View>
            )}
            <Card group={group} language={language} allGames={games} navigation={navigation} />
          </Fragment>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  missing: { margin: 24, fontSize: 17, textAlign: 'center' },
  search: { gap: 24 },
});
