import { StyleSheet, View } from 'react-native';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { moreItems } from '../moreItems.ts';
import { countColumns, toRows } from '../popupLayout.ts';
import { PopupButton } from './PopupButton.tsx';
import { PopupLayer } from './PopupLayer.tsx';

/** Shows the board's tools on its grid. */
export function MorePopup() {
  const dispatch = useAppDispatch();
  const pageSize = useAppSelector((state) => state.aac.pageData?.size);
  const close = () => dispatch({ type: 'AACUpdateDashboardPopUp', dashboardPopUp: 'none' });

  const buttonRows = toRows(Object.values(moreItems), 3).map((row) =>
    row.map(({ title, popUpButtonImage, canRepeat, onClick }) => ({
      title,
      canRepeat,
      image: popUpButtonImage,
      press: () => onClick(store.getState().aac.inputHistory),
    })),
  );
  buttonRows[0].push({
    title: t('kavuni.aac.components.morePopup_tsx.close'),
    canRepeat: false,
    image: 'close',
    press: close,
  });
  return (
    <PopupLayer onClose={close}>
      {(area) => {
        const cell = {
          width: area.width / Math.max(pageSize?.width ?? 0, countColumns(buttonRows)),
          height: area.height / Math.max(pageSize?.height ?? 0, buttonRows.length),
        };
        return buttonRows.map((row) => (
          <View key={row[0].image} style={styles.row}>
            {row.map(({ title, canRepeat, image, press }) => (
              <PopupButton
                key={image}
                cell={cell}
                text={title}
                image={image}
                canRepeat={canRepeat}
                onPress={press}
              />
            ))}
          </View>
        ));
      }}
    </PopupLayer>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'flex-end' } });
