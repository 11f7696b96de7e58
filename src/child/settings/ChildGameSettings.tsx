import { useEffect, useEffectEvent } from 'react';
import {
  BackHandler,
  Image,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';
import { colors, FAMILY_MARGIN, IS_ANDROID, IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { AppContainer } from '#app/navigation/navigators/index.ts';
import { setTopLevelNavigator } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { pictures } from '#assets/pictures/index.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { gamePictures } from '#games/pictures.ts';
import { t } from '#i18n/lookup.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { play } from '../play.ts';
import { ChildGameSettingsRoot } from './ChildGameSettingsRoot.tsx';

/** The child's page lies below Android's Back and Home, which may stand at either side. */
const EDGES: Edge[] = IS_ANDROID ? ['left', 'right', 'bottom'] : [];

/** Stands before the screens, whose own way back comes first: the phone asks the last one first. */
function BackKey({ close }: { close: () => void }) {
  const closeByKey = useEffectEvent(close);
  useEffect(() => {
    const key = BackHandler.addEventListener('hardwareBackPress', () => {
      closeByKey();
      return true;
    });
    return () => key.remove();
  }, []);
  return null;
}

/** A game's settings over the child's page, for the grown-up who has just passed the gate. */
export function ChildGameSettings({ gameId, close }: { gameId: string; close: () => void }) {
  const game = useAppSelector((state) => state.games.listKv[gameId]);
  const { width } = useWindowDimensions();
  const isGone = !game;
  const closeGone = useEffectEvent(close);
  // The parent's rights must not stay behind with the child.
  useEffect(() => {
    if (isGone) closeGone();
  }, [isGone]);

  if (!game) return null;
  const start = () => {
    if (!game.isActive) return;
    play(game, 'child-game', { gameid: gameId, gamename: game.uniqueName });
    close();
  };
  return (
    <SafeAreaView
      edges={EDGES}
      style={[StyleSheet.absoluteFill, styles.dimmed]}
      accessibilityViewIsModal
    >
      <BackKey close={close} />
      <View style={[styles.box, width < NARROW && styles.narrow]}>
        <View style={styles.game}>
          <ScrollView contentContainerStyle={styles.about}>
            {game.icon ? (
              <View style={styles.top}>
                <View style={styles.underClose} />
                <FirstImage
                  addresses={gamePictures(game, game.icon)}
                  style={styles.icon}
                  resizeMode="contain"
                />
                <View style={styles.balance} />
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

/** A part of the screen: the settings have no room beside the game. */
const NARROW = 480;
const CLOSE_AT = FAMILY_MARGIN / 2;
const CLOSE_SIZE = 56;
const CLOSE_ROOM = CLOSE_AT + CLOSE_SIZE + 6;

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
  // In the middle, but on small phones beside the close button.
  top: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch' },
  underClose: { width: CLOSE_ROOM },
  balance: { width: CLOSE_ROOM, flexShrink: 1 },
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
    top: CLOSE_AT,
    left: CLOSE_AT,
    width: CLOSE_SIZE,
    height: CLOSE_SIZE,
    borderRadius: CLOSE_SIZE / 2,
    backgroundColor: colors.azure,
  },
  closePicture: { width: '100%', height: '100%' },
});
