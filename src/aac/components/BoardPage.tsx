import { memo, type RefObject, useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { say, stopSpeaking } from '#common/voice.ts';
import type { Language } from '#i18n/languages.ts';
import { t } from '#i18n/lookup.ts';
import {
  type AACUserOptions,
  type Card,
  type Page,
  type PageItem,
  PageItemType,
} from '#messages/generated/kavuni/aac/v1/aac.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import type { GrammarItem } from '../grammar/list.ts';
import { BorderWidthCoversion, spacingOf, useNotchMargins } from '../measures.ts';
import { PrevActionName } from '../options.ts';
import { formItems } from '../phrases.ts';
import { toRows } from '../popupLayout.ts';
import type { TitleCard } from '../types.ts';
import { useArea } from '../useArea.ts';
import { hasForms } from '../words.ts';
import { LinkCardView, labelOf, WordCardView } from './cards.tsx';
import { GrammarPopup } from './GrammarPopup.tsx';

const DEFAULT_COLUMNS = 4;

const { dispatch } = store;
const getBoardState = () => store.getState().aac;

interface BoardSettings {
  options: AACUserOptions;
  /** "ImageLabel", "Image" or "Label". */
  displayType: string;
  language: Language;
}

interface BoardCellProps extends BoardSettings {
  item: PageItem;
  card?: Card;
  /** Index of the page in its group, from 0. */
  pageNumber: number;
  width: number;
  height: number;
  openGrammarPopup: (item: PageItem) => void;
}

const isShown = ({ wordType }: Card, { grammar, content }: AACUserOptions) =>
  wordType !== 0 && (grammar.includes(wordType) || content.includes(wordType));

/** Touches on the space around the card count too. */
const BoardCell = memo(function BoardCell(props: BoardCellProps) {
  const { item, card, pageNumber, width, height, options, displayType, language } = props;
  const link = item.type === PageItemType.LINK ? item.link : undefined;
  const word = item.type === PageItemType.CARD && card && isShown(card, options) ? card : undefined;
  if (!link && !word) return <View style={{ width, height }} />;

  const inset = spacingOf(options.other.buttonSpacing) * width * (IS_IPAD ? 1 : 0.5);
  const cardStyle = {
    displayType,
    borderWidth: BorderWidthCoversion[options.borderWidth],
    cardColor: options.cardColor,
    borderColor: options.borderColor,
    width: width - 2 * inset,
    height: height - 2 * inset,
  };
  const hasGrammarPopup = !options.popupsDisabled && word !== undefined && hasForms(word, language);
  // Without `onLongPress`, a long touch counts as a press
  const canLongPress = hasGrammarPopup || (link && !options.popupsDisabled);
  return (
    <SteadyPressable
      testID={`cell-${item.index}`}
      accessibilityRole="button"
      accessibilityLabel={word?.text ?? (link && labelOf(link))}
      delayLongPress={options.holdDuration}
      pressRetentionOffset={48}
      spokenId={word?.id}
      onPress={() => pressCell(item)}
      onLongPress={
        canLongPress
          ? () => (hasGrammarPopup ? props.openGrammarPopup : pressCell)(item)
          : undefined
      }
      // For switch users, who can't long-press. Without a popup the list must be empty, not `undefined`, or
      // Android would keep the cell's previous actions
      accessibilityActions={
        hasGrammarPopup
          ? [{ name: 'forms', label: t('kavuni.aac.components.card_tsx.otherForms') }]
          : []
      }
      onAccessibilityAction={() => props.openGrammarPopup(item)}
      style={({ pressed }) => [{ width, height, padding: inset }, pressed && styles.pressed]}
    >
      {word && <WordCardView {...cardStyle} card={word} showNotch={hasGrammarPopup} />}
      {link && <LinkCardView {...cardStyle} link={link} pageNumber={pageNumber} />}
    </SteadyPressable>
  );
});

function pressCell({ type, cardId, link }: PageItem): void {
  const { engine, cards, inputHistory } = getBoardState();
  const target = type === PageItemType.LINK ? link : undefined;
  if (target?.customAction === PrevActionName) {
    dispatch({ type: 'AACHistoryGoBack' });
    return;
  }
  const card = target ? undefined : cards[cardId];
  if (card) logEvent('aac:cardpress', { cardid: card.id, cardtext: card.text });
  else if (target?.link) logEvent('aac:nextpage', { pagelink: target.link });
  const action = engine?.pressItem(card, inputHistory, target);
  if (action) dispatch(action);
}

function addWordForm(card: Card, item: GrammarItem, subject: string, isNegative: boolean): void {
  stopSpeaking();
  logEvent('aac:cardlongpressed', { cardtext: item.text ?? '' });
  const { engine, cards, inputHistory } = getBoardState();
  if (!engine) return;
  const boardState = { engine, cards, inputHistory };
  const items = formItems(boardState, card, item, subject, isNegative);
  for (const card of items) dispatch({ type: 'AACInputPush', card });
  say(items.at(-1)?.card.text ?? '');
}

interface OpenPopup {
  index: number;
  card: Card;
  title: TitleCard;
}

const rowsOf = (page: Page) =>
  toRows(
    Object.values(page.items).sort((a, b) => a.index - b.index),
    page.size?.width || DEFAULT_COLUMNS,
  );

interface BoardPageProps {
  /** While the grammar popup is open, this is set to a function that closes it. */
  closePopupRef?: RefObject<(() => void) | undefined>;
}

export function BoardPage({ closePopupRef }: BoardPageProps) {
  const page = useAppSelector((state) => state.aac.pageData);
  const cards = useAppSelector((state) => state.aac.cards);
  const options = useAppSelector((state) => state.aac.options);
  const displayType = useAppSelector((state) => state.aac.displayType);
  const language = useAppSelector((state) => state.common.language);
  const [area, onLayout] = useArea();
  const notchMargins = useNotchMargins();
  const [popup, setPopup] = useState<OpenPopup>();
  const rows = useMemo(() => page && rowsOf(page), [page]);

  // Memoised, so that opening the popup doesn't render every cell again
  const openGrammarPopup = useCallback(({ cardId, index }: PageItem) => {
    const { engine, cards, inputHistory, titleCard: title } = getBoardState();
    const card = cards[cardId];
    if (!card) return;
    logEvent('aac:cardlongpress', { cardid: card.id, cardtext: card.text });
    const action = engine?.longPressCard(card, inputHistory);
    if (!action) return;
    dispatch(action);
    setPopup({ index, card, title });
  }, []);

  const closePopup = () => {
    if (popup) dispatch({ type: 'AACSetTitleCard', titleCard: popup.title });
    setPopup(undefined);
  };
  useEffect(() => {
    if (!closePopupRef || !popup) return;
    closePopupRef.current = closePopup;
    return () => {
      closePopupRef.current = undefined;
    };
  });

  if (!page || !rows)
    return (
      <View style={styles.full}>
        <KavuniText variant="body" style={styles.message}>
          Error: Can't Find page
        </KavuniText>
      </View>
    );

  const cellSize = area && {
    width: area.width / (page.size?.width || DEFAULT_COLUMNS),
    height: area.height / (page.size?.height || rows.length),
  };
  return (
    <View style={[styles.full, { backgroundColor: options.backgroundColor }]}>
      <View style={[styles.full, notchMargins]}>
        <View style={styles.full} onLayout={onLayout} aria-hidden={popup !== undefined}>
          {cellSize &&
            rows.map((row) => (
              <View key={row[0].index} style={styles.row}>
                {row.map((item) => (
                  <BoardCell
                    key={item.index}
                    {...cellSize}
                    item={item}
                    card={cards[item.cardId]}
                    pageNumber={Number.parseInt(page.annotations.indexInGroup, 10) || 0}
                    options={options}
                    displayType={displayType}
                    language={language}
                    openGrammarPopup={openGrammarPopup}
                  />
                ))}
              </View>
            ))}
        </View>
      </View>
      {popup && (
        <GrammarPopup
          index={popup.index}
          wordType={popup.card.wordType}
          onRequestClose={closePopup}
          onItemPress={(item, subject, isNegative) => {
            closePopup();
            addWordForm(popup.card, item, subject, isNegative);
          }}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  full: { flex: 1 },
  row: { flexDirection: 'row' },
  pressed: { transform: [{ scale: 0.93 }], opacity: 0.85 },
  message: { padding: 16, textAlign: 'center' },
});
