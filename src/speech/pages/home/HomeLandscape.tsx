import { StyleSheet } from 'react-native';
import { CategoryCard } from '../../components/CategoryCard.tsx';
import { Collection } from '../../components/Collection.tsx';
import { openCategory, useSpeechContent } from './Catalog.tsx';
import type { Tab } from './SpeechHeader.tsx';

/** The catalogue on a screen that lies. */
export function HomeLandscape(_: { onTabChange: (tab: Tab) => void }) {
  const categories = useSpeechContent();
  return (
    <Collection
      data={categories}
      numColumns={2}
      style={styles.columns}
      columnWrapperStyle={styles.column}
      emptyStyle={styles.empty}
      renderItem={({ item }) => (
        <CategoryCard category={item} size={100} space="equal" onClick={() => openCategory(item)} />
      )}
    />
  );
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', paddingHorizontal: 48 },
  column: { flexDirection: 'column', width: 220, marginRight: 80 },
  empty: { flex: 1 },
});
