import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '#common/widgets/index.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { installedVersionsOfGame } from '../../packages.ts';
import type { GameRecord } from '../../record.ts';

/** For the game's developers. */
export function GameVersionDebug({ game: { gameId, version } }: { game: GameRecord }) {
  const [installed] = useState(() => installedVersionsOfGame(gameId));
  return (
    <View style={styles.box}>
      <KavuniText variant="title2">Version Debug</KavuniText>
      <KavuniText variant="body">{`Current Version: v${version}`}</KavuniText>
      <Divider />
      {installed.map((name) => (
        <KavuniText key={name} variant="body">{`Installed: v${name}`}</KavuniText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: 8, margin: 16, padding: 16, borderWidth: 1, borderColor: '#d9d9d9' },
});
