import { Fragment, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

interface Cell<Item> {
  item: Item;
  index: number;
  columnIndex?: number;
}

interface CollectionProps<Item> {
  data: readonly Item[];
  renderItem: (cell: Cell<Item>) => ReactNode;
  numColumns?: number;
  style?: StyleProp<ViewStyle>;
  /** Style of each row. With the `flexDirection` "column" it stacks the row's cells. */
  columnWrapperStyle?: StyleProp<ViewStyle>;
  /** Style of the empty cells that complete the last row. */
  emptyStyle?: StyleProp<ViewStyle>;
}

/** A grid for few items: it neither scrolls nor recycles its views. */
export function Collection<Item>({
  data,
  renderItem,
  numColumns = 1,
  style,
  columnWrapperStyle,
  emptyStyle,
}: CollectionProps<Item>) {
  if (numColumns <= 1)
    return (
      <View style={style}>
        {data.map((item, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: items may have no id
          <Fragment key={index}>{renderItem({ item, index })}</Fragment>
        ))}
      </View>
    );
  const rows = Array.from({ length: Math.ceil(data.length / numColumns) }, (_, row) => row);
  const columns = Array.from({ length: numColumns }, (_, column) => column);
  return (
    <View style={style}>
      {rows.map((row) => (
        <View key={row} style={[{ flexDirection: 'row' }, columnWrapperStyle]}>
          {columns.map((columnIndex) => {
            const index = row * numColumns + columnIndex;
            const item = data[index];
            return item === undefined || item === null ? (
              <View key={columnIndex} style={emptyStyle} />
            ) : (
              <Fragment key={columnIndex}>{renderItem({ item, index, columnIndex })}</Fragment>
            );
          })}
        </View>
      ))}
    </View>
  );
}
