import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, Icon, KavuniText, Navigation } from '#packages/kavuni-ui/index.ts';
import { PAGE_TOP } from '../components/measures.ts';
import { PostList } from '../components/PostList.tsx';
import { filterData } from '../posts.ts';
import { useOpenPost } from '../useOpenPost.ts';

export function WikiReadAgain({ navigation }: ScreenProps) {
  const language = useAppSelector((state) => state.common.language);
  const contents = useAppSelector((state) => state.wiki.contents);
  const readPosts = useAppSelector((state) => state.wiki.readPosts);
  const posts = contents.filter((post) => post.language === language);
  const read = posts.filter(({ slug }) => readPosts.includes(slug));
  // Without the "read" label, since all posts here have been read.
  const [cards] = useState(() =>
    filterData(read, language).map((card) => ({ ...card, tag: undefined })),
  );
  const open = useOpenPost(navigation, 'navigate');
  return (
    <View style={styles.page}>
      <Navigation.Bar
        left={
          <Navigation.BackItem Icon={<Icon name="chevron-left" size={21} />} apperance="subtle" />
        }
      />
      <Divider size="thin" style={styles.divider} />
      <PostList
        cards={cards}
        open={open}
        header={
          <View style={styles.head}>
            <KavuniText variant="title3" accessibilityRole="header">
              {t('wiki.readAgain')}
            </KavuniText>
            <KavuniText variant="body" color="textSecondary">
              {t('wiki.youRead', { read: read.length, all: posts.length })}
            </KavuniText>
          </View>
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PAGE_TOP, backgroundColor: 'white' },
  divider: { marginHorizontal: IS_IPAD ? 32 : 16 },
  head: { marginLeft: FAMILY_MARGIN, marginVertical: 16 },
});
