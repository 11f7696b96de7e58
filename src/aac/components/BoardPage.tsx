import { memo, type RefObject, useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { hush, say } from '#common/voice.ts';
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
import { BorderWidthCoversion, spacingOf, useClearance } from '../measures.ts';
import { PrevActionName } from '../options.ts';
import { formItems } from '../phrases.ts';
import { inRows } from '../popupLayout.ts';
import type { TitleCard } from '../types.ts';
import { useArea } from '../useArea.ts';
import { hasForms } from '../words.ts';
import { LinkCardView, labelOf, WordCardView } from './cards.tsx';
import { GrammarPopup } from './GrammarPopup.tsx';

const COLUMNS = 4;

const { dispatch } = store;
const board = () => store.getState().aac;

interface Looks {
  options: AACUserOptions;
  displayType: string;
  language: Language;
}

interface BoardCellProps extends Looks {
  item: PageItem;
  card?: Card;
  /** Of the page among those of its group. */
  pageNumber: number;
  width: number;
  height: number;
  openForms: (item: PageItem) => void;
}

const isShown = ({ wordType }: Card, { grammar, content }: AACUserOptions) =>
  wordType !== 0 && (grammar.includes(wordType) || content.includes(wordType));

/** The whole cell takes the touch, not only the card in it. */
const BoardCell = memo(function BoardCell(props: BoardCellProps) {
  const { item, card, pageNumber, width, height, options, displayType, language } = props;
  const link = item.type === PageItemType.LINK ? item.link : undefined;
  const word = item.type === PageItemType.CARD && card && isShown(card, options) ? card : undefined;
  if (!link && !word) return <View style={{ width, height }} />;

  const inset = spacingOf(options.other.buttonSpacing) * width * (IS_IPAD ? 1 : 0.5);
  const looks = {
    displayType,
    borderWidth: BorderWidthCoversion[options.borderWidth],
    cardColor: options.cardColor,
    borderColor: options.borderColor,
    width: width - 2 * inset,
    height: height - 2 * inset,
  };
  const opensForms = !options.popupsDisabled && word !== undefined && hasForms(word, language);
  // Without anything to open, a slow press is a press like any other
  const holds = opensForms || (link && !options.popupsDisabled);
  return (
    <SteadyPressable
      testID={`cell-${item.index}`}
      accessibilityRole="button"
      accessibilityLabel={word?.text ?? (link && labelOf(link))}
      delayLongPress={options.holdDuration}
      pressRetentionOffset={48}
      says={word?.id}
      onPress={() => pressCell(item)}
      onLongPress={holds ? () => (opensForms ? props.openForms : pressCell)(item) : undefined}
      // A switch can't press long. Android keeps the last ones of a cell that has none any more
      accessibilityActions={
        opensForms ? [{ name: 'forms', label: t('kavuni.aac.components.card_tsx.otherForms') }] : []
      }
      onAccessibilityAction={() => props.openForms(item)}
      style={({ pressed }) => [{ width, height, padding: inset }, pressed && styles.pressed]}
    >
      {word && <WordCardView {...looks} card={word} showNotch={opensForms} />}
      {link && <LinkCardView {...looks} link={link} pageNumber={pageNumber} />}
    </SteadyPressable>
  );
});

/** Gives the engine's answer to a touch to the store. */
function pressCell({ type, cardId, link }: PageItem): void {
  const { engine, cards, inputHistory } = board();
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

function sayForm(card: Card, item: GrammarItem, subject: string, isNegative: boolean): void {
  hush();
  logEvent('aac:cardlongpressed', { cardtext: item.text ?? '' });
  const { engine, cards, inputHistory } = board();
  if (!engine) return;
  const sentence = { engine, cards, inputHistory };
  const items = formItems(sentence, card, item, subject, isNegative);
  for (const card of items) dispatch({ type: 'AACInputPush', card });
  say(items.at(-1)?.card.text ?? '');
}

interface Opened {
  index: number;
  card: Card;
  title: TitleCard;
}

const rowsOf = (page: Page) =>
  inRows(
    Object.values(page.items).sort((a, b) => a.index - b.index),
    page.size?.width || COLUMNS,
  );

interface BoardPageProps {
  /** Gets what closes a word's forms while they are open. */
  closeForms?: RefObject<(() => void) | undefined>;
}

export function BoardPage({ closeForms }: BoardPageProps) {
  const page = useAppSelector((state) => state.aac.pageData);
  const cards = useAppSelector((state) => state.aac.cards);
  const options = useAppSelector((state) => state.aac.options);
  const displayType = useAppSelector((state) => state.aac.displayType);
  const language = useAppSelector((state) => state.common.language);
  const [area, onLayout] = useArea();
  const clearance = useClearance();
  const [popup, setPopup] = useState<Opened>();
  const rows = useMemo(() => page && rowsOf(page), [page]);

  // The same one for as long as the board is open, so that a press draws no cell anew
  const openForms = useCallback(({ cardId, index }: PageItem) => {
    const { engine, cards, inputHistory, titleCard: title } = board();
    const card = cards[cardId];
    if (!card) return;
    logEvent('aac:cardlongpress', { cardid: card.id, cardtext: card.text });
    const action = engine?.longPressCard(card, inputHistory);
    if (!action) return;
    dispatch(action);
    setPopup({ index, card, title });
  }, []);

  const close = () => {
    if (popup) dispatch({ type: 'AACSetTitleCard', titleCard: popup.title });
    setPopup(undefined);
  };
  useEffect(() => {
    if (!closeForms || !popup) return;
    closeForms.current = close;
    return () => {
      closeForms.current = undefined;
    };
  });

  if (!page || !rows)
    return (
      <View style={styles.full}>
        <KavuniText variant="body" style={styles.lost}>
          Error: Can't Find page
        </KavuniText>
      </View>
    );

  const cell = area && {
    width: area.width / (page.size?.width || COLUMNS),
    height: area.height / (page.size?.height || rows.length),
  };
  return (
    <View style={[styles.full, { backgroundColor: options.backgroundColor }]}>
      <View style={[styles.full, clearance]}>
        <View style={styles.full} onLayout={onLayout} aria-hidden={popup !== undefined}>
          {cell &&
            rows.map((row) => (
              <View key={row[0].index} style={styles.row}>
                {row.map((item) => (
                  <BoardCell
                    key={item.index}
                    {...cell}
                    item={item}
                    card={cards[item.cardId]}
                    pageNumber={Number.parseInt(page.annotations.indexInGroup, 10) || 0}
                    options={options}
                    displayType={displayType}
                    language={language}
                    openForms={openForms}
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
          onRequestClose={close}
          onItemPress={(item, subject, isNegative) => {
            close();
            sayForm(popup.card, item, subject, isNegative);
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
  lost: { padding: 16, textAlign: 'center' },
});
