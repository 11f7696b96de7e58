import { useEffect, useRef } from 'react';
import { FlatList, Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { HEADER_PLATFORM } from '#app/constants/layout.ts';
import type { MenuAction } from '#app/context/slice.ts';
import { goBack, navigate, popToTop } from '#app/navigation/service.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { ContextMenu } from '#common/contextMenu/ContextMenu.tsx';
import { t } from '#i18n/lookup.ts';
import { Divider, Icon, IconButton, Navigation, Pressable } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { getSpeechImages, removeSpeechExerciseImage } from '../../actions.ts';

const NO_PHOTOS: string[] = [];
const texts = 'kavuni.speech.pages.gallery.index_tsx';

const actions = (): MenuAction[] => [
  { id: 'show', title: t(`${texts}.show`), systemImage: 'eye', icon: 'expand' },
  {
    id: 'remove',
    title: t(`${texts}.remove`),
    systemImage: 'trash',
    attributes: 'destructive',
    icon: 'trash',
  },
];

function Cell({ photo, index, width }: { photo: string; index: number; width: number }) {
  const dispatch = useAppDispatch();
  // Asked when it is pressed: the menu may have been open while another photo came
  const show = () =>
    navigate('SinglePhoto', { index: store.getState().speech.images?.indexOf(photo) });
  return (
    <ContextMenu
      title=""
      actions={actions()}
      backgroundColor="transparent"
      onPress={(id) => (id === 'show' ? show() : dispatch(removeSpeechExerciseImage(photo)))}
    >
      {(menu) => (
        <Pressable
          testID={`photo-${index}`}
          accessibilityRole="imagebutton"
          accessibilityLabel={`${t(`${texts}.show`)} ${index + 1}`}
          onPress={show}
          {...menu}
          style={({ pressed }) => [styles.cell, { width }, pressed && styles.pressed]}
        >
          <Image source={{ uri: photo }} resizeMode="cover" style={styles.photo} />
        </Pressable>
      )}
    </ContextMenu>
  );
}

/** The photos that were taken during exercises. */
export function GalleryScreen() {
  const photos = useAppSelector((state) => state.speech.images) ?? NO_PHOTOS;
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const openedAt = useRef(0);
  useEffect(() => {
    openedAt.current = Date.now();
    logEvent('gallery:open');
    // An exercise lists its photos a while after they were taken.
    dispatch(getSpeechImages());
  }, [dispatch]);

  const hadPhotos = useRef(false);
  useEffect(() => {
    if (hadPhotos.current && !photos.length) popToTop();
    hadPhotos.current = photos.length > 0;
  }, [photos]);

  const leave = () => {
    logEvent('gallery:close', { duration: Date.now() - openedAt.current });
    goBack();
  };
  return (
    <FlatList
      style={styles.page}
      data={photos}
      numColumns={2}
      // An iPhone holds each photo that is drawn: by itself the list would draw a hundred
      windowSize={5}
      keyExtractor={(photo) => photo}
      stickyHeaderIndices={[0]}
      ListHeaderComponent={
        <View style={styles.header}>
          <Navigation.Bar
            title={`${photos.length} Photos`}
            left={
              <IconButton
                testID="galleryBack"
                Icon={<Icon name="chevron-left" />}
                accessibilityLabel={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
                apperance="subtle"
                onPress={leave}
              />
            }
          />
          <Divider size="thin" />
        </View>
      }
      renderItem={({ item, index }) => <Cell photo={item} index={index} width={width / 2} />}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  header: { paddingTop: HEADER_PLATFORM, backgroundColor: 'white' },
  cell: { height: 300, padding: 1 },
  pressed: { opacity: 0.8 },
  photo: { width: '100%', height: '100%' },
});
