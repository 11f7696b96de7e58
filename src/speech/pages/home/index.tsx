import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Image,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { HEADER_PLATFORM, IS_IOS, SPEECH_HEADER_HEIGHT } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { runIfSplashCompleted } from '#app/splash.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { ListHeader } from '#common/ListHeader.tsx';
import { disable, isEnabled } from '#common/oneTimeFlags.ts';
import { AppReviewPrompt } from '#common/review/AppReviewPrompt.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { scrollToNewContent } from '#common/scrollToNewContent.ts';
import { Tooltip } from '#common/Tooltip.tsx';
import { askForTrackingAuthorization, isInUITest } from '#common/tracking.ts';
import { t } from '#i18n/lookup.ts';
import { KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import { usePageChange } from '#packages/kavuni-ui/press/usePageChange.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { SpeechStatusBar } from '../../components/SpeechStatusBar.tsx';
import {
  closePopUp,
  SPEECH_ANNOTATION_POPUP_SHOW,
  SPEECH_ANNOTATION_SKIPPED_LEVELS,
} from '../../learningPath.ts';
import { lockOrientation, useHasLandscapePages } from '../../lockOrientation.ts';
import { playSwipe } from '../../swipeSounds.ts';
import { LPSkipPopup } from '../path/LPSkipPopup.tsx';
import { Catalog } from './Catalog.tsx';
import { HomeLandscape } from './HomeLandscape.tsx';
import { MovingPath, type PathHandle } from './MovingPath.tsx';
import { HEADER_SHIFT, PROFILE_TOOLTIP, SpeechHeader, type Tab } from './SpeechHeader.tsx';
import { handleStartUrl, tabOf } from './startUrl.ts';

const logger = createLogger('speech.home');
const PATHWAY_TOOLTIP = 'PathwayTooltip';
const DOUBLE_PRESS_MS = 500;
const POPUP_DELAY_MS = 300;
/** Distance from the left edge of the hint about the second tab to the middle of the page. */
const PATHWAY_HINT_SHIFT = 35;
/** A scroll event that moves the list further than this was not caused by a finger. */
const MAX_FINGER_STEP = 300;

type ScrollEvent = NativeSyntheticEvent<NativeScrollEvent>;

/**
 * Returns the current hint: first the one about the learning path, then the one about the profile. Each
 * is shown until it was closed once.
 */
function useHints() {
  const [hint, setHint] = useState<'pathway' | 'profile' | undefined>(() =>
    isEnabled(PATHWAY_TOOLTIP) ? 'pathway' : isEnabled(PROFILE_TOOLTIP) ? 'profile' : undefined,
  );
  const close = (closedHint: 'pathway' | 'profile', nextHint?: 'profile') => {
    disable(closedHint === 'pathway' ? PATHWAY_TOOLTIP : PROFILE_TOOLTIP);
    if (hint === closedHint) setHint(nextHint);
  };
  return { hint, close };
}

/**
 * Controls the dialog that introduces the learning path. Until it was closed once, it is shown if the service
 * has saved how many stages the child skips, even 0.
 */
function useWelcome() {
  const annotations = useAppSelector((state) => state.speech.user.annotations) ?? {};
  const isWelcomeDue =
    annotations[SPEECH_ANNOTATION_SKIPPED_LEVELS] !== undefined &&
    annotations[SPEECH_ANNOTATION_POPUP_SHOW] !== 'true';
  const [state, setState] = useState<'hidden' | 'visible' | 'alreadyShown'>('hidden');
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    isVisible: state === 'visible',
    show() {
      if (!isWelcomeDue || state !== 'hidden' || isInUITest()) return;
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        setState('visible');
        logEvent('speech:lpWelcomeModal:shown');
      }, POPUP_DELAY_MS);
    },
    close() {
      setState('alreadyShown');
      logEvent('speech:lpWelcomeModal:closed');
      closePopUp().catch((error) =>
        logger.warn('failed to save that the welcome was closed:', error),
      );
    },
  };
}

/** Returns a function that calculates how far and how fast the list has scrolled since the last call. */
function useScrollSteps() {
  const lastScroll = useRef({ offset: 0, time: 0 });
  return (offset: number, time: number | undefined) => {
    const delta = offset - lastScroll.current.offset;
    const elapsedMs = time === undefined ? 1 : Math.max(time - lastScroll.current.time, 1);
    lastScroll.current = { offset, time: time ?? 0 };
    return { delta, velocity: delta / elapsedMs };
  };
}

interface LayoutProps {
  tab: Tab;
  selectTab: (tab: Tab) => void;
  hints: ReturnType<typeof useHints>;
}

