import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { Animated, type ScrollView, StatusBar, StyleSheet, View } from 'react-native';
import { openChild } from '#app/navigation/appSwitch.ts';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { Coverable } from '#common/Coverable.tsx';
import { errorMessage } from '#common/failure.ts';
import { Gallery, Section } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import { logContentViewed, logError, logEvent } from '#sdk/analytics/index.ts';
import { config } from '#sdk/config.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { changeActivation } from '../../actions.ts';
import { MLConsentModal } from '../../consents/MLConsentModal.tsx';
import { startGame } from '../../launcher.ts';
import { downloadGame } from '../../packages.ts';
import type { GameRecord } from '../../record.ts';
import { GameSettingsContainer } from '../../settings/GameSettingsContainer.tsx';
import { marginTop } from '../../settingsSchema.ts';
import { tellFailure } from '../../tellFailure.ts';
import { AnimatedHeader } from '../components/AnimatedHeader.tsx';
import { MARGIN, useTextMargin } from '../components/column.ts';
import { DrawingsGallery } from '../components/DrawingsGallery.tsx';
import { GameActionButton, needsConsent } from '../components/GameActionButton.tsx';
import { GameDetailHeader } from '../components/GameDetailHeader.tsx';
import { GameVersionDebug } from '../components/GameVersionDebug.tsx';
import { SceneCategories } from '../components/SceneCategories.tsx';
import { SimilarGames } from '../components/SimilarGames.tsx';
import { Skills } from '../components/Skills.tsx';

/** Child mode must be open before a game can start on top of it. */
const START_DELAY_MS = 1500;
const SETTINGS_SCROLL_DELAY_MS = 200;
const TOP_SCROLL_DELAY_MS = 150;

function play(game: GameRecord): void {
  openChild();
  setTimeout(() => {
    startGame(game).catch((error) =>
      logError('child-game', error, { gameid: game.gameId, gamename: game.uniqueName }),
    );
  }, START_DELAY_MS);
}

/**
 * Replaces a connection error with the "no connection" text. The school edition also puts that text before
 * other errors.
 */
function toMessage(text: string): string {
  const message = errorMessage(text);
  return deviceinfo.edition === 'school' || message === t('no-connection') ? message : text;
}

const showFailure = (error: unknown) => tellFailure(error, toMessage);

/** Downloads the game when it is added, whichever button the parent uses. */
function useDownload({ isActive, downloadTask }: GameRecord): void {
  const wasActive = useRef(isActive);
  useEffect(() => {
    if (isActive && !wasActive.current) downloadGame(downloadTask);
    wasActive.current = isActive;
  }, [isActive, downloadTask]);
}

interface GameDetailProps {
  game: GameRecord;
  navigation: Pick<Navigation, 'navigate'>;
  openMaterials: () => void;
}

/** A game's page for parents. */
export function GameDetail({ game, navigation, openMaterials }: GameDetailProps) {
  const { gameId, uniqueName, isActive, labels, images } = game;
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.common.language);
  const childId = useAppSelector((state) => state.common.child?.id);
  const [isConsentOpen, setConsentOpen] = useState(false);
  const textMargin = useTextMargin();
  const inset = { paddingHorizontal: textMargin };
  /** Padding for components that already have `MARGIN`. */
  const column = { paddingHorizontal: textMargin - MARGIN };
  const scrollView = useRef<ScrollView>(null);
  const settingsY = useRef<number>(undefined);
  const offset = useRef(new Animated.Value(0)).current;
  const handleScroll = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: true,
      }),
    [offset],
  );
  useDownload(game);

  const scrollTo = useCallback((y: number, delay: number) => {
    setTimeout(() => scrollView.current?.scrollTo({ y, animated: true }), delay);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a visit is counted once.
  useEffect(() => logContentViewed('game', uniqueName), []);

  const shownGameId = useRef(gameId);
  useEffect(() => {
    if (shownGameId.current !== gameId) scrollTo(0, TOP_SCROLL_DELAY_MS);
    shownGameId.current = gameId;
  }, [gameId, scrollTo]);

  const setGameActive = (on: boolean) => dispatch(changeActivation(gameId, on, showFailure));
  const openConsent = needsConsent(game) ? () => setConsentOpen(true) : undefined;

  function remove(): void {
    logEvent('family:games:deactivate-game', { gameId });
    setGameActive(false);
  }

  // Remounts components for another game or child, so that they don't keep their state.
  const key = `${childId}/${gameId}`;
  return (
    <View style={[styles.page, { paddingTop: marginTop() }]}>
      <StatusBar barStyle={deviceinfo.edition === 'school' ? 'light-content' : 'dark-content'} />
      <Coverable isCovered={isConsentOpen}>
        <AnimatedHeader
          leftMode="back"
          title={game.visibleName}
          titleImage={{ uri: game.icon }}
          scrollValue={offset}
          rightComponent={
            <GameActionButton
              game={game}
              navigation={navigation}
              apperance="default"
              header
              onPress={() =>
                isActive ? play(game) : openConsent ? openConsent() : setGameActive(true)
              }
            />
          }
        />
        <Animated.ScrollView
          ref={scrollView}
          automaticallyAdjustKeyboardInsets
          scrollEventThrottle={8}
          onScroll={handleScroll}
          contentContainerStyle={styles.content}
        >
          <View style={column}>
            <GameDetailHeader
              game={game}
              navigation={navigation}
              buttons={
                isActive ? (
                  <>
                    <Button title={t('games.action.remove')} apperance="subtle" onPress={remove} />
                    <Button title={t('games.action.open')} onPress={() => play(game)} />
                  </>
                ) : openConsent ? (
                  <GameActionButton game={game} navigation={navigation} onPress={openConsent} />
                ) : (
                  <GameActionButton
                    game={game}
                    navigation={navigation}
                    size="medium"
                    apperance="default"
                  />
                )
              }
            />
          </View>
          {labels['no-settings'] !== 'yes' && (
            <View
              onLayout={({ nativeEvent }) => {
                settingsY.current = nativeEvent.layout.y;
              }}
              style={inset}
            >
              <GameSettingsContainer
                game={game}
                language={language}
                openMaterials={openMaterials}
                tellFailure={showFailure}
                onLoad={() => {
                  if (settingsY.current !== undefined)
                    scrollTo(settingsY.current, SETTINGS_SCROLL_DELAY_MS);
                }}
              />
            </View>
          )}
          {labels['multi-scene'] === 'true' && (
            <SceneCategories game={game} navigation={navigation} edge={textMargin} />
          )}
          <View style={[styles.about, inset]}>
            <Section text={t('games.overview')} />
            {images.length > 0 && <Gallery images={images} edge={textMargin} />}
            <KavuniText variant="body" style={images.length === 0 && styles.gap}>
              {game.description}
            </KavuniText>
            <Divider size="thin" style={styles.rule} />
            <Section text={t('games.acquirements')} />
            <Skills game={game} />
            <Divider size="thin" style={styles.rule} />
          </View>
          <DrawingsGallery key={`drawings/${key}`} game={game} />
          <View style={column}>
            <SimilarGames game={game} navigation={navigation} />
            {config().environment !== 'production' && (
              <GameVersionDebug key={`versions/${key}`} game={game} />
            )}
          </View>
        </Animated.ScrollView>
      </Coverable>
      {isConsentOpen && (
        <View style={StyleSheet.absoluteFill}>
          <MLConsentModal onChange={() => setConsentOpen(false)} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { paddingBottom: 32 },
  about: { paddingTop: 24 },
  gap: { marginTop: 12 },
  rule: { marginVertical: 24 },
});
