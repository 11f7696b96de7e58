import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import type { WordType } from '#messages/generated/kavuni/aac/v1/aac.ts';
import { popUpBorder } from '../cardColors.ts';
import type { GrammarItem } from '../grammar/list.ts';
import { arrangeForms, countColumns, is4x3Board, popupPosition } from '../popupLayout.ts';
import type { Area } from '../useArea.ts';
import { PopupButton } from './PopupButton.tsx';
import { PopupLayer } from './PopupLayer.tsx';

/** Border colour of the "not" button while it is switched on. */
const ACTIVE_NEGATIVE_COLOR = 'green';

interface GrammarPopupProps {
  /** Index of the pressed card's cell on the page. */
  index: number;
  wordType: WordType;
  onRequestClose: () => void;
  onItemPress: (item: GrammarItem, subject: string, isNegative: boolean) => void;
}

/** Shows the forms of the pressed word on the board's grid. */
export function GrammarPopup({ index, wordType, onRequestClose, onItemPress }: GrammarPopupProps) {
  const dispatch = useAppDispatch();
  const grammarList = useAppSelector((state) => state.aac.grammarList);
  const page = useAppSelector((state) => state.aac.grammarPage ?? 'main');
  const pageSize = useAppSelector((state) => state.aac.pageData?.size);
  const [isNegative, setNegative] = useState(false);
  if (!grammarList || !pageSize) return null;

  const boardSize = { width: Math.max(pageSize.width, 1), height: Math.max(pageSize.height, 1) };
  const rows = arrangeForms(grammarList.list[page] ?? [], wordType, boardSize);
  const position = popupPosition(index, boardSize, rows);
  // In a verb's list, the first item is the subject
  const [subjectItem] = grammarList.list.main;

  const pressItem = (item: GrammarItem) => {
    if (item.type === 'closeButton') onRequestClose();
    else if (item.type === 'negativeButton') setNegative(!isNegative);
    else if (item.type === 'folder') {
      dispatch({ type: 'AACChangeGrammarPage', newPage: item.folderLink ?? 'main' });
    } else {
      onItemPress(item, subjectItem?.text ?? '', isNegative);
      setNegative(false);
    }
  };

  const renderItem = (item: GrammarItem, column: number, cell: Area) =>
    item.type === 'empty' ? (
      <View key={column} style={cell} />
    ) : (
      <PopupButton
        key={column}
        cell={cell}
        text={(isNegative && item.negative) || item.text || ''}
        image={item.image}
        borderWidth={2}
        borderColor={
          isNegative && item.type === 'negativeButton'
            ? ACTIVE_NEGATIVE_COLOR
            : popUpBorder(item, grammarList.wordType)
        }
        onPress={() => pressItem(item)}
      />
    );

  return (
    <PopupLayer onClose={onRequestClose}>
      {(area) => {
        // If the popup has more columns than the board, its buttons are narrower than the board's cells
        const columns = Math.max(boardSize.width, countColumns(rows));
        const cell = { width: area.width / columns, height: area.height / boardSize.height };
        const isTallerThanBoard = rows.length > boardSize.height;
        return (
          <ScrollView scrollEnabled={isTallerThanBoard && !IS_IPAD}>
            <View
              style={{
                marginTop: position.row * cell.height,
                marginLeft: position.column * cell.width,
                width: countColumns(rows) * cell.width,
                alignItems: is4x3Board(boardSize) ? 'flex-end' : 'flex-start',
              }}
            >
              {rows.map((row, y) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: rows are identified by their position
                <View key={y} style={styles.row}>
                  {row.map((item, x) => renderItem(item, x, cell))}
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
