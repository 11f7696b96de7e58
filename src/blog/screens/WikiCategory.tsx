import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { DIVIDER_COLOR, FAMILY_MARGIN, KAVUNI_COLOR } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { BackHeader } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { categoryTitle } from '../categories.ts';
import { PostList } from '../components/PostList.tsx';
import { filterData } from '../posts.ts';
import { useOpenPost } from '../useOpenPost.ts';

/** Opened by links. */
export function WikiCategory({ navigation, params }: ScreenProps<{ category: string }>) {
  const language = useAppSelector((state) => state.common.language);
  // While this page is open, a link to another category changes its `params`.
  const cards = useMemo(
    () =>
      filterData(
        store.getState().wiki.contents.filter(({ category }) => category === params.category),
        language,
      ).map((card) => ({ ...card, tag: undefined })),
    [params.category, language],
  );
  const open = useOpenPost(navigation);
  const title = categoryTitle(params.category, language);
  return (
    <View style={styles.page}>
      <BackHeader title={t('tabBar.blog')} goBack={navigation.goBack} />
      <View style={styles.line} />
      <PostList
        cards={cards}
        open={open}
        header={
          <View style={styles.head}>
            {title !== '' && (
              <AppText extraBold accessibilityRole="header" style={styles.title}>
                {title}
              </AppText>
            )}
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  line: { height: 1, backgroundColor: DIVIDER_COLOR },
  head: { marginHorizontal: FAMILY_MARGIN, marginVertical: 16 },
  title: { fontSize: 36, letterSpacing: 0.3, color: KAVUNI_COLOR },
});
