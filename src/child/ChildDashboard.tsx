import { useEffect, useEffectEvent, useState } from 'react';
import { Animated, BackHandler, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { closeGameSettings } from '#app/actions.ts';
import {
  CHILD_CARD_MARGIN,
  CHILD_CARD_SIZE,
  CHILD_HEADER_MARGINS,
  IS_IPAD,
  r,
} from '#app/constants/layout.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { Coverable } from '#common/Coverable.tsx';
import { ContextModal } from '#common/contextMenu/ContextModal.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { useIsPastFirstFrame } from '#common/useIsPastFirstFrame.ts';
import { useFetchWhileMissing } from '#common/useWhileMissing.ts';
import { fetchGamesAndCategories } from '#games/actions.ts';
import { maxLevel } from '#games/path/levels.ts';
import { levelStarCount } from '#games/stars.ts';
import { ScaleToFit } from '#packages/kavuni-ui/ScaleToFit.tsx';
import { orientation } from '#sdk/native/orientation.ts';
import { Background } from './background/Background.tsx';
import { CurriculumNotice } from './CurriculumNotice.tsx';
import { Header } from './header/Header.tsx';
import { createPages } from './pages.ts';
import { LearningPathPage } from './path/LearningPathPage.tsx';
import { AvatarScroller } from './rows/AvatarScroller.tsx';
import { CategoryScroller } from './rows/CategoryScroller.tsx';
import { GameScroller } from './rows/GameScroller.tsx';
import { SceneScroller } from './rows/SceneScroller.tsx';
import { ChildGameSettings } from './settings/ChildGameSettings.tsx';
import { KavuniThemeSong } from './themeSong.ts';
import { useMode } from './useMode.ts';

/** Doesn't play during games, which have their own music. */
function useThemeSong(): void {
  const isInGame = useAppSelector((state) => state.games.isInGame);
  const childId = useAppSelector((state) => state.common.child?.id ?? '');
  // Read the level from the database: right after the app's start, the store doesn't have it yet.
  const startSong = useEffectEvent(() => KavuniThemeSong.startThemeSong(maxLevel(childId) + 1));
  useEffect(() => {
    if (isInGame) return;
    startSong();
    return KavuniThemeSong.stopThemeSong;
  }, [isInGame]);
}

/** The URL's `page` selects a row of cards or the learning path. */
export function ChildDashboard() {
  const dispatch = useAppDispatch();
  const insets = useSafeAreaInsets();
  const {
    page = 'home',
    category,
    sceneCategory,
    game,
    game_settings,
  } = useAppSelector((state) => state.navigation.url.query);
  const { child, profile, childModes, cloud } = useAppSelector((state) => state.common);
  const { list: games, categories } = useAppSelector((state) => state.games);
  const [pages] = useState(() => createPages(store));
  const [scrollAnim] = useState(() => new Animated.Value(1));
  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x: scrollAnim } } }], {
      useNativeDriver: true,
    }),
  );
  // The learning path takes long to render, so show the rest of the page first
  const canRenderPath = useIsPastFirstFrame();
  useThemeSong();
  useMode();

  useEffect(() => orientation.lockToLandscape(), []);
  useFetchWhileMissing(games.length === 0 || categories.length === 0, () =>
    dispatch(fetchGamesAndCategories()),
  );

  const goBack = useEffectEvent(() => {
    if (page !== 'category' && page !== 'avatars') return false;
    pages.back();
    return true;
  });
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => goBack());
    return () => subscription.remove();
  }, []);

  const language = child?.language || profile?.language || '';
  const activeCategory = categories.find(({ name }) => name === category);
  const level = child?.level || 1;
  const levelStars = child?.levelStarCount ?? 0;
  const rowProps = { games, language, onScroll };

  return (
    <View style={styles.dashboard}>
      <StatusBar hidden translucent />
      <ContextModal>
        <CurriculumNotice>
          <Coverable isCovered={Boolean(game_settings)}>
            <Background scrollAnim={scrollAnim} page={page} category={activeCategory} />
            {canRenderPath && childModes.includes('lp') && <LearningPathPage page={page} />}
            <ScaleToFit width={MIN_WIDTH} height={MIN_HEIGHT}>
              <View
                pointerEvents="box-none"
                style={[
                  styles.header,
                  {
                    paddingLeft: Math.max(CHILD_HEADER_MARGINS, insets.left),
                    paddingRight: Math.max(CHILD_HEADER_MARGINS, insets.right),
                  },
                ]}
              >
                <Header
                  child={child}
                  language={language}
                  page={page}
                  activeCategory={activeCategory}
                  activeModes={childModes}
                  childLevel={level}
                  childLevelProgress={levelStars}
                  childLevelMax={levelStarCount(level + 1)}
                  disableGamificationBar={cloud.configs['disable-avatar-button'] === 'yes'}
                  backToCategories={pages.back}
                  openAvatars={pages.openAvatars}
                  changePage={pages.openPage}
                />
              </View>
              <View pointerEvents="box-none" style={styles.content}>
                <View pointerEvents="box-none" style={styles.rows}>
                  {childModes.includes('category') && (
                    <>
                      <CategoryScroller
                        {...rowProps}
                        isOpen={page === 'home'}
                        categories={categories}
                        pressedCategory={pages.openCategory}
                      />
                      <GameScroller
                        {...rowProps}
                        isOpen={page === 'category'}
                        category={activeCategory}
                        openSceneCategory={pages.openSceneCategory}
                        backToCategories={pages.back}
                      />
                      <SceneScroller
                        isOpen={page === 'scene'}
                        gameId={game}
                        sceneCategory={sceneCategory}
                        games={games}
                        onScroll={onScroll}
                        backToCategory={pages.backToCategory}
                      />
                    </>
                  )}
                  {page === 'avatars' && (
                    <AvatarScroller
                      level={level}
                      levelStarCount={levelStars}
                      onScroll={onScroll}
                      backToCategories={pages.back}
                    />
                  )}
                </View>
              </View>
            </ScaleToFit>
          </Coverable>
          {game_settings && (
            <ChildGameSettings
              key={game_settings}
              gameId={game_settings}
              close={() => dispatch(closeGameSettings())}
            />
          )}
        </CurriculumNotice>
      </ContextModal>
    </View>
  );
}

/** Width that fits the header with all its buttons. */
const MIN_WIDTH = r(500, 590, 600, 660);
/** Height that fits the cards, which take four fifths of it. */
const MIN_HEIGHT = 1.25 * (CHILD_CARD_SIZE + 2 * CHILD_CARD_MARGIN);

const styles = StyleSheet.create({
  dashboard: { flex: 1, backgroundColor: 'white', overflow: 'hidden' },
  header: { flex: 1, paddingTop: CHILD_HEADER_MARGINS, zIndex: 1 },
  content: { flex: 4 },
  rows: { position: 'absolute', inset: 0, top: IS_IPAD ? 2 * CHILD_CARD_MARGIN : 0 },
});
