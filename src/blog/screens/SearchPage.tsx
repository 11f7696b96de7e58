import { useEffect } from 'react';
import {
  ActivityIndicator,
  FlatList,
  Keyboard,
  StyleSheet,
  TextInput,
  useWindowDimensions,
  View,
} from 'react-native';
import { FAMILY_MARGIN, IS_ANDROID, IS_IOS, IS_SMALL, IS_X } from '#app/constants/layout.ts';
import { hasBlogTab } from '#app/navigation/blogTab.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { openGameAndNavigate } from '#games/actions.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { SearchGameCard } from '../components/SearchGameCard.tsx';
import { WikiCompactCard } from '../components/WikiCompactCard.tsx';
import { useOpenPost } from '../useOpenPost.ts';
import { type SearchResult, type SearchType, useSearch } from '../useSearch.ts';

const IS_SCHOOL = deviceinfo.edition === 'school';
const FAILED_TEXT =
  'kavuni.shared.settings.account.changePassword_tsx.somethingWentWrongPleaseTryAgain' as const;

/** Searches the blog or, with the type "game" or if the app has no blog, the child's games. */
export function SearchPage({ navigation, params }: ScreenProps<{ type?: SearchType }>) {
  const type = IS_SCHOOL || !hasBlogTab() || params.type === 'game' ? 'game' : 'wiki';
  const { results, outcome, isSearching, searchIfNeeded } = useSearch(type);
  const dispatch = useAppDispatch();
  const openPost = useOpenPost(navigation, 'navigate');
  const { width, height } = useWindowDimensions();
  const hasSideNotch = IS_X && width > height;
  useEffect(() => Keyboard.dismiss, []);

  const openGame = (name: string) => {
    const game = store.getState().games.list.find(({ uniqueName }) => uniqueName === name);
    if (game) dispatch(openGameAndNavigate(game, navigation));
  };
  const open = (slug: string) => {
    Keyboard.dismiss();
    if (type === 'wiki') openPost(slug);
    else openGame(slug);
  };

  const renderItem = ({ item }: { item: SearchResult }) => (
    <View style={[styles.entry, hasSideNotch && styles.besideNotch]}>
      {type === 'wiki' ? (
        <WikiCompactCard
          lean
          title={item.title}
          image={item.image}
          onPress={() => open(item.slug)}
        />
      ) : (
        <SearchGameCard uniqueName={item.slug} openGame={() => open(item.slug)} />
      )}
    </View>
  );
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('cancel')}
          hitSlop={8}
          onPress={navigation.goBack}
        >
          <Icon name="xmark" size={20} color="black" />
        </Pressable>
        <Icon name="search" size={20} color="#9E9E9E" />
      </View>
      <View style={styles.field}>
        <TextInput
          autoFocus
          accessibilityLabel={t('wiki.type')}
          placeholder={t('wiki.type')}
          placeholderTextColor="#E3E3E3"
          underlineColorAndroid="transparent"
          autoCorrect={false}
          returnKeyType="search"
          onChangeText={searchIfNeeded}
          style={styles.input}
        />
        {isSearching && <ActivityIndicator size="small" color="black" />}
      </View>
      <View style={styles.thick} />
      {outcome !== 'found' && (
        <AppText semiBold style={styles.none}>
          {t(outcome === 'nothing' ? 'wiki.noMatchFound' : FAILED_TEXT)}
        </AppText>
      )}
      <FlatList
        data={results}
        keyExtractor={({ slug }) => slug}
        renderItem={renderItem}
        getItemLayout={(_data, index) => ({ index, length: 145, offset: 145 * index })}
        ItemSeparatorComponent={Separator}
        removeClippedSubviews={IS_ANDROID}
        keyboardShouldPersistTaps="handled"
        onScrollBeginDrag={() => outcome !== 'nothing' && Keyboard.dismiss()}
        ListHeaderComponent={
          results.length > 0 ? (
            <>
              <AppText bold style={styles.count}>
                {t('wiki.matchFound', { count: results.length })}
              </AppText>
              <View style={styles.thick} />
            </>
          ) : null
        }
        ListFooterComponent={<View style={styles.end} />}
      />
    </View>
  );
}

const Separator = () => <View style={styles.between} />;

const TOP_MARGIN = IS_SCHOOL ? 8 : IS_IOS ? 36 : 16;

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_X ? 16 : 0, backgroundColor: 'white' },
  top: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginTop: TOP_MARGIN,
    marginHorizontal: FAMILY_MARGIN,
  },
  field: { flexDirection: 'row', alignItems: 'center', marginTop: 12, marginRight: FAMILY_MARGIN },
  input: {
    flex: 1,
    minWidth: 0,
    paddingLeft: FAMILY_MARGIN,
    paddingVertical: 8,
    fontFamily: 'Nunito-ExtraBold',
    // The placeholder must fit on a small phone.
    fontSize: IS_SMALL ? 27 : 36,
    letterSpacing: 0.3,
    color: '#404040',
    outlineWidth: 0,
  },
  thick: { height: 2, backgroundColor: '#F4F4F4' },
  none: {
    marginTop: 48,
    marginHorizontal: FAMILY_MARGIN,
    fontSize: 17,
    color: '#9E9E9E',
    textAlign: 'center',
  },
  count: { margin: FAMILY_MARGIN, fontSize: 28, color: '#9E9E9E' },
  entry: { marginHorizontal: FAMILY_MARGIN },
  besideNotch: { paddingHorizontal: 40 },
  between: {
    height: 1,
    marginTop: 24,
    marginHorizontal: FAMILY_MARGIN,
    backgroundColor: '#E3E3E3',
  },
  end: { height: 24 },
});
