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
import { moveWhenDrawn } from '#common/moveWhenDrawn.ts';
import { t } from '#i18n/lookup.ts';
import { ActionModal, colors, Icon, IconButton } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { removeSpeechExerciseImage } from '../../actions.ts';
import { Header } from './Header.tsx';
import { share } from './share.ts';

const NO_PHOTOS: string[] = [];

const MOST_DOTS = 13;

/** Of many photos only those around the page, in one row. */
function Dots({ page, count }: { page: number; count: number }) {
  const shown = Math.min(count, MOST_DOTS);
  const first = Math.max(Math.min(page - Math.floor(shown / 2), count - shown), 0);
  return (
    <View
      style={styles.dots}
      accessibilityRole="progressbar"
      accessibilityValue={{ min: 1, max: count, now: page + 1 }}
    >
      {Array.from({ length: shown }, (_, place) => first + place).map((dot) => (
        <View key={dot} style={[styles.dot, dot === page && styles.current]} />
      ))}
    </View>
  );
}

/** The gallery's photos one by one, to share or to delete. */
export function SinglePhotoScreen({ params }: ScreenProps<{ index?: number }>) {
  const photos = useAppSelector((state) => state.speech.images) ?? NO_PHOTOS;
  const dispatch = useAppDispatch();
  const { width } = useWindowDimensions();
  const pager = useRef<ScrollView>(null);
  const [shown, setShown] = useState({ photo: photos[params.index ?? 0], page: params.index ?? 0 });
  const [marked, setMarked] = useState('');
  const known = photos.indexOf(shown.photo);
  const page = known >= 0 ? known : Math.max(Math.min(shown.page, photos.length - 1), 0);
  const photo = photos[page];
  // A photo that comes late moves the others; one that was deleted makes room for the next.
  if (photo && (photo !== shown.photo || page !== shown.page)) setShown({ photo, page });

  // Whatever changes under it, the pager stands on a whole photo.
  const settled = useRef(page);
  settled.current = page;
  // biome-ignore lint/correctness/useExhaustiveDependencies: they move the photos
  useLayoutEffect(() => {
    const x = settled.current * width;
    return moveWhenDrawn(() => pager.current?.scrollTo({ x, animated: false }));
  }, [width, photos.length]);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const reached = Math.round(nativeEvent.contentOffset.x / width);
    // There may be hundreds: not each step of the finger draws them all.
    setShown((now) => (now.page === reached ? now : { photo: photos[reached], page: reached }));
  };
  const answer = (id: string) => {
    setMarked('');
    // The dialog can still be pressed while it fades.
    if (id !== 'delete' || !marked) return;
    if (photos.length <= 1) goBack();
    dispatch(removeSpeechExerciseImage(marked));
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
        onScroll={follow}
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
          onPress={() => photo && setMarked(photo)}
        />
        <Dots page={page} count={photos.length} />
      </View>
      <ActionModal
        visible={Boolean(marked)}
        title="Delete image?"
        subtitle="You are deleting the image. This process cannot be undone."
        actions={[
          { id: 'delete', title: 'Delete', color: 'danger' },
          { id: 'cancel', title: 'Cancel', type: 'textButton', color: 'textPrimary' },
        ]}
        onSelect={answer}
        onOutsidePress={() => answer('cancel')}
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
    // As wide as the button, so that the dots stand in the middle
    marginRight: 48,
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: colors.grayscale.b3mid },
  current: { backgroundColor: colors.brand.blue },
});
