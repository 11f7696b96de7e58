import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IPAD_OS } from '#app/constants/layout.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { disable, isEnabled } from '#common/oneTimeFlags.ts';
import { PAGE_TOP } from '#common/PageFrame.tsx';
import { Tooltip } from '#common/Tooltip.tsx';
import { useDelay } from '#common/useDelay.ts';
import { t } from '#i18n/lookup.ts';
import {
  colors,
  Icon,
  KavuniText,
  Navigation,
  Pressable,
  TextButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { ChildPicture } from '../../components/ChildPicture.tsx';
import { getSpeechImages } from '../../photos.ts';
import { RowButton } from './RowButton.tsx';
import { Summary } from './Summary.tsx';
import { SyllableReports, syllableTabs } from './SyllableReports.tsx';
import type { SyllableGroup } from './syllables.ts';
import { useFreshProgress, usePractice } from './usePractice.ts';

const TEXT_PREFIX = 'kavuni.speech.pages.profile';
const HINT_FLAGS = { kids: 'MultiKidTooltip', syllables: 'SyllablesTooltip' } as const;
const FIRST_HINT_DELAY_MS = 500;
const NEXT_HINT_DELAY_MS = IS_IPAD_OS ? 2000 : 1000;
const NO_PHOTOS: string[] = [];

type Hint = keyof typeof HINT_FLAGS;

/**
 * Returns the current hint. The first visit begins with the hint about several children. The hint about
 * sounds follows when the first hint is closed, or on the next visit.
 */
function useHints() {
  const [hint, setHint] = useState<Hint>();
  const delay = useDelay();
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the page is mounted
  useEffect(() => {
    const dueHint = (['kids', 'syllables'] as const).find((which) => isEnabled(HINT_FLAGS[which]));
    if (!dueHint) return;
    delay(() => setHint(dueHint), FIRST_HINT_DELAY_MS);
    return () => disable(HINT_FLAGS[dueHint]);
  }, []);
  const close = (closedHint: Hint) => {
    if (hint !== closedHint) return;
    disable(HINT_FLAGS[closedHint]);
    setHint(undefined);
    if (closedHint === 'syllables') return;
    delay(() => {
      if (IS_IPAD_OS) disable(HINT_FLAGS.syllables);
      setHint('syllables');
    }, NEXT_HINT_DELAY_MS);
  };
  return { hint, close };
}

type Hints = ReturnType<typeof useHints>;

interface ProfileHintProps {
  hints: Hints;
  which: Hint;
  text: string;
  size: { width: number; height: number };
}

const ProfileHint = ({ hints, which, text, size }: ProfileHintProps) => (
  <Tooltip
    testID={HINT_FLAGS[which]}
    isVisible={hints.hint === which}
    {...size}
    containerStyle={which === 'kids' ? styles.kidsHint : styles.syllablesHint}
    pointerStyle={which === 'kids' ? styles.kidsPointer : styles.syllablesPointer}
    popover={
      <KavuniText variant="headline" style={styles.hintText}>
        {text}
      </KavuniText>
    }
    onClose={() => hints.close(which)}
  />
);

function SwitchChildButton({ userId, onPress }: { userId: string; onPress: () => void }) {
  const { primary } = useTheme();
  return (
    <Pressable
      testID="SwitchButton"
      accessibilityRole="button"
      accessibilityLabel={t('kavuni.shared.settingsList_tsx.switchChild')}
      onPress={() => {
        logEvent('speech:switchUser:parentalGate');
        navigate('ParentalGate', { page: 'SwitchUser' });
        onPress();
      }}
      style={({ pressed }) => [styles.switch, pressed && styles.pressed]}
    >
      <ChildPicture userId={userId} size={48} style={styles.face} />
      <Icon name="chevron-down" size={24} color={primary} />
    </Pressable>
  );
}

function openGallery(ref: 'see-all-button' | 'photo'): void {
  navigate('Gallery', {});
  logEvent('speech:profile:gallery', { ref });
}

function PhotoPreview({ userId }: { userId: string }) {
  const [latestPhoto] = useAppSelector((state) => state.speech.userImages[userId]) ?? NO_PHOTOS;
  const dispatch = useAppDispatch();
  useEffect(() => {
    dispatch(getSpeechImages());
  }, [dispatch]);
  if (!latestPhoto)
    return (
      <View style={styles.noPhotos}>
        <Image source={pictures.noPhotos} style={styles.noPhotosPicture} />
        <KavuniText variant="body" color="textSecondary" style={styles.centred}>
          {t(`${TEXT_PREFIX}.index_tsx.photosTakenDuringPracticesWillBeHere`)}
        </KavuniText>
      </View>
    );
  return (
    <View>
      <View style={styles.photosHead}>
        <KavuniText variant="title1" accessibilityRole="header">
          {t(`${TEXT_PREFIX}.report_tsx.photos`)}
        </KavuniText>
        <TextButton
          size="small"
          title={t('wiki.seeAll')}
          testID="seeAllPhotos"
          onPress={() => openGallery('see-all-button')}
        />
      </View>
      <Pressable
        testID="latestPhoto"
        accessibilityRole="imagebutton"
        accessibilityLabel={t(`${TEXT_PREFIX}.report_tsx.photos`)}
        onPress={() => openGallery('photo')}
      >
        <Image source={{ uri: latestPhoto }} style={styles.photo} />
      </Pressable>
    </View>
  );
}

function Today() {
  const { userId, goal, minutesToday } = usePractice();
  return (
    <Summary
      userId={userId}
      title={t(`${TEXT_PREFIX}.progress_tsx.today`)}
      completed={minutesToday}
      total={goal}
      bottom={
        <RowButton
          title={t(`${TEXT_PREFIX}.report_tsx.seeLastSevenDays`)}
          onPress={() => {
            logEvent('speech:profile:progress');
            navigate('ChildProgress');
          }}
        />
      }
    />
  );
}

function Reports({ hints }: { hints: Hints }) {
  const [group, setGroup] = useState<SyllableGroup>('early');
  const { width } = useWindowDimensions();
  return (
    <View style={styles.reports}>
      <SyllableReports
        values={syllableTabs()}
        selectedValue={group}
        onChange={(next) => {
          setGroup(next);
          hints.close('syllables');
        }}
      />
      <KavuniText variant="caption" color="textSecondary" style={styles.note}>
        {t(`${TEXT_PREFIX}.report_tsx.everyChildIsDifferent`)}
      </KavuniText>
      <ProfileHint
        hints={hints}
        which="syllables"
        // Narrow phones have less than 320 points of space.
        size={{ width: IS_IPAD_OS ? 330 : Math.min(320, width - 44), height: 130 }}
        text={t(
          `${TEXT_PREFIX}.profile_tsx.thisInteractiveSpeechReportWillShowYouWhatYourChildHasAchieved`,
        )}
      />
    </View>
  );
}

const Heading = ({ children }: { children: string }) => (
  <KavuniText variant="title2" accessibilityRole="header" style={styles.heading}>
    {children}
  </KavuniText>
);

/** A page for parents about the active child. */
export function ChildProfile() {
  const user = useAppSelector((state) => state.speech.user);
  const { secondaryBackground } = useTheme();
  const { width } = useWindowDimensions();
  const hints = useHints();
  useFreshProgress();
  const userId = user.userId ?? '';
  const title = user.annotations?.name || t('kavuni.speech.components.settingsList_tsx.myChild');
  const right = <SwitchChildButton userId={userId} onPress={() => hints.close('kids')} />;
  const background = { backgroundColor: secondaryBackground };
  return (
    <View style={[styles.page, background]}>
      {IS_IPAD_OS ? (
        <>
          <Navigation.Bar
            title={title}
            left={<Navigation.BackItem Icon={<Icon name="chevron-left" />} apperance="subtle" />}
            right={right}
            style={styles.bar}
          />
          <ScrollView contentContainerStyle={[styles.columns, width < 700 && styles.narrow]}>
            <View style={styles.column}>
              <Heading>{t(`${TEXT_PREFIX}.report_tsx.exerciseTime`)}</Heading>
              <Today />
              <PhotoPreview userId={userId} />
            </View>
            <View style={styles.column}>
              <Heading>{t(`${TEXT_PREFIX}.report_tsx.syllableReports`)}</Heading>
              <Reports hints={hints} />
            </View>
          </ScrollView>
        </>
      ) : (
        <Navigation.Page
          title={title}
          right={right}
          containerStyle={background}
          barAnimatedBackgroundColor={secondaryBackground}
          contentContainerStyle={styles.content}
        >
          <View style={styles.list}>
            <Today />
            <Reports hints={hints} />
            <PhotoPreview userId={userId} />
          </View>
        </Navigation.Page>
      )}
      <ProfileHint
        hints={hints}
        which="kids"
        size={IS_IPAD_OS ? { width: 300, height: 100 } : { width: 240, height: 130 }}
        text={t(`${TEXT_PREFIX}.profile_tsx.haveMultipleChildProfilesSwitchBetweenThemHere`)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { paddingTop: PAGE_TOP },
  content: { paddingBottom: 32 },
  list: { gap: 24, paddingTop: 16, paddingHorizontal: 16 },
  columns: { flexDirection: 'row', gap: 24, paddingHorizontal: 24, paddingBottom: 32 },
  narrow: { flexDirection: 'column' },
  column: { flex: 1, gap: 16 },
  heading: { marginTop: 8 },
  reports: { zIndex: 1 },
  note: { marginTop: 12, marginHorizontal: 16 },
  switch: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  // The default background of `ChildPicture` is the same grey as the page.
  face: { backgroundColor: colors.grayscale.b2mid },
  pressed: { opacity: 0.6 },
  photosHead: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: 12,
  },
  photo: { width: '100%', aspectRatio: 1, borderRadius: 24 },
  noPhotos: { alignItems: 'center', gap: 12, paddingVertical: 16 },
  noPhotosPicture: { width: 240, height: 160 },
  centred: { textAlign: 'center' },
  hintText: { color: 'white' },
  kidsHint: { position: 'absolute', top: 72 + PAGE_TOP, right: 16, zIndex: 2 },
  kidsPointer: { left: IS_IPAD_OS ? 232 : 172 },
  syllablesHint: { position: 'absolute', top: 72, left: 12, zIndex: 1 },
  syllablesPointer: { left: 56 },
});
