import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon } from '#packages/kavuni-ui/index.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import type { GameRecord } from '../record.ts';
import { buildSettingsSchema } from '../settingsSchema.ts';
import { SettingsForm } from './SettingsForm.tsx';

/** The form's content is built after the opening animation of the page. */
const PAGE_TRANSITION_MS = 400;

interface GameSettingsContainerProps {
  game: GameRecord;
  language: string;
  openMaterials: () => void;
  /** Called when the game's settings are ready to be shown. */
  onLoad?: () => void;
  /** Called instead of showing an alert if the service rejects a change at the first attempt. */
  tellFailure?: (error: unknown) => void;
}

function Settings({
  game,
  language,
  openMaterials,
  onLoad,
  tellFailure,
}: GameSettingsContainerProps) {
  const { gameId, isActive, labels } = game;
  const release = useAppSelector((state) =>
    state.games._games.find((release) => release.gameId === gameId),
  );
  const [isReady, setReady] = useState(false);
  const wasActive = useRef(isActive);
  const settings = useMemo(
    () => (isReady ? buildSettingsSchema(release, language, labels) : undefined),
    [isReady, release, language, labels],
  );

  useEffect(() => {
    if (!isActive) {
      wasActive.current = false;
      setReady(false);
      return undefined;
    }
    // If the parent has just activated the game, the page is already open: show the form at once.
    const timer = setTimeout(() => setReady(true), wasActive.current ? PAGE_TRANSITION_MS : 0);
    return () => clearTimeout(timer);
  }, [isActive]);

  const isLoaded = settings !== undefined;
  const latestOnLoad = useLatest(onLoad);
  useEffect(() => {
    if (isLoaded) latestOnLoad.current?.();
  }, [isLoaded]);

  if (!isActive) return null;
  if (labels['native-aac'] === 'yes')
    return (
      <View style={styles.boards}>
        <Button
          size="small"
          LeftIcon={<Icon name="gear" />}
          title={t('kavuni.speech.pages.gallery.index_tsx.options')}
          onPress={() => navigate('AACSettings')}
        />
      </View>
    );
  if (isReady && (!settings || labels['no-settings'] === 'yes')) return null;
  return (
    <SettingsForm
      language={language}
      game={game}
      settings={settings}
      openMaterials={openMaterials}
      tellFailure={tellFailure}
    />
  );
}

/** The form for the selected child's settings of a game. Saves changes automatically. */
export function GameSettingsContainer(props: GameSettingsContainerProps) {
  const childId = useAppSelector((state) => state.common.child?.id);
  // The key resets the form when the game or the child changes.
  return <Settings key={`${childId}/${props.game.gameId}`} {...props} />;
}

const styles = StyleSheet.create({ boards: { flexDirection: 'row', paddingVertical: 12 } });
