import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Button, Icon } from '#packages/kavuni-ui/index.ts';
import type { GameRecord } from '../record.ts';
import { buildSettingsSchema } from '../settingsSchema.ts';
import { SettingsForm } from './SettingsForm.tsx';

/** The page around it moves first. */
const OPENING = 400;

export interface GameSettingsContainerProps {
  game: GameRecord;
  language: string;
  openMaterials: () => void;
  /** Told once it is known what there is to set. */
  onLoad?: () => void;
  /** Tells in its own way that the service refuses a change. */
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
    state.games._games.find((known) => known.gameId === gameId),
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
    // What has just been added is wanted now.
    const opening = setTimeout(() => setReady(true), wasActive.current ? OPENING : 0);
    return () => clearTimeout(opening);
  }, [isActive]);

  const isLoaded = settings !== undefined;
  const told = useRef(onLoad);
  told.current = onLoad;
  useEffect(() => {
    if (isLoaded) told.current?.();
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

/** What a grown-up may set of a game for the selected child; changes are saved by themselves. */
export function GameSettingsContainer(props: GameSettingsContainerProps) {
  const childId = useAppSelector((state) => state.common.child?.id);
  // Nothing of one game's or child's form may be left in another's.
  return <Settings key={`${childId}/${props.game.gameId}`} {...props} />;
}

const styles = StyleSheet.create({ boards: { flexDirection: 'row', paddingVertical: 12 } });
