import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { useIsPastFirstFrame } from '#common/useIsPastFirstFrame.ts';
import { TabHeader } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { CatalogParser } from '../cards/CatalogParser.tsx';
import { CatalogSkeleton } from './CatalogSkeleton.tsx';

function Catalog({ navigation }: ScreenProps) {
  const language = useAppSelector((state) => state.common.language);
  const games = useAppSelector((state) => state.games.list);
  const catalog = useAppSelector((state) => state.games.catalog);
  return (
    <ScrollView removeClippedSubviews={IS_ANDROID} contentContainerStyle={styles.content}>
      <TabHeader title={t('tabBar.games')} />
      <CatalogParser catalog={catalog} language={language} games={games} navigation={navigation} />
    </ScrollView>
  );
}

/** Shows a skeleton in the first frame, since the catalogue takes a while to render. */
export function LoadingWrapper(props: ScreenProps) {
  const isPastFirstFrame = useIsPastFirstFrame();
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      {isPastFirstFrame ? <Catalog {...props} /> : <CatalogSkeleton />}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { paddingBottom: 24 },
});
