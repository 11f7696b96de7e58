import { memo, useEffect, useRef } from 'react';
import { type ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { moveWhenDrawn } from '#common/moveWhenDrawn.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { t } from '#i18n/lookup.ts';
import { Icon, Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { inputBarHeight, useIsLandscape } from '../measures.ts';
import { longerHold } from '../options.ts';
import { makePhraseObject, sentenceText, wordInSentence } from '../phrases.ts';
import type { InputItem } from '../types.ts';
import { MOST_DRAWN, Strip } from './Strip.tsx';
import { SymbolImage } from './SymbolImage.tsx';

const SYMBOL = inputBarHeight * (IS_IPAD ? 0.768 : 0.64);

const symbolOf = ({ type, card }: InputItem) =>
  type === 'card' ? card.image?.svg : type === 'grammar' ? card.image : undefined;

interface ItemProps {
  item: InputItem;
  /** In the sentence, from 0. */
  place: number;
  displayType: string;
}

/** A touch draws its own word alone. */
const Item = memo(function Item({ item, place, displayType }: ItemProps) {
  const symbol = symbolOf(item);
  return (
    <View style={[styles.item, symbol ? styles.withSymbol : styles.textOnly]}>
      {displayType !== 'Label' && symbol && (
        <SymbolImage uri={symbol} width={SYMBOL} height={SYMBOL} />
      )}
      {(displayType !== 'Image' || !symbol) && (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
          {wordInSentence(item.card.text, place)}
        </Text>
      )}
    </View>
  );
});

/** Says the whole sentence, which then stands among the recent phrases. */
function speakSentence(): void {
  const { engine, inputHistory } = store.getState().aac;
  if (!engine || !inputHistory.length) return;
  engine.speakQuery(inputHistory);
  store.dispatch({ type: 'AACPhrasePush', phrase: makePhraseObject(inputHistory) });
}

/** The sentence that is being built. */
export function InputBar() {
  const dispatch = useAppDispatch();
  const items = useAppSelector((state) => state.aac.inputHistory);
  const displayType = useAppSelector((state) => state.aac.displayType);
  const holdTime = useAppSelector(longerHold);
  const window = useWindowDimensions();
  const isLandscape = useIsLandscape();
  const strip = useRef<ScrollView>(null);
  // A child who says one word after another may never clear them
  const first = Math.max(0, items.length - MOST_DRAWN);

  const showNewest = (width: number) => {
    if (width < Math.min(window.width, window.height) - 56) strip.current?.scrollTo({ x: 0 });
    else moveWhenDrawn(() => strip.current?.scrollToEnd({ animated: true }));
  };
  // A word that comes as another one goes may leave the strip as long as it was, which tells nothing
  useEffect(() => {
    if (first) strip.current?.scrollToEnd();
  }, [first]);
  return (
    <View style={[styles.bar, IS_X && isLandscape && styles.clear]}>
      <Strip
        ref={strip}
        keyboardShouldPersistTaps="handled"
        style={styles.strip}
        onContentSizeChange={showNewest}
      >
        <SteadyPressable
          testID="sentence"
          // An empty sentence is no button. iOS heeds only the first of these, Android the second
          accessible={items.length > 0}
          aria-hidden={!items.length}
          accessibilityRole="button"
          accessibilityLabel={sentenceText(items)}
          pressRetentionOffset={48}
          onPress={speakSentence}
          style={({ pressed }) => [styles.items, pressed && items.length > 0 && styles.pressed]}
        >
          {items.slice(first).map((item, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a word is its place in the sentence
            <Item key={first + at} item={item} place={first + at} displayType={displayType} />
          ))}
        </SteadyPressable>
      </Strip>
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
  clear: { paddingHorizontal: 40 },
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
