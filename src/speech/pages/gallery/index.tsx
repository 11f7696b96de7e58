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
import { getSpeechImages, removeSpeechExerciseImage } from '../../photos.ts';

const NO_PHOTOS: string[] = [];
const TEXT_PREFIX = 'kavuni.speech.pages.gallery.index_tsx';

const getMenuActions = (): MenuAction[] => [
  { id: 'show', title: t(`${TEXT_PREFIX}.show`), systemImage: 'eye', icon: 'expand' },
  {
    id: 'remove',
    title: t(`${TEXT_PREFIX}.remove`),
    systemImage: 'trash',
    attributes: 'destructive',
    icon: 'trash',
  },
];

function PhotoCell({ photo, index, width }: { photo: string; index: number; width: number }) {
  const dispatch = useAppDispatch();
  // New photos may have arrived while the menu was open.
  const openPhoto = () =>
    navigate('SinglePhoto', { index: store.getState().speech.images?.indexOf(photo) });
  return (
    <ContextMenu
      title=""
      actions={getMenuActions()}
      backgroundColor="transparent"
      onPress={(id) => (id === 'show' ? openPhoto() : dispatch(removeSpeechExerciseImage(photo)))}
    >
      {(menuProps) => (
        <Pressable
          testID={`photo-${index}`}
          accessibilityRole="imagebutton"
          accessibilityLabel={`${t(`${TEXT_PREFIX}.show`)} ${index + 1}`}
          onPress={openPhoto}
          {...menuProps}
          style={({ pressed }) => [styles.cell, { width }, pressed && styles.pressed]}
        >
          <Image source={{ uri: photo }} resizeMode="cover" style={styles.photo} />
        </Pressable>
      )}
    </ContextMenu>
  );
}

export function GalleryScreen() {
  const photos = useAppSelector((state) => state.speech.images) ?? NO_PHOTOS;
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const openedAt = useRef(0);
  useEffect(() => {
    openedAt.current = Date.now();
    logEvent('gallery:open');
    // An exercise updates the list only some seconds after a photo was taken.
    dispatch(getSpeechImages());
  }, [dispatch]);

  const hadPhotos = useRef(false);
  useEffect(() => {
    if (hadPhotos.current && !photos.length) popToTop();
    hadPhotos.current = photos.length > 0;
  }, [photos]);

  const closeGallery = () => {
    logEvent('gallery:close', { duration: Date.now() - openedAt.current });
    goBack();
  };
  return (
    <FlatList
      style={styles.page}
      data={photos}
      numColumns={2}
      // An iPhone keeps each rendered photo in memory, and by default the list would render a hundred.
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
                onPress={closeGallery}
              />
            }
          />
          <Divider size="thin" />
        </View>
      }
      renderItem={({ item, index }) => <PhotoCell photo={item} index={index} width={width / 2} />}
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
