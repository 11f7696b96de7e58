import { memo, useEffect, useMemo, useRef } from 'react';
import { SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { categoryColor, filterGamesForCategoryChild } from '#games/categories.ts';
import type { GameRecord } from '#games/record.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { useLatest } from '#packages/kavuni-ui/useLatest.ts';
import { event } from '#sdk/analytics/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { announceCategory } from '../announce.ts';
import { GameCard } from '../cards/GameCard.tsx';
import { SceneCategories } from '../cards/SceneCategories.tsx';
import { type OnScroll, Row } from './Row.tsx';

const SIDE_INSET = 2 * Math.floor(0.02 * SCREEN_LONG_SIDE);

interface GameScrollerProps {
  isOpen: boolean;
  category?: GameCategory;
  games: readonly GameRecord[];
  language: string;
  onScroll: OnScroll;
  openSceneCategory: (sceneCategory: string, gameId: string) => void;
  backToCategories: () => void;
}

export const GameScroller = memo(
  ({
    isOpen,
    category,
    games,
    language,
    onScroll,
    openSceneCategory,
    backToCategories,
  }: GameScrollerProps) => {
    const shownAt = useRef(Date.now());
    const rewind = useRef<() => void>(null);

    // Not `useEffectEvent`: inside `memo`, React 19.2 always calls the function of the first render
    const latest = useLatest({ category, language });
    useEffect(() => {
      if (!isOpen) return;
      shownAt.current = Date.now();
      if (IS_ANDROID) rewind.current?.();
      const { category: opened, language: spoken } = latest.current;
      if (opened) announceCategory(opened, spoken);
    }, [isOpen]);

    const cards = useMemo(() => {
      if (!category) return null;
      const color = categoryColor(category, language);
      const onPress = (id: string, index: number) => {
        const duration = Date.now() - shownAt.current;
        event('dashboard:game:select', { id, duration, category: category.name, index });
      };
      return filterGamesForCategoryChild(category.name, games, language).map((game, index) =>
        game.manifest.isMultiScene ? (
          <SceneCategories key={game.gameId} game={game} open={openSceneCategory} />
        ) : (
          <GameCard key={game.gameId} game={game} color={color} index={index} onPress={onPress} />
        ),
      );
    }, [category, games, language, openSceneCategory]);

    return (
      <Row
        testID="gameRow"
        isOpen={isOpen}
        side="below"
        insets={[SIDE_INSET, SIDE_INSET + 20]}
        rewind={rewind}
        onScroll={onScroll}
        onFlingDown={backToCategories}
      >
        {cards}
      </Row>
    );
  },
);
