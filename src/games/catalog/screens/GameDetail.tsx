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
import { MARGIN, useEdge } from '../components/column.ts';
import { DrawingsGallery } from '../components/DrawingsGallery.tsx';
import { GameActionButton, needsConsent } from '../components/GameActionButton.tsx';
import { GameDetailHeader } from '../components/GameDetailHeader.tsx';
import { GameVersionDebug } from '../components/GameVersionDebug.tsx';
import { SceneCategories } from '../components/SceneCategories.tsx';
import { SimilarGames } from '../components/SimilarGames.tsx';
import { Skills } from '../components/Skills.tsx';

/** The child's page must have come up before a game can open over it. */
const START_DELAY = 1500;
const SETTINGS_DELAY = 200;
const TOP_DELAY = 150;

/** Leaves for the child's side of the app, and plays there. */
function play(game: GameRecord): void {
  openChild();
  setTimeout(() => {
    startGame(game).catch((error) =>
      logError('child-game', error, { gameid: game.gameId, gamename: game.uniqueName }),
    );
  }, START_DELAY);
}

/** A teacher hears of the connection first, whatever has failed. */
function inWords(text: string): string {
  const message = errorMessage(text);
  return deviceinfo.edition === 'school' || message === t('no-connection') ? message : text;
}

const tell = (error: unknown) => tellFailure(error, inWords);

/** Fetches a game as soon as the child has got it, whichever button gave it. */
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

/** A game's own page: to add it, to play it, to set it and to read what it is good for. */
export function GameDetail({ game, navigation, openMaterials }: GameDetailProps) {
  const { gameId, uniqueName, isActive, labels, images } = game;
  const dispatch = useAppDispatch();
  const language = useAppSelector((state) => state.common.language);
  const childId = useAppSelector((state) => state.common.child?.id);
  const [asksConsent, setAsksConsent] = useState(false);
  const edge = useEdge();
  const inset = { paddingHorizontal: edge };
  /** For what has the phone's margin already. */
  const column = { paddingHorizontal: edge - MARGIN };
  const scroll = useRef<ScrollView>(null);
  const settingsAt = useRef<number>(undefined);
  const offset = useRef(new Animated.Value(0)).current;
  const follow = useMemo(
    () =>
      Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
        useNativeDriver: true,
      }),
    [offset],
  );
  useDownload(game);

  const scrollTo = useCallback((y: number, delay: number) => {
    setTimeout(() => scroll.current?.scrollTo({ y, animated: true }), delay);
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a visit is counted once.
  useEffect(() => logContentViewed('game', uniqueName), []);

  const shown = useRef(gameId);
  useEffect(() => {
    if (shown.current !== gameId) scrollTo(0, TOP_DELAY);
    shown.current = gameId;
  }, [gameId, scrollTo]);

  const changeGame = (on: boolean) => dispatch(changeActivation(gameId, on, tell));
  const ask = needsConsent(game) ? () => setAsksConsent(true) : undefined;

  function remove(): void {
    logEvent('family:games:deactivate-game', { gameId });
    changeGame(false);
  }

  // Nothing that one game or child has brought along may stay for another.
  const key = `${childId}/${gameId}`;
  return (
    <View style={[styles.page, { paddingTop: marginTop() }]}>
      <StatusBar barStyle={deviceinfo.edition === 'school' ? 'light-content' : 'dark-content'} />
      <Coverable isCovered={asksConsent}>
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
              onPress={() => (isActive ? play(game) : ask ? ask() : changeGame(true))}
            />
          }
        />
        <Animated.ScrollView
          ref={scroll}
          automaticallyAdjustKeyboardInsets
          scrollEventThrottle={8}
          onScroll={follow}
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
                ) : ask ? (
                  <GameActionButton game={game} navigation={navigation} onPress={ask} />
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
                settingsAt.current = nativeEvent.layout.y;
              }}
              style={inset}
            >
              <GameSettingsContainer
                game={game}
                language={language}
                openMaterials={openMaterials}
                tellFailure={tell}
                onLoad={() => {
                  if (settingsAt.current !== undefined)
                    scrollTo(settingsAt.current, SETTINGS_DELAY);
                }}
              />
            </View>
          )}
          {labels['multi-scene'] === 'true' && (
            <SceneCategories game={game} navigation={navigation} edge={edge} />
          )}
          <View style={[styles.about, inset]}>
            <Section text={t('games.overview')} />
            {images.length > 0 && <Gallery images={images} edge={edge} />}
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
      {asksConsent && (
        <View style={StyleSheet.absoluteFill}>
          <MLConsentModal onChange={() => setAsksConsent(false)} />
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
