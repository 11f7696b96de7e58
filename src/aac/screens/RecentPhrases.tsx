import { useMemo, useState } from 'react';
import { SectionList, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { IS_IPAD, IS_X, SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { ContextMenu } from '#common/contextMenu/ContextMenu.tsx';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { t } from '#i18n/lookup.ts';
import type {
  UserFavoritePhrase,
  UserFavoritePhraseItem,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { MAX_RENDERED_WORDS, WordStrip } from '../components/Strip.tsx';
import { SymbolImage } from '../components/SymbolImage.tsx';
import { useIsLandscape } from '../measures.ts';
import { longPressMs } from '../options.ts';
import { groupPhrases, type PhraseGroup } from '../phraseGroups.ts';
import { cardOfItem, convertFromPhrase, wordInSentence } from '../phrases.ts';
import { addFavoritePhrase, removeFavoritePhrase } from '../user/changes.ts';

const ITEM_SIZE = 80;
/** On phones in landscape, images with a label are smaller. */
const LANDSCAPE_SYMBOL_SIZE = 56;

const titleKeys = {
  today: 'todayCount',
  yesterday: 'yesterdayCount',
  thisWeek: 'thisWeekCount',
  earlier: 'earlierCount',
} as const satisfies Record<PhraseGroup, string>;

const spokenText = ({ items }: UserFavoritePhrase) =>
  items.flatMap(({ extra }) => extra.tts || []).join(' ');

function toggleFavorite(phrase: UserFavoritePhrase, isFavorite: boolean): void {
  const eventData = { phrase: spokenText(phrase) };
  if (isFavorite) {
    logEvent('aac:favorite-phrases:remove', eventData);
    removeFavoritePhrase(phrase.id);
  } else {
    logEvent('aac:favorite-phrases:add', eventData);
    addFavoritePhrase(phrase);
  }
}

function PhraseItem({ item, index }: { item: UserFavoritePhraseItem; index: number }) {
  const storedCard = useAppSelector(({ aac }) =>
    item.cardId ? aac.cards[item.cardId] : undefined,
  );
  const displayType = useAppSelector((state) => state.aac.displayType);
  const card = storedCard && cardOfItem(storedCard, item);
  const symbol = card ? card.image?.svg : item.extra.image;
  const text = card ? card.text : item.text || item.extra.tts || '';
  const hasSmallSymbol = useIsLandscape() && !IS_IPAD && displayType !== 'Image';
  const symbolSize = hasSmallSymbol ? LANDSCAPE_SYMBOL_SIZE : ITEM_SIZE;
  return (
    <View style={styles.item}>
      {displayType !== 'Label' && symbol ? (
        <SymbolImage uri={symbol} width={symbolSize} height={symbolSize} />
      ) : null}
      {(displayType !== 'Image' || !symbol) && (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.itemText}>
          {wordInSentence(text, index)}
        </Text>
      )}
    </View>
  );
}

interface ListItemProps {
  phrase: UserFavoritePhrase;
  onPress: (phrase: UserFavoritePhrase) => void;
  onDelete: (id: string) => void;
}

function ListItem({ phrase, onPress, onDelete }: ListItemProps) {
  const { divider } = useTheme();
  const holdTime = useAppSelector(longPressMs);
  const isFavorite = useAppSelector(({ aac }) => aac.favorites.some(({ id }) => id === phrase.id));
  const toggle = () => toggleFavorite(phrase, isFavorite);
  const [hasScrolled, setHasScrolled] = useState(false);
  const { width } = useWindowDimensions();
  // A phrase may have hundreds of words. Those beyond the screen are not rendered until the phrase is
  // scrolled. A foldable phone's window may be wider than `SCREEN_LONG_SIDE`, which was measured when the app
  // started
  const initialCount = Math.ceil(Math.max(width, SCREEN_LONG_SIDE) / ITEM_SIZE) + 1;
  const starTitle = t(
    isFavorite
      ? 'kavuni.aac.screens.recent.listitem_tsx.removeFromFavorites'
      : 'kavuni.aac.screens.recent.listitem_tsx.addToFavorites',
  );
  return (
    <ContextMenu
      title=""
      backgroundColor="transparent"
      actions={[
        {
          id: 'delete',
          title: t('kavuni.aac.screens.recent.listitem_tsx.delete'),
          systemImage: 'trash',
          icon: 'trash',
        },
        { id: 'add-to-favorites', title: starTitle, systemImage: 'star', icon: 'star' },
      ]}
      holdTime={holdTime}
      onPress={(id) => (id === 'delete' ? onDelete(phrase.id) : toggle())}
    >
      {(menu) => (
        <View style={[styles.row, { borderBottomColor: divider }]}>
          <WordStrip
            // iOS may also emit a scroll event on layout, with offset 0
            onScroll={({ nativeEvent }) => nativeEvent.contentOffset.x > 0 && setHasScrolled(true)}
          >
            <SteadyPressable
              testID="phrase"
              accessibilityRole="button"
              accessibilityLabel={spokenText(phrase)}
              spokenId={phrase.id}
              onPress={() => onPress(phrase)}
              {...menu}
              style={({ pressed }) => [styles.items, pressed && styles.pressed]}
            >
              {phrase.items
                .slice(0, hasScrolled ? MAX_RENDERED_WORDS : initialCount)
                .map((item, index) => (
                  // biome-ignore lint/suspicious/noArrayIndexKey: words are identified by their position
                  <PhraseItem key={index} item={item} index={index} />
                ))}
            </SteadyPressable>
          </WordStrip>
          <SteadyPressable
            testID="star"
            accessibilityRole="button"
            accessibilityLabel={starTitle}
            accessibilityState={{ selected: isFavorite }}
            hitSlop={{ left: 16, right: 16, top: 10, bottom: 10 }}
            onPress={toggle}
            style={styles.star}
          >
            <SymbolImage uri={isFavorite ? 'filledStar' : 'emptyStar'} width={60} height={60} />
          </SteadyPressable>
        </View>
      )}
    </ContextMenu>
  );
}

interface PhraseListProps {
  phrases: UserFavoritePhrase[];
  /** Whether phrases older than a week are shown too. */
  hasEarlier: boolean;
  onDelete: (id: string) => void;
}

function PhraseList({ phrases, hasEarlier, onDelete }: PhraseListProps) {
  const dispatch = useAppDispatch();
  const isLandscape = useIsLandscape();
  const sections = useMemo(
    () => groupPhrases(phrases, Date.now(), hasEarlier),
    [phrases, hasEarlier],
  );
  return (
    <SectionList
      sections={sections}
      keyExtractor={({ id }) => id}
      stickySectionHeadersEnabled={false}
      windowSize={5}
      style={IS_X && isLandscape ? styles.notchMargin : undefined}
      ListEmptyComponent={
        <KavuniText variant="body" style={styles.emptyText}>
          {t('kavuni.aac.screens.recent.recent_tsx.noItemsHereYet')}
        </KavuniText>
      }
      renderSectionHeader={({ section: { group, data } }) => (
        <View style={styles.header}>
          <KavuniText variant="caption" accessibilityRole="header" style={styles.headerText}>
            {t(`kavuni.aac.screens.recent.recent_tsx.${titleKeys[group]}`, { count: data.length })}
          </KavuniText>
        </View>
      )}
      renderItem={({ item }) => (
        <ListItem
          phrase={item}
          onDelete={onDelete}
          onPress={(phrase) =>
            dispatch({ type: 'AACInputPushPhrase', phrase: convertFromPhrase(phrase) })
          }
        />
      )}
    />
  );
}

const tabs = ['all', 'favorites'] as const;

/** Pressing a phrase adds it to the sentence. */
export function RecentPhrases() {
  const dispatch = useAppDispatch();
  const [tab, setTab] = useState<(typeof tabs)[number]>('all');
  const history = useAppSelector((state) => state.aac.phraseHistory);
  const favorites = useAppSelector((state) => state.aac.favorites);
  const isAll = tab === 'all';
  return (
    <View style={styles.page}>
      <View style={styles.tabs} accessibilityRole="tablist">
        {tabs.map((name) => (
          <SteadyPressable
            key={name}
            accessibilityRole="tab"
            aria-selected={name === tab}
            onPress={() => setTab(name)}
            style={[styles.tab, name === tab && styles.selected]}
          >
            <KavuniText variant="overline" style={{ color: name === tab ? 'white' : '#9b9b9b' }}>
              {t(`kavuni.aac.screens.recent.recent_tsx.${name}`)}
            </KavuniText>
          </SteadyPressable>
        ))}
      </View>
      <PhraseList
        key={tab}
        phrases={isAll ? history : favorites}
        hasEarlier={!isAll}
        onDelete={isAll ? (id) => dispatch({ type: 'AACPhraseDelete', id }) : removeFavoritePhrase}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  tabs: { flexDirection: 'row', backgroundColor: 'black' },
  tab: {
    flex: 1,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: 'black',
  },
  selected: { borderBottomColor: 'white' },
  notchMargin: { marginHorizontal: 48 },
  emptyText: { marginTop: 16, textAlign: 'center' },
  header: {
    height: 38,
    paddingHorizontal: 16,
    justifyContent: 'center',
    backgroundColor: '#e6e6e6',
  },
  headerText: { color: '#4b4b4b' },
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 1 },
  items: { flexGrow: 1, minHeight: ITEM_SIZE, flexDirection: 'row', alignItems: 'center' },
  pressed: { backgroundColor: '#cfcfcf' },
  star: { margin: 10, marginHorizontal: 16 },
  item: { minWidth: ITEM_SIZE, paddingVertical: 4, alignItems: 'center' },
  itemText: { paddingHorizontal: 4, fontFamily: 'Nunito-Bold', fontSize: 15, color: 'black' },
});
