import { useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText, Pressable, useTheme } from '#packages/kavuni-ui/index.ts';
import type { GameRecord } from '../../record.ts';
import { sceneCategoriesOf, sceneTitle } from '../../scenes.ts';
import { MARGIN } from './column.ts';

interface SceneCategoriesProps {
  game: GameRecord;
  title?: string;
  /** "{{items}}" is replaced with the number of categories. */
  subtitle?: string;
  /** Opens a pressed category. Without `navigation`, a press does nothing. */
  navigation?: Pick<Navigation, 'navigate'>;
  /** Space between the texts and the edge of the page. */
  edge?: number;
}

export function SceneCategories({
  game,
  title,
  subtitle,
  navigation,
  edge = MARGIN,
}: SceneCategoriesProps) {
  const { divider } = useTheme();
  const text = { marginHorizontal: edge };
  const categories = useMemo(() => sceneCategoriesOf(game), [game]);
  return (
    <View style={styles.strip}>
      <KavuniText variant="title2" accessibilityRole="header" style={text}>
        {title || t('kavuni.family.games.detail.sceneCategories_tsx.categories')}
      </KavuniText>
      {subtitle ? (
        <KavuniText variant="caption" color="textSecondary" style={text}>
          {subtitle.replaceAll('{{items}}', String(categories.length))}
        </KavuniText>
      ) : null}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.pictures, { paddingHorizontal: edge }]}
      >
        {categories.map((category) => (
          <Pressable
            key={category.id}
            accessibilityRole="button"
            accessibilityLabel={sceneTitle(game, category)}
            onPress={() =>
              navigation?.navigate('SceneCategory', { id: game.gameId, sid: category.id })
            }
            style={[styles.square, { borderColor: divider }]}
          >
            <FirstImage
              urls={[game.urlRoot + category.image]}
              cache="force-cache"
              resizeMode="contain"
              style={styles.picture}
            />
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { paddingVertical: 24, backgroundColor: 'white' },
  pictures: { gap: 16, paddingTop: 16 },
  square: { width: 150, height: 150, padding: 12, borderWidth: 1, borderRadius: 24 },
  picture: { flex: 1 },
});
