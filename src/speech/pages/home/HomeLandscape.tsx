import { StyleSheet, View } from 'react-native';
import { navigate } from '#app/navigation/service.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { CategoryCard } from '../../components/CategoryCard.tsx';
import { Collection } from '../../components/Collection.tsx';
import { LearningPathSummaryCard } from '../path/LearningPathSummaryCard.tsx';
import { openCategory, useSpeechContent } from './Catalog.tsx';
import { DailyProgressCard } from './DailyProgressCard.tsx';
import type { Tab } from './SpeechHeader.tsx';

function openProfile(): void {
  logEvent('catalog:progress:click');
  navigate('ChildProfile');
}

/** The catalogue in landscape. */
export function HomeLandscape({ onTabChange }: { onTabChange: (tab: Tab) => void }) {
  const categories = useSpeechContent();
  const openLearningPath = () => {
    logEvent('catalog:lpsummary:click');
    onTabChange('learningPath');
  };
  return (
    <View style={styles.row}>
      <View style={styles.summary}>
        <DailyProgressCard onPress={openProfile} testID="dailyProgressCard" />
        <LearningPathSummaryCard onPress={openLearningPath} testID="learningPathCard" />
      </View>
      {categories.length > 0 && (
        <Collection
          data={categories}
          numColumns={2}
          style={styles.columns}
          columnWrapperStyle={styles.column}
          emptyStyle={styles.empty}
          renderItem={({ item }) => (
            <CategoryCard
              category={item}
              size={100}
              space="equal"
              onClick={() => openCategory(item)}
            />
          )}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingBottom: 24 },
  summary: { marginHorizontal: 48, justifyContent: 'center', gap: 24 },
  columns: { flexDirection: 'row', paddingLeft: 32 },
  column: { flexDirection: 'column', width: 220, marginRight: 80 },
  empty: { flex: 1 },
});
