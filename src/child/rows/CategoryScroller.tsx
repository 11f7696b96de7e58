import { memo, useEffect, useMemo, useRef } from 'react';
import { SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import { filterGamesForCategory } from '#games/categories.ts';
import type { GameRecord } from '#games/record.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { event } from '#sdk/analytics/index.ts';
import { CategoryCard } from '../cards/CategoryCard.tsx';
import { GameCard } from '../cards/GameCard.tsx';
import { prepareCategories } from './categories.ts';
import { type OnScroll, Row } from './Row.tsx';

const SIDE_INSET = Math.floor(0.02 * SCREEN_LONG_SIDE);

interface CategoryScrollerProps {
  isOpen: boolean;
  categories: readonly GameCategory[];
  games: readonly GameRecord[];
  language: string;
  onScroll: OnScroll;
  pressedCategory: (category: GameCategory) => void;
}

/** The home page's row: the games of the category "home", then a card for each category with games. */
export const CategoryScroller = memo(
  ({ isOpen, categories, games, language, onScroll, pressedCategory }: CategoryScrollerProps) => {
    const shownAt = useRef(Date.now());
    useEffect(() => {
      if (isOpen) shownAt.current = Date.now();
    }, [isOpen]);

    const cards = useMemo(() => {
      const select = (name: string, index: number) => {
        const category = categories.find((other) => other.name === name);
        if (!category) return;
        pressedCategory(category);
        const duration = Date.now() - shownAt.current;
        event('dashboard:category', { category: name, duration, index });
      };
      const onGamePress = (id: string, index: number) => {
        KavuniSoundController.openGame();
        const duration = Date.now() - shownAt.current;
        event('dashboard:game:select', { id, duration, category: 'home', index });
      };
      return (
        <>
          {filterGamesForCategory('home', games, language, false).map((game, index) => (
            <GameCard
              key={game.gameId}
              game={game}
              color={game.labels.color}
              index={index}
              onPress={onGamePress}
            />
          ))}
          {prepareCategories(categories, games, language).map((entry, index) => (
            <CategoryCard key={entry.name} {...entry} index={index} select={select} />
          ))}
        </>
      );
    }, [categories, games, language, pressedCategory]);

    return (
      <Row
        testID="homeRow"
        isOpen={isOpen}
        side="above"
        insets={[SIDE_INSET, 5 * SIDE_INSET]}
        onScroll={onScroll}
      >
        {cards}
      </Row>
    );
  },
);
