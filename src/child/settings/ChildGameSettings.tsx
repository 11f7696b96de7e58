import { useEffect, useEffectEvent } from 'react';
import { Image, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { colors, FAMILY_MARGIN, IS_ANDROID, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { AppContainer } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { useBackKey } from '#common/useBackKey.ts';
import { gameImageUrls } from '#games/pictures.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { play } from '../play.ts';
import { ChildGameSettingsRoot } from './ChildGameSettingsRoot.tsx';

/** Child mode extends behind Android's navigation bar, which may be at the bottom or at a side. */
const INSET_EDGES: Edge[] = IS_ANDROID ? ['left', 'right', 'bottom'] : [];

/**
 * Must be rendered before the settings' screens: the handler that was registered last is called
 * first, and the Back key has to close an inner screen first.
 */
function BackKeyHandler({ close }: { close: () => void }) {
  useBackKey(close);
  return null;
}

/** Opens on top of child mode, after a parent has passed the parental gate. */
export function ChildGameSettings({ gameId, close }: { gameId: string; close: () => void }) {
  const game = useAppSelector((state) => state.games.listKv[gameId]);
  const { width } = useWindowDimensions();
  const isMissing = !game;
  const closeSettings = useEffectEvent(close);
  // If the game no longer exists, close the settings, or the child keeps the parent's permissions.
  useEffect(() => {
    if (isMissing) closeSettings();
  }, [isMissing]);

  if (!game) return null;
  const start = () => {
    if (!game.isActive) return;
    play(game, 'child-game', { gameid: gameId, gamename: game.uniqueName });
    close();
  };
  return (
    <SafeAreaView
      edges={INSET_EDGES}
      style={[StyleSheet.absoluteFill, styles.dimmed]}
      accessibilityViewIsModal
    >
      <BackKeyHandler close={close} />
      <View style={[styles.box, width < MIN_SIDE_BY_SIDE_WIDTH && styles.narrow]}>
        <View style={styles.game}>
          <ScrollView contentContainerStyle={styles.about}>
            {game.icon ? (
              <View style={styles.top}>
                <View style={styles.closeButtonSpace} />
                <FirstImage
                  urls={gameImageUrls(game, game.icon)}
                  style={styles.icon}
                  resizeMode="contain"
                />
                <View style={styles.balancingSpace} />
              </View>
            ) : null}
            <AppText variant="title" accessibilityRole="header" style={styles.centered}>
              {game.visibleName}
            </AppText>
            <AppText variant="body2" style={styles.centered}>
              {game.categoryTitle}
            </AppText>
            <AppText variant="body1" style={[styles.centered, styles.summary]}>
              {game.summary}
            </AppText>
            <Pressable
              testID="openGame"
              accessibilityRole="button"
              disabled={!game.isActive}
              style={({ pressed }) => [styles.open, (pressed || !game.isActive) && styles.faint]}
              onPress={start}
            >
              <AppText variant="buttonWhite">{t('games.action.open')}</AppText>
            </Pressable>
          </ScrollView>
        </View>
        <View style={styles.settings}>
          <AppContainer navigator={ChildGameSettingsRoot} onNavigator={setTopLevelNavigator} />
        </View>
        <Pressable
          testID="closeGameSettings"
          accessibilityRole="button"
          accessibilityLabel={t('parentalZone.cancelText')}
          style={({ pressed }) => [styles.close, pressed && styles.faint]}
          onPress={close}
        >
          <Image source={pictures.childBack} style={styles.closePicture} />
        </Pressable>
      </View>
    </SafeAreaView>
  );
}

/** In a narrower window, such as a split screen, the settings are below the game's description. */
const MIN_SIDE_BY_SIDE_WIDTH = 480;
const CLOSE_BUTTON_INSET = FAMILY_MARGIN / 2;
const CLOSE_BUTTON_SIZE = 56;
const CLOSE_BUTTON_SPACE = CLOSE_BUTTON_INSET + CLOSE_BUTTON_SIZE + 6;

const styles = StyleSheet.create({
  dimmed: {
    zIndex: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
    paddingHorizontal: IS_X ? 16 : 0,
  },
  box: {
    width: '100%',
    height: '100%',
    maxWidth: 900,
    maxHeight: 600,
    flexDirection: 'row',
    borderRadius: IS_IPAD ? 24 : 0,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  narrow: { flexDirection: 'column' },
  game: { flex: 2 },
  about: { alignItems: 'center', paddingTop: 24, paddingBottom: 24 },
  settings: { flex: 3, borderLeftWidth: 1, borderLeftColor: colors.whiteThree },
  // Centres the icon, but on small phones keeps it beside the close button
  top: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch' },
  closeButtonSpace: { width: CLOSE_BUTTON_SPACE },
  balancingSpace: { width: CLOSE_BUTTON_SPACE, flexShrink: 1 },
  icon: { width: 128, height: 128, marginBottom: 8, backgroundColor: 'white' },
  centered: { textAlign: 'center' },
  summary: { marginVertical: 12, marginHorizontal: 24 },
  open: {
    paddingVertical: 10,
    paddingHorizontal: 40,
    borderRadius: 32,
    backgroundColor: colors.azure,
  },
  faint: { opacity: 0.5 },
  close: {
    position: 'absolute',
    top: CLOSE_BUTTON_INSET,
    left: CLOSE_BUTTON_INSET,
    width: CLOSE_BUTTON_SIZE,
    height: CLOSE_BUTTON_SIZE,
    borderRadius: CLOSE_BUTTON_SIZE / 2,
    backgroundColor: colors.azure,
  },
  closePicture: { width: '100%', height: '100%' },
});
