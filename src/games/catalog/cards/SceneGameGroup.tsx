import { useRef } from 'react';
import { t } from '#i18n/lookup.ts';
import type { GameRecord } from '../../record.ts';
import { SceneCategories } from '../components/SceneCategories.tsx';
import { type CardProps, textIn } from './card.ts';

/** The scenes of one game. Here a game goes by its unique name alone. */
export function SceneGameGroup({ group, language, allGames, navigation }: CardProps) {
  const found = useRef<GameRecord>(undefined);
  const [item] = group.items;
  if (!item) return null;
  const game = allGames.find(({ uniqueName }) => uniqueName === item.id) ?? found.current;
  found.current = game;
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
