import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import type { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { popUpBorder } from '../cardColors.ts';
import type { GrammarItem } from '../grammar/list.ts';
import { arrange, isClassic, placeOf, widest } from '../popupLayout.ts';
import type { Area } from '../useArea.ts';
import { PopupButton } from './PopupButton.tsx';
import { PopupLayer } from './PopupLayer.tsx';

const NEGATIVE = 'green';

interface GrammarPopupProps {
  /** Of the pressed card among the page's cells. */
  index: number;
  wordType: WordType;
  onRequestClose: () => void;
  onItemPress: (item: GrammarItem, subject: string, isNegative: boolean) => void;
}

/** The forms of a word, on the board's own grid around the card. */
export function GrammarPopup({ index, wordType, onRequestClose, onItemPress }: GrammarPopupProps) {
  const dispatch = useAppDispatch();
  const grammarList = useAppSelector((state) => state.aac.grammarList);
  const page = useAppSelector((state) => state.aac.grammarPage ?? 'main');
  const size = useAppSelector((state) => state.aac.pageData?.size);
  const [isNegative, setNegative] = useState(false);
  if (!grammarList || !size) return null;

  const board = { width: Math.max(size.width, 1), height: Math.max(size.height, 1) };
  const rows = arrange(grammarList.list[page] ?? [], wordType, board);
  const place = placeOf(index, board, rows);
  const [first] = grammarList.list.main;

  const press = (item: GrammarItem) => {
    if (item.type === 'closeButton') onRequestClose();
    else if (item.type === 'negativeButton') setNegative(!isNegative);
    else if (item.type === 'folder') {
      dispatch({ type: 'AACChangeGrammarPage', newPage: item.folderLink ?? 'main' });
    } else {
      onItemPress(item, first?.text ?? '', isNegative);
      setNegative(false);
    }
  };

  const draw = (item: GrammarItem, place: number, cell: Area) =>
    item.type === 'empty' ? (
      <View key={place} style={cell} />
    ) : (
      <PopupButton
        key={place}
        cell={cell}
        text={(isNegative && item.negative) || item.text || ''}
        image={item.image}
        borderWidth={2}
        borderColor={
          isNegative && item.type === 'negativeButton'
            ? NEGATIVE
            : popUpBorder(item, grammarList.wordType)
        }
        onPress={() => press(item)}
      />
    );

  return (
    <PopupLayer onClose={onRequestClose}>
      {(area) => {
        // A board of few columns has smaller buttons
        const columns = Math.max(board.width, widest(rows));
        const cell = { width: area.width / columns, height: area.height / board.height };
        const isHigher = rows.length > board.height;
        return (
          <ScrollView scrollEnabled={isHigher && !IS_IPAD}>
            <View
              style={{
                marginTop: place.row * cell.height,
                marginLeft: place.column * cell.width,
                width: widest(rows) * cell.width,
                alignItems: isClassic(board) ? 'flex-end' : 'flex-start',
              }}
            >
              {rows.map((row, y) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
                <View key={y} style={styles.row}>
                  {row.map((item, x) => draw(item, x, cell))}
                </View>
              ))}
            </View>
          </ScrollView>
        );
      }}
    </PopupLayer>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row' } });
