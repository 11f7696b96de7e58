import { useRef } from 'react';
import { t } from '#i18n/lookup.ts';
import type { GameRecord } from '../../record.ts';
import { SceneCategories } from '../components/SceneCategories.tsx';
import { type CardProps, textIn } from './card.ts';

/** Stays visible if the game disappears from `allGames`. */
export function SceneGameGroup({ group, language, allGames, navigation }: CardProps) {
  const lastFoundGame = useRef<GameRecord>(undefined);
  // The id of this item is the game's unique name.
  const [item] = group.items;
  if (!item) return null;
  const game = allGames.find(({ uniqueName }) => uniqueName === item.id) ?? lastFoundGame.current;
  lastFoundGame.current = game;
  if (!game) return null;
  return (
    <SceneCategories
      game={game}
      title={textIn(language, group.title) || game.visibleName}
      subtitle={
        textIn(language, group.subtitle) ||
        t('kavuni.family.catalog.cards.sceneGame.group_tsx.ItemsCategories')
      }
      navigation={navigation}
    />
  );
}
