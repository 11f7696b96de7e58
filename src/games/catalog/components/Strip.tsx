import type { ReactElement } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

interface StripProps<T>
  extends Pick<
    FlatListProps<T>,
    'contentContainerStyle' | 'decelerationRate' | 'snapToAlignment' | 'snapToInterval'
  > {
  items: readonly T[];
  keyOf: (item: T) => string;
  /** Of every item: what is out of sight has its place without being drawn. */
  itemWidth: number;
  /** Before the first item. */
  inset?: number;
  draw: (item: T) => ReactElement;
}

/** Items of one width side by side. A catalogue has dozens of strips: each draws what can be seen. */
export function Strip<T>({ items, keyOf, itemWidth, inset = 0, draw, ...more }: StripProps<T>) {
  return (
    <FlatList
      {...more}
      horizontal
      showsHorizontalScrollIndicator={false}
      data={items}
      keyExtractor={keyOf}
      renderItem={({ item }) => draw(item)}
      getItemLayout={(_, index) => ({
        length: itemWidth,
        offset: inset + itemWidth * index,
        index,
      })}
      initialNumToRender={2}
      maxToRenderPerBatch={2}
      windowSize={3}
    />
  );
}
