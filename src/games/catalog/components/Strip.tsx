import type { ReactElement } from 'react';
import { FlatList, type FlatListProps } from 'react-native';

interface StripProps<T>
  extends Pick<
    FlatListProps<T>,
    'contentContainerStyle' | 'decelerationRate' | 'snapToAlignment' | 'snapToInterval'
  > {
  items: readonly T[];
  getKey: (item: T) => string;
  /** Width of every item. Lets the list skip items that are not visible. */
  itemWidth: number;
  /** Space before the first item. */
  inset?: number;
  renderItem: (item: T) => ReactElement;
}

/** A horizontal list. Renders only items near the visible ones: a page may have dozens of lists. */
export function Strip<T>({
  items,
  getKey,
  itemWidth,
  inset = 0,
  renderItem,
  ...listProps
}: StripProps<T>) {
  return (
    <FlatList
      {...listProps}
      horizontal
      showsHorizontalScrollIndicator={false}
      data={items}
      keyExtractor={getKey}
      renderItem={({ item }) => renderItem(item)}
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
