import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { findGame } from '../../findGame.ts';
import { NoGame } from '../components/NoGame.tsx';
import { GameDetail } from './GameDetail.tsx';

export function GamePage({ navigation, params: { id } }: ScreenProps<{ id: string }>) {
  const game = useAppSelector((state) => findGame(state.games.list, id));
  if (!game) return <NoGame />;
  return (
    <GameDetail
      game={game}
      navigation={navigation}
      openMaterials={() => navigation.navigate('GameMaterials', { id })}
    />
  );
}
