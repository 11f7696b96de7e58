import { Divider } from '#packages/kavuni-ui/index.ts';
import { GameScrollerRaw } from '../components/GameScrollerRaw.tsx';
import { type CardProps, textIn } from './card.ts';

export function HorizontalScrollCard({ group, language, navigation }: Omit<CardProps, 'allGames'>) {
  return (
    <>
      <GameScrollerRaw
        title={textIn(language, group.title)}
        subtitle={textIn(language, group.subtitle)}
        gameIds={group.items.map(({ id }) => id)}
        navigation={navigation}
      />
      <Divider size="thin" position="center" />
    </>
  );
}
