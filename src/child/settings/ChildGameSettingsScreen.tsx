import { ScrollView, StyleSheet } from 'react-native';
import { FAMILY_MARGIN } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { GameSettingsContainer } from '#games/settings/GameSettingsContainer.tsx';

export function ChildGameSettingsScreen({ navigation }: ScreenProps) {
  const gameId = useAppSelector((state) => state.navigation.url.query.game_settings ?? '');
  const game = useAppSelector((state) => state.games.listKv[gameId]);
  const language = useAppSelector((state) => state.common.language);
  if (!game) return null;
  return (
    <ScrollView automaticallyAdjustKeyboardInsets contentContainerStyle={styles.form}>
      <GameSettingsContainer
        game={game}
        language={language}
        openMaterials={() => navigation.navigate('GameMaterials', { id: gameId, childMode: true })}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({ form: { padding: FAMILY_MARGIN } });