function Portrait({ tab, selectTab, hints }: LayoutProps) {
  const listRef = useRef<ScrollView>(null);
  const [scrollY] = useState(() => new Animated.Value(0));
  /** Scroll offset at which the header has slid up. */
  const [headerInter, setHeaderInter] = useState(HEADER_SHIFT);
  const scrollDirection = useRef<'up' | 'down'>('down');
  const scrollOffsets = useRef<Record<Tab, number>>({ catalog: 0, learningPath: 0 });
  const shownTab = useRef(tab);
  const lastPressAt = useRef(0);
  const { width } = useWindowDimensions();
  const getScrollStep = useScrollSteps();
  const scrollTo = (y: number, animated: boolean) => listRef.current?.scrollTo({ y, animated });
  const jumpTo = (y: number) => scrollToNewContent(() => scrollTo(y, false));

  const path = useRef<PathHandle>(null);

  const showCurrentStage = (stageOffset: number) => {
    scrollOffsets.current.learningPath = stageOffset;
    if (tab === 'learningPath') jumpTo(stageOffset);
  };

  const onTabPress = (next: Tab) => {
    if (next === tab) {
      const isDouble = Date.now() - lastPressAt.current < DOUBLE_PRESS_MS;
      lastPressAt.current = Date.now();
      if (isDouble) requestAnimationFrame(() => scrollTo(0, true));
    }
    selectTab(next);
  };

  // Each tab has its own scroll position.
  // biome-ignore lint/correctness/useExhaustiveDependencies: scrolls only when the tab changes
  useEffect(() => {
    if (shownTab.current === tab) return;
    shownTab.current = tab;
    return jumpTo(scrollOffsets.current[tab]);
  }, [tab]);

  const onScroll = ({ nativeEvent, timeStamp }: ScrollEvent) => {
    const { y } = nativeEvent.contentOffset;
    const { delta, velocity } = getScrollStep(y, timeStamp);
    scrollOffsets.current[shownTab.current] = y;
    if (hints.hint === 'profile' && y > 60) hints.close('profile');
    const nextDirection = delta > 0 ? 'down' : 'up';
    const distance = Math.abs(delta);
    if (
      nextDirection !== scrollDirection.current &&
      distance > 0.5 &&
      distance < MAX_FINGER_STEP &&
      y > 0
    ) {
      scrollDirection.current = nextDirection;
      setHeaderInter(
        nextDirection === 'down' ? y + HEADER_SHIFT : Math.max(HEADER_SHIFT, y - HEADER_SHIFT),
      );
    }
    if (tab === 'learningPath') path.current?.onScroll(y, velocity);
  };

  const translateY = scrollY.interpolate({
    inputRange: [headerInter - HEADER_SHIFT, headerInter],
    outputRange: [0, -HEADER_SHIFT],
    extrapolate: 'clamp',
  });
  const paneStyle = (pane: Tab) => (pane === tab ? undefined : styles.hiddenPane);
  return (
    <View style={styles.page}>
      <Animated.ScrollView
        ref={listRef}
        scrollEventThrottle={8}
        onScroll={Animated.event([{ nativeEvent: { contentOffset: { y: scrollY } } }], {
          useNativeDriver: true,
          listener: onScroll,
        })}
        onScrollEndDrag={playSwipe('y')}
        // The list can't scroll while another page covers it, so scroll when it is laid out again.
        onLayout={() => jumpTo(scrollOffsets.current[shownTab.current])}
        contentContainerStyle={styles.content}
      >
        <View style={styles.spacer} />
        <View style={paneStyle('catalog')} aria-hidden={tab !== 'catalog'}>
          <Catalog />
        </View>
        <View style={paneStyle('learningPath')} aria-hidden={tab !== 'learningPath'}>
          <MovingPath ref={path} onCurrentStage={showCurrentStage} />
        </View>
      </Animated.ScrollView>
      <ListHeader
        scroll={scrollY}
        pointerEvents="box-none"
        style={[styles.header, { transform: [{ translateY }] }]}
      >
        <SpeechHeader
          scrollValue={scrollY}
          tab={tab}
          interpolate={headerInter}
          showProfileTooltip={hints.hint === 'profile'}
          onTabChange={onTabPress}
          onProfileSelected={() => hints.close('profile')}
        />
        <PathwayHint
          hints={hints}
          width={Math.min(200, width / 2 + PATHWAY_HINT_SHIFT - 12)}
          height={130}
          style={styles.pathwayHint}
        />
      </ListHeader>
    </View>
  );
}

interface HintProps {
  hints: LayoutProps['hints'];
  width: number;
  height: number;
  style: object;
}

const PathwayHint = ({ hints, width, height, style }: HintProps) => (
  <Tooltip
    testID="pathwayTooltip"
    isVisible={hints.hint === 'pathway'}
    width={width}
    height={height}
    containerStyle={style}
    pointerStyle={styles.pointer}
    popover={
      <KavuniText variant="headline" style={styles.hintText}>
        {t('kavuni.speech.pages.catalog.index_tsx.findYourKidSPersonalizedCurriculumHere')}
      </KavuniText>
    }
    onClose={() => hints.close('pathway', 'profile')}
  />
);

/** A separate component, so that opening the tab resets the scroll offset and the rendered stages. */
function LandscapePath() {
  const getScrollStep = useScrollSteps();
  const path = useRef<PathHandle>(null);
  return (
    <ScrollView
      horizontal
      scrollEventThrottle={8}
      onScrollEndDrag={playSwipe('x')}
      onScroll={({ nativeEvent, timeStamp }) => {
        const { x } = nativeEvent.contentOffset;
        path.current?.onScroll(x, getScrollStep(x, timeStamp).velocity);
      }}
    >
      <MovingPath ref={path} horizontal />
    </ScrollView>
  );
}

