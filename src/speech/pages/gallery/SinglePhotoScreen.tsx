import { useLayoutEffect, useRef, useState } from 'react';
import {
  Image,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { goBack } from '#app/navigation/service.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { scrollToNewContent } from '#common/scrollToNewContent.ts';
import { t } from '#i18n/lookup.ts';
import { ActionModal, colors, Icon, IconButton } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { removeSpeechExerciseImage } from '../../photos.ts';
import { Header } from './Header.tsx';
import { share } from './share.ts';

const NO_PHOTOS: string[] = [];

const MAX_DOTS = 13;

/** If there are many photos, shows dots only for those around the current one. */
function Dots({ page, count }: { page: number; count: number }) {
  const dotCount = Math.min(count, MAX_DOTS);
  const firstDot = Math.max(Math.min(page - Math.floor(dotCount / 2), count - dotCount), 0);
  return (
    <View
      style={styles.dots}
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 1, max: count, now: page + 1 }}
    >
      {Array.from({ length: dotCount }, (_, index) => firstDot + index).map((dot) => (
        <View key={dot} style={[styles.dot, dot === page && styles.current]} />
      ))}
    </View>
  );
}

export function SinglePhotoScreen({ params }: ScreenProps<{ index?: number }>) {
  const photos = useAppSelector((state) => state.speech.images) ?? NO_PHOTOS;
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const pager = useRef<ScrollView>(null);
  const [current, setCurrent] = useState({
    photo: photos[params.index ?? 0],
    page: params.index ?? 0,
  });
  const [photoToDelete, setPhotoToDelete] = useState('');
  const photoIndex = photos.indexOf(current.photo);
  const page =
    photoIndex >= 0 ? photoIndex : Math.max(Math.min(current.page, photos.length - 1), 0);
  const photo = photos[page];
  // New photos move the current photo to another page. If it was deleted, another photo replaces it.
  if (photo && (photo !== current.photo || page !== current.page)) setCurrent({ photo, page });

  // Scrolls to the current photo again when the window's width or the number of photos has changed.
  const latestPage = useLatest(page);
  // biome-ignore lint/correctness/useExhaustiveDependencies: new photos move the current photo to another page
  useLayoutEffect(() => {
    const x = latestPage.current * width;
    return scrollToNewContent(() => pager.current?.scrollTo({ x, animated: false }));
  }, [width, photos.length]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const nextPage = Math.round(nativeEvent.contentOffset.x / width);
    // Returning the same state avoids rendering hundreds of photos for each scroll event.
    setCurrent((state) =>
      state.page === nextPage ? state : { photo: photos[nextPage], page: nextPage },
    );
  };
  const onSelect = (id: string) => {
    setPhotoToDelete('');
    // The dialog's buttons still work while it fades out.
    if (id !== 'delete' || !photoToDelete) return;
    if (photos.length <= 1) goBack();
    dispatch(removeSpeechExerciseImage(photoToDelete));
  };
  return (
    <View style={styles.page}>
      <Header
        leftButtonType="back"
        rightButtonType="share"
        screen="singlePhoto"
        onRightClick={(sourceRect) => {
          if (!photo) return;
          logEvent('speech:photo:share');
          share({ path: photo, sourceRect });
        }}
      />
      <ScrollView
        ref={pager}
        testID="photoPager"
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        style={styles.pager}
      >
        {photos.map((uri, index) => (
          <View key={uri} style={{ width, height: '100%' }}>
            {Math.abs(index - page) <= 1 && (
              <Image
                testID={index === page ? 'photoOnScreen' : undefined}
                source={{ uri }}
                resizeMode="contain"
                style={styles.photo}
              />
            )}
          </View>
        ))}
      </ScrollView>
      <View style={styles.bar}>
        <IconButton
          testID="deletePhoto"
          Icon={<Icon name="trash" />}
          accessibilityLabel={t('kavuni.speech.pages.gallery.index_tsx.remove')}
          apperance="subtle"
          size="medium"
          color="danger"
          onPress={() => photo && setPhotoToDelete(photo)}
        />
        <Dots page={page} count={photos.length} />
      </View>
      <ActionModal
        visible={Boolean(photoToDelete)}
        title="Delete image?"
        subtitle="You are deleting the image. This process cannot be undone."
        actions={[
          { id: 'delete', title: 'Delete', color: 'danger' },
          { id: 'cancel', title: 'Cancel', type: 'textButton', color: 'textPrimary' },
        ]}
        onSelect={onSelect}
        onOutsidePress={() => onSelect('cancel')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  pager: { flex: 1 },
  photo: { width: '100%', height: '100%' },
  bar: { flexDirection: 'row', alignItems: 'center', padding: 16, paddingBottom: 24 },
  dots: {
    flex: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 6,
    // As wide as the delete button, so that the dots are centred
    marginRight: 48,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.grayscale.b3mid },
  current: { backgroundColor: colors.brand.blue },
});
