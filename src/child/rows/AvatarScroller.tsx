import { SCREEN_LONG_SIDE } from '#app/constants/layout.ts';
import { levelStarTable } from '#games/stars.ts';
import { LevelBadgeCard } from '../cards/LevelBadgeCard.tsx';
import { type OnScroll, Row } from './Row.tsx';

const SIDE_INSET = Math.floor(0.02 * SCREEN_LONG_SIDE);

interface AvatarScrollerProps {
  level: number;
  levelStarCount: number;
  onScroll: OnScroll;
  backToCategories: () => void;
}

/** Shows the badges of all levels, even of those not reached yet. */
export function AvatarScroller({
  level,
  levelStarCount,
  onScroll,
  backToCategories,
}: AvatarScrollerProps) {
  return (
    <Row
      testID="avatarRow"
      isOpen
      side="below"
      insets={[SIDE_INSET, 32]}
      onScroll={onScroll}
      onFlingDown={backToCategories}
    >
      {levelStarTable.map((avatar) => (
        <LevelBadgeCard
          key={avatar.name}
          level={level}
          levelStarCount={levelStarCount}
          avatar={avatar}
        />
      ))}
    </Row>
  );
}