function Landscape({ tab, selectTab, hints }: LayoutProps) {
  const { background } = useTheme();
  return (
    <View style={[styles.page, tab === 'catalog' ? styles.sky : { backgroundColor: background }]}>
      {tab === 'catalog' && (
        <Image source={pictures.natureScene} resizeMode="cover" style={styles.scene} />
      )}
      <SpeechHeader
        landscapeMode
        tab={tab}
        onTabChange={selectTab}
        onProfileSelected={() => hints.close('profile')}
      />
      {tab === 'catalog' ? (
        <ScrollView horizontal onScrollEndDrag={playSwipe('x')}>
          <HomeLandscape onTabChange={selectTab} />
        </ScrollView>
      ) : (
        <LandscapePath />
      )}
      <Tooltip
        isVisible={hints.hint === 'profile'}
        width={320}
        height={100}
        containerStyle={styles.profileHintWide}
        pointerStyle={styles.pointer}
        popover={
          <KavuniText variant="headline" style={styles.hintText}>
            {t('kavuni.speech.pages.catalog.index_tsx.everythingYouNeedToKnowAboutYourChildIsHere')}
          </KavuniText>
        }
        onClose={() => hints.close('profile')}
      />
      <PathwayHint hints={hints} width={300} height={100} style={styles.pathwayHintWide} />
    </View>
  );
}

/**
 * Returns whether the tutorial is completed and this page has been visible since. Until then a child may be
 * speaking in an exercise on top of this page.
 */
function useIsTutorialOver(navigation: ScreenProps['navigation']): boolean {
  const isTutorialCompleted = useAppSelector(
    (state) => state.config.isTutorialShown === 'completed',
  );
  const [isTutorialOver, setTutorialOver] = useState(false);
  useEffect(() => {
    if (!isTutorialCompleted || isTutorialOver) return;
    if (navigation.isFocused()) setTutorialOver(true);
    else return navigation.addListener('didFocus', () => setTutorialOver(true));
  }, [isTutorialCompleted, isTutorialOver, navigation]);
  return isTutorialOver;
}

/** The first page of a signed-in family. */
export function Home({ navigation, params }: ScreenProps<{ tab?: string }>) {
  const isTutorialDone = useIsTutorialOver(navigation);
  const [tab, setTab] = useState<Tab>('catalog');
  usePageChange(tab);
  const hints = useHints();
  const welcome = useWelcome();
  const Layout = useHasLandscapePages() ? Landscape : Portrait;

  const selectTab = (next: Tab) => {
    SpeechSoundController.playSwitch();
    if (next === tab) return;
    setTab(next);
    if (next !== 'learningPath') return;
    welcome.show();
    hints.close('pathway');
  };
  const latestSelectTab = useLatest(selectTab);

  useEffect(() => {
    SpeechStatusBar.setCustomColor('white');
    SpeechStatusBar.show();
    handleStartUrl((startTab) => latestSelectTab.current(startTab));
    lockOrientation();
  }, []);
  // A link may also select a tab while the page is open.
  const linkedTab = tabOf(params.tab);
  useEffect(() => {
    if (!linkedTab) return;
    latestSelectTab.current(linkedTab);
    navigation.setParams({ tab: undefined });
  }, [linkedTab, navigation]);
  useEffect(() => {
    if (!isTutorialDone) return;
    runIfSplashCompleted(() => {
      backgroundMusic.start();
      if (IS_IOS) askForTrackingAuthorization(false, 'catalog');
    });
  }, [isTutorialDone]);

  return (
    <>
      <StatusBar barStyle="dark-content" backgroundColor="white" />
      <Layout tab={tab} selectTab={selectTab} hints={hints} />
      {welcome.isVisible && <LPSkipPopup onClose={welcome.close} />}
      {isTutorialDone && <AppReviewPrompt openFeedback={() => navigate('FeedbackModal')} />}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  // The hidden tab must not make the page longer.
  content: { overflow: 'hidden' },
  spacer: { height: SPEECH_HEADER_HEIGHT + HEADER_PLATFORM },
  hiddenPane: { position: 'absolute', top: 0, left: '100%', width: '100%' },
  header: { position: 'absolute', top: 0, left: 0, right: 0, height: 300 },
  // The pointer is at the second tab for any page width.
  pathwayHint: {
    position: 'absolute',
    left: '50%',
    marginLeft: -PATHWAY_HINT_SHIFT,
    top: 110 + HEADER_PLATFORM,
  },
  pointer: { top: -10, left: 40 },
  hintText: { color: 'white' },
  // The colour of the scene's upper edge
  sky: { backgroundColor: '#A6E2FF' },
  scene: { position: 'absolute', left: 0, right: 0, bottom: 0, width: '100%', height: '45%' },
  profileHintWide: { position: 'absolute', left: 40, top: 110 },
  pathwayHintWide: { position: 'absolute', right: 40, top: 110 },
});
