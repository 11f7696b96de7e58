import { useCallback, useEffect, useRef } from 'react';
import { FlatList, ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { IS_ANDROID, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { useFetchWhileMissing } from '#common/useWhileMissing.ts';
import { SearchButton } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { wikiFetch, wikiFetchQuick } from '../actions.ts';
import { categoriesIn } from '../categories.ts';
import { BlogBar } from '../components/BlogBar.tsx';
import { COLUMNS, PAGE_TOP } from '../components/measures.ts';
import { CategoryLoading, WikiListLoading } from '../components/placeholders.tsx';
import { ReadAgain } from '../components/ReadAgain.tsx';
import { WikiCard } from '../components/WikiCard.tsx';
import type { WikiCardItem } from '../posts.ts';
import { useCards } from '../useCards.ts';
import { useOpenPost } from '../useOpenPost.ts';

const TOP_CARDS = 4;
const MIN_LOADED_POSTS = 3;
const TEXT_PREFIX = 'kavuni.family.wiki.list_tsx';

interface ChipsProps {
  chosen: string;
  choose: (slug: string) => void;
}

function Chips({ chosen, choose }: ChipsProps) {
  const language = useAppSelector((state) => state.common.language);
  const chips = [{ slug: '', title: t(`${TEXT_PREFIX}.all`) }, ...categoriesIn(language)];
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.chips}
      style={styles.chipRow}
    >
      {chips.map(({ slug, title }) => (
        <Button
          key={slug}
          size="small"
          title={title}
          apperance={slug === chosen ? 'default' : 'subtle'}
          accessibilityState={{ selected: slug === chosen }}
          onPress={() => choose(slug)}
        />
      ))}
    </ScrollView>
  );
}

const TopCards = ({ cards, open }: { cards: WikiCardItem[]; open: (slug: string) => void }) => (
  <View style={styles.top}>
    {cards.map((item, index) => (
      <View key={item.slug} style={styles.cell}>
        {index >= COLUMNS && <Divider size="thin" style={styles.divider} />}
        <WikiCard item={item} onPress={open} style={styles.card} />
      </View>
    ))}
  </View>
);

/** The blog's first page. */
export function WikiListScreen({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.common.language);
  const isFetching = useAppSelector((state) => state.wiki.isFetching);
  const hasFailed = useAppSelector((state) => state.wiki.hasFailed);
  const { main, read, category, isLoading, choose } = useCards();
  const open = useOpenPost(navigation);
  const renderItem = useCallback(
    ({ item }: { item: WikiCardItem }) => (
      <View style={styles.cell}>
        <WikiCard item={item} onPress={open} style={styles.card} />
      </View>
    ),
    [open],
  );

  useEffect(() => {
    StatusBar.setBarStyle('dark-content');
    const { common, wiki } = store.getState();
    const posts = wiki.contents.filter((post) => post.language === common.language);
    if (posts.length < MIN_LOADED_POSTS || !categoriesIn(common.language).length)
      dispatch(wikiFetchQuick());
  }, [dispatch]);
  useFetchWhileMissing(hasFailed && main.length === 0, () => dispatch(wikiFetch(true)));
  const fetchedLanguage = useRef(language);
  useEffect(() => {
    if (fetchedLanguage.current === language) return;
    fetchedLanguage.current = language;
    dispatch(wikiFetch());
  }, [dispatch, language]);

  // A ref, because a state change could be rendered only after `isFetching` has changed. Until then, the
  // placeholder would replace the list.
  const isPullRefresh = useRef(false);
  const refresh = async () => {
    isPullRefresh.current = true;
    await dispatch(wikiFetch());
    isPullRefresh.current = false;
  };

  if (isFetching && !isPullRefresh.current) return <WikiListLoading />;

  const content = isLoading ? (
    <CategoryLoading />
  ) : main.length === 0 ? (
    <KavuniText variant="headline" style={styles.empty}>
      {t(
        hasFailed
          ? 'no-connection'
          : `${TEXT_PREFIX}.thereIsNoContentHereYetNPleaseCheckAgainLater`,
      )}
    </KavuniText>
  ) : (
    <>
      <TopCards cards={main.slice(0, TOP_CARDS)} open={open} />
      {read.length >= TOP_CARDS ? (
        <ReadAgain
          cards={read.slice(0, TOP_CARDS)}
          open={open}
          openAll={() => navigation.navigate('ReadAgainPage')}
        />
      ) : (
        main.length > TOP_CARDS && <Separator />
      )}
    </>
  );
  return (
    <FlatList
      data={isLoading ? [] : main.slice(TOP_CARDS)}
      keyExtractor={({ slug }) => slug}
      numColumns={COLUMNS}
      renderItem={renderItem}
      ItemSeparatorComponent={Separator}
      removeClippedSubviews={IS_ANDROID}
      refreshing={isFetching}
      onRefresh={refresh}
      ListHeaderComponent={
        <>
          <BlogBar />
          <SearchButton
            for="wiki"
            openSearch={() => navigation.push('WikiSearch', { type: 'wiki' })}
          />
          <Chips chosen={category} choose={choose} />
          {content}
        </>
      }
      style={styles.page}
    />
  );
}

const Separator = () => <Divider size="thin" style={styles.divider} />;

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: PAGE_TOP, backgroundColor: 'white' },
  chipRow: { flexGrow: 0 },
  chips: { gap: 8, padding: 16 },
  top: { flexDirection: 'row', flexWrap: 'wrap', paddingTop: IS_IPAD ? 0 : 16 },
  cell: { width: `${100 / COLUMNS}%` },
  card: { marginHorizontal: 16, marginBottom: 24 },
  divider: { marginHorizontal: 16, marginBottom: 24 },
  empty: { margin: 48, textAlign: 'center' },
});
