import { useMemo, useRef, useState } from 'react';
import {
  ActivityIndicator,
  Image,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { COLOR_AZURE, FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { Divider, Section } from '#common/widgets/index.ts';
import { t } from '#i18n/lookup.ts';
import {
  colors,
  Icon,
  KavuniText,
  Navigation,
  Pressable,
  Switch,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { event, logError } from '#sdk/analytics/index.ts';
import type { SaveOptions } from '../../changeSettings.ts';
import { getFiles } from '../../files.ts';
import { findGame } from '../../findGame.ts';
import type { GameRecord } from '../../record.ts';
import { getSceneItemKey, sceneItemsOf, sceneTitle } from '../../scenes.ts';
import { useGameSettings } from '../../settings/useGameSettings.ts';
import { marginTop } from '../../settingsSchema.ts';
import { GameStateIcon, stateOf } from '../components/GameStateIcon.tsx';
import { NoGame } from '../components/NoGame.tsx';
import { Skills } from '../components/Skills.tsx';

const SAVE_DELAY_MS = 1000;
const GAP = 6;
const HIDDEN_COLOR = colors.grayscale.c2dark;

interface SceneItemProps {
  label: string;
  /** URL of the game's picture. */
  picture: string;
  /** URL of the family's own picture, which replaces the game's. */
  ownPicture?: string;
  isShown: boolean;
  size: number;
  toggle: () => void;
}

function SceneItem({ label, picture, ownPicture, isShown, size, toggle }: SceneItemProps) {
  const { primary } = useTheme();
  const silhouette = isShown ? primary : HIDDEN_COLOR;
  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={isShown}
      onPress={toggle}
      style={[styles.card, { borderColor: isShown ? primary : colors.grayscale.b2mid }]}
    >
      <FirstImage
        urls={ownPicture ? [ownPicture, picture] : [picture]}
        cache="force-cache"
        resizeMode="contain"
        tintColor={ownPicture ? undefined : silhouette}
        style={{ width: size, height: size, opacity: ownPicture && !isShown ? 0 : 1 }}
      />
      <View aria-hidden style={styles.switch}>
        <Switch
          value={isShown}
          trackColor={{ true: primary, false: '#d9d9d9' }}
          thumbColor="white"
        />
      </View>
    </Pressable>
  );
}

interface ItemsProps {
  game: GameRecord;
  /** Id of the scene category. */
  sid: string;
  /** The game's id or unique name, as in the page's URL. */
  id: string;
}

/** Returns whether changes are being saved, and a function that returns the options for a save. */
function useSaving(id: string, sid: string): [boolean, () => SaveOptions] {
  const [isUpdating, setUpdating] = useState(false);
  // One object for all changes: if several are sent together, their result is reported only once.
  const options = useRef<SaveOptions>(undefined);
  const startSaving = () => {
    setUpdating(true);
    const eventPrefix = `game:${id}:sceneCategory:${sid}:saveSettings`;
    options.current ??= {
      delay: SAVE_DELAY_MS,
      onDone() {
        event(`${eventPrefix}:success`);
        setUpdating(false);
      },
      onFailed(error) {
        // `logError` sends this text to analytics, as the place of the error.
        logError(`${eventPrefix}:error`, error);
        setUpdating(false);
      },
    };
    return options.current;
  };
  return [isUpdating, startSaving];
}

function SceneItems({ game, sid, id }: ItemsProps) {
  const { width } = useWindowDimensions();
  const [settings, changeSettings] = useGameSettings(game.gameId);
  const [isUpdating, startSaving] = useSaving(id, sid);
  const items = useMemo(() => sceneItemsOf(game, sid), [game, sid]);
  const files = useMemo(
    () => new Map(getFiles(game.gameId).map((file) => [file.name, file.url])),
    [game],
  );
  // Two in a row, also on a tablet, but not so large that the pictures look blurred.
  const size = Math.min(width / 2 - 2 * (FAMILY_MARGIN - GAP), IS_IPAD ? 300 : width);
  return (
    <>
      <View style={styles.line}>
        <KavuniText variant="title2" accessibilityRole="header">
          {t('kavuni.family.games.scene.index_tsx.materials')}
        </KavuniText>
        {isUpdating && (
          <View style={styles.updating}>
            <ActivityIndicator size="small" color={COLOR_AZURE} />
            <KavuniText variant="caption" color="textSecondary">
              {t('games.updating')}
            </KavuniText>
          </View>
        )}
      </View>
      <View style={styles.items}>
        {items.map((item) => {
          const key = getSceneItemKey(item.id);
          return (
            <SceneItem
              key={item.id}
              label={sceneTitle(game, item)}
              picture={game.urlRoot + item.image}
              ownPicture={files.get(item.id)}
              isShown={!settings[key]}
              size={size}
              toggle={() => changeSettings({ [key]: !settings[key] }, startSaving())}
            />
          );
        })}
      </View>
    </>
  );
}

/** Lets parents choose which scenes of a category the child sees in a game. */
export function SceneCategory({ params: { id, sid } }: ScreenProps<{ id: string; sid: string }>) {
  const game = useAppSelector((state) => findGame(state.games.list, id));
  const childId = useAppSelector((state) => state.common.child?.id);
  if (!game) return <NoGame />;
  return (
    <View style={[styles.page, { paddingTop: marginTop() }]}>
      <Navigation.Bar left={<Navigation.BackItem Icon={<Icon name="chevron-left" />} />} />
      <ScrollView contentContainerStyle={styles.content}>
        <View style={styles.picture}>
          <Image
            source={{ uri: game.urlRoot + (game.manifest.options[sid]?.image ?? '') }}
            resizeMode="contain"
            style={styles.full}
          />
          <GameStateIcon state={stateOf(game)} />
        </View>
        <KavuniText variant="title3" accessibilityRole="header" style={styles.centred}>
          {game.visibleName}
        </KavuniText>
        <Divider style={styles.rule} />
        <SceneItems key={`${childId}/${game.gameId}/${sid}`} game={game} sid={sid} id={id} />
        <Divider style={styles.rule} />
        <Section text={t('games.overview')} />
        <KavuniText variant="body" style={styles.gap}>
          {game.description}
        </KavuniText>
        <Divider style={styles.rule} />
        <Section text={t('games.acquirements')} />
        <Skills game={game} />
        <Divider thick />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: 'white' },
  content: { width: '100%', maxWidth: 720, alignSelf: 'center', padding: 16 },
  picture: { width: 128, height: 128, alignSelf: 'center', marginBottom: 12 },
  full: { flex: 1 },
  centred: { textAlign: 'center' },
  rule: { marginVertical: 20 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  updating: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  items: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    marginTop: 8,
    // The outer cards need no gap beside them, and a small phone has no room for it.
    marginHorizontal: -GAP,
  },
  card: {
    alignItems: 'center',
    gap: 8,
    margin: GAP,
    paddingBottom: 12,
    borderWidth: 2,
    borderRadius: 20,
  },
  // The card around the switch handles the presses.
  switch: { pointerEvents: 'none' },
  gap: { marginTop: 12 },
});
