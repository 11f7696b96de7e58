import { memo, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { scrollToNewContent } from '#common/scrollToNewContent.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { inputBarHeight, useIsLandscape } from '../measures.ts';
import { longPressMs } from '../options.ts';
import { makePhraseObject, sentenceText, wordInSentence } from '../phrases.ts';
import type { InputItem } from '../types.ts';
import { MAX_RENDERED_WORDS, WordStrip } from './Strip.tsx';
import { SymbolImage } from './SymbolImage.tsx';

const SYMBOL_SIZE = inputBarHeight * (IS_IPAD ? 0.768 : 0.64);

const symbolOf = ({ type, card }: InputItem) =>
  type === 'card' ? card.image?.svg : type === 'grammar' ? card.image : undefined;

interface ItemProps {
  item: InputItem;
  index: number;
  /** "ImageLabel", "Image" or "Label". */
  displayType: string;
}

/** Memoised, so that adding a word doesn't render the others again. */
const SentenceItem = memo(function SentenceItem({ item, index, displayType }: ItemProps) {
  const symbol = symbolOf(item);
  return (
    <View style={[styles.item, symbol ? styles.withSymbol : styles.textOnly]}>
      {displayType !== 'Label' && symbol && (
        <SymbolImage uri={symbol} width={SYMBOL_SIZE} height={SYMBOL_SIZE} />
      )}
      {(displayType !== 'Image' || !symbol) && (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
          {wordInSentence(item.card.text, index)}
        </Text>
      )}
    </View>
  );
});

function speakSentence(): void {
  const { engine, inputHistory } = store.getState().aac;
  if (!engine || !inputHistory.length) return;
  engine.speakQuery(inputHistory);
  store.dispatch({ type: 'AACPhrasePush', phrase: makePhraseObject(inputHistory) });
}

/** Shows the sentence that is being built, and speaks it when pressed. */
export function InputBar() {
  const dispatch = useAppDispatch();
  const items = useAppSelector((state) => state.aac.inputHistory);
  const displayType = useAppSelector((state) => state.aac.displayType);
  const holdTime = useAppSelector(longPressMs);
  const windowSize = useWindowDimensions();
  const isLandscape = useIsLandscape();
  const strip = useRef<ScrollView>(null);
  // Some children never clear the sentence, so only its last words are rendered
  const firstShown = Math.max(0, items.length - MAX_RENDERED_WORDS);

  const scrollToNewest = (contentWidth: number) => {
    if (contentWidth < Math.min(windowSize.width, windowSize.height) - 56)
      strip.current?.scrollTo({ x: 0 });
    else scrollToNewContent(() => strip.current?.scrollToEnd({ animated: true }));
  };
  // Once `MAX_RENDERED_WORDS` are shown, each new word replaces the first one. If both are equally wide,
  // `onContentSizeChange` isn't called, so the strip is scrolled here
  useEffect(() => {
    if (firstShown) strip.current?.scrollToEnd();
  }, [firstShown]);
  return (
    <View style={[styles.bar, IS_X && isLandscape && styles.notchPadding]}>
      <WordStrip
        ref={strip}
        keyboardShouldPersistTaps="handled"
        style={styles.strip}
        onContentSizeChange={scrollToNewest}
      >
        <SteadyPressable
          testID="sentence"
          // Hides an empty sentence from screen readers. iOS needs `accessible`, Android `aria-hidden`
          accessible={items.length > 0}
          aria-hidden={!items.length}
          accessibilityRole="button"
          accessibilityLabel={sentenceText(items)}
          pressRetentionOffset={48}
          onPress={speakSentence}
          style={({ pressed }) => [styles.items, pressed && items.length > 0 && styles.pressed]}
        >
          {items.slice(firstShown).map((item, offset) => (
            <SentenceItem
              // biome-ignore lint/suspicious/noArrayIndexKey: words are identified by their position
              key={firstShown + offset}
              item={item}
              index={firstShown + offset}
              displayType={displayType}
            />
          ))}
        </SteadyPressable>
      </WordStrip>
      <Pressable
        testID="undo"
        accessibilityRole="button"
        accessibilityLabel={t('kavuni.aac.components.morePopup_tsx.delete')}
        pressRetentionOffset={48}
        style={styles.undo}
        delayLongPress={holdTime}
        onPress={() => dispatch({ type: 'AACInputUndo' })}
        onLongPress={() => {
          strip.current?.scrollToEnd();
          logEvent('aac:clear');
          dispatch({ type: 'AACInputClear' });
        }}
      >
        {({ pressed }) => (
          <Icon name="backspace" size={IS_IPAD ? 64 : 44} color={pressed ? 'darkred' : 'black'} />
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: inputBarHeight, flexDirection: 'row', backgroundColor: 'white' },
  notchPadding: { paddingHorizontal: 40 },
  strip: { flex: 1 },
  items: { flexGrow: 1, height: inputBarHeight, flexDirection: 'row', alignItems: 'flex-end' },
  pressed: { backgroundColor: '#cfcfcf' },
  item: { height: inputBarHeight, alignItems: 'center', justifyContent: 'flex-end' },
  withSymbol: { minWidth: inputBarHeight },
  textOnly: { marginHorizontal: 4 },
  text: {
    paddingHorizontal: 4,
    fontFamily: 'Nunito-Bold',
    fontSize: IS_IPAD ? 20 : 16,
    lineHeight: IS_IPAD ? 26 : 21,
    color: 'black',
  },
  undo: { width: IS_IPAD ? 112 : 66, alignItems: 'center', justifyContent: 'center' },
});
