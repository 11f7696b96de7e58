import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { useClearance } from '../measures.ts';
import { moreItems } from '../moreItems.ts';
import { inRows, widest } from '../popupLayout.ts';
import { useArea } from '../useArea.ts';
import { useBackKey } from '../useBackKey.ts';
import { PopupButton } from './PopupButton.tsx';

/** The board's tools, at the places of its cells. */
export function MorePopup() {
  const dispatch = useAppDispatch();
  const size = useAppSelector((state) => state.aac.board?.size);
  const clearance = useClearance();
  const [area, onLayout] = useArea();
  const close = () => dispatch({ type: 'AACUpdateDashboardPopUp', dashboardPopUp: 'none' });
  useBackKey(close);

  const tools = inRows(Object.values(moreItems), 3).map((row) =>
    row.map(({ title, popUpButtonImage, onClick }) => ({
      title,
      image: popUpButtonImage,
      press: () => onClick(store.getState().aac.inputHistory),
    })),
  );
  tools[0].push({
    title: t('kavuni.aac.components.morePopup_tsx.close'),
    image: 'close',
    press: close,
  });
  const cell = area && {
    width: area.width / Math.max(size?.width ?? 0, widest(tools)),
    height: area.height / Math.max(size?.height ?? 0, tools.length),
  };
  return (
    <View style={styles.veil} accessibilityViewIsModal>
      <View style={[styles.area, clearance]} onLayout={onLayout}>
        {cell &&
          tools.map((row) => (
            <View key={row[0].image} style={styles.row}>
              {row.map(({ title, image, press }) => (
                <PopupButton key={image} cell={cell} text={title} image={image} onPress={press} />
              ))}
            </View>
          ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.8)' },
  area: { flex: 1 },
  row: { flexDirection: 'row', justifyContent: 'flex-end' },
});
