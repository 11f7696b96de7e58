import { type ReactElement, useCallback } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { FAMILY_MARGIN, IS_ANDROID, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { Divider } from '#packages/kavuni-ui/index.ts';
import type { WikiCardItem } from '../posts.ts';
import { COLUMNS } from './measures.ts';
import { WikiCard } from './WikiCard.tsx';

interface PostListProps {
  cards: WikiCardItem[];
  open: (slug: string) => void;
  header: ReactElement;
}

/** The header scrolls with the list. */
export function PostList({ cards, open, header }: PostListProps) {
  const { width, height } = useWindowDimensions();
  // In landscape, an iPhone's notch covers a part of the side.
  const hasSideNotch = IS_X && width > height;
  const renderItem = useCallback(
    ({ item }: { item: WikiCardItem }) => (
      <View style={[styles.cell, hasSideNotch && styles.besideNotch]}>
        <WikiCard item={item} onPress={open} style={styles.card} />
      </View>
    ),
    [open, hasSideNotch],
  );
  return (
    <FlatList
      data={cards}
      keyExtractor={({ slug }) => slug}
      numColumns={COLUMNS}
      renderItem={renderItem}
      ItemSeparatorComponent={Separator}
      removeClippedSubviews={IS_ANDROID}
      ListHeaderComponent={header}
      style={styles.list}
    />
  );
}

const Separator = () => <Divider size="thin" style={styles.divider} />;

const styles = StyleSheet.create({
  list: { flex: 1 },
  cell: { width: `${100 / COLUMNS}%` },
  besideNotch: { paddingHorizontal: 40 },
  card: { marginHorizontal: IS_IPAD ? 16 : FAMILY_MARGIN, marginBottom: 24 },
  divider: { marginHorizontal: IS_IPAD ? 32 : 16, marginBottom: 16 },
});
