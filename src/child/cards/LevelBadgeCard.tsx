import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { CHILD_CARD_MARGIN, CHILD_CARD_SIZE } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { getBadgeImage, getGreyBadgeImage } from '#common/badges/badges.ts';
import { StarProgressBar } from '../header/StarProgressBar.tsx';

interface LevelBadgeCardProps {
  /** The child's current level. */
  level: number;
  /** Stars earned towards the next level. */
  levelStarCount: number;
  /** The level whose badge the card shows. */
  avatar: { level: number; stars: number };
}

export const LevelBadgeCard = memo(({ level, levelStarCount, avatar }: LevelBadgeCardProps) => {
  const isNext = avatar.level === level + 1;
  const isLocked = avatar.level > level + 1;
  const badge = isLocked ? getGreyBadgeImage(avatar.level) : getBadgeImage(avatar.level);
  return (
    <View style={styles.card}>
      <View style={styles.disc}>
        <Image
          source={badge}
          resizeMode="contain"
          style={[styles.badge, isNext && styles.next, isLocked && styles.locked]}
        />
      </View>
      {avatar.stars > 0 && (
        <View style={styles.stars}>
          <Image
            source={isLocked ? pictures.greyStar : pictures.yellowStar}
            style={styles.star}
            resizeMode="contain"
          />
          <StarProgressBar
            progress={isNext ? levelStarCount : avatar.stars}
            max={avatar.stars}
            maxOnly
            disabled={isLocked}
          />
        </View>
      )}
    </View>
  );
});

const DISC_SIZE = CHILD_CARD_SIZE / 2;
const sizeWithInset = (space: number) => ({
  width: DISC_SIZE - 2 * space,
  height: DISC_SIZE - 2 * space,
});

const styles = StyleSheet.create({
  // Includes the height of the stars, even for the first level, which has none
  card: { width: DISC_SIZE, height: DISC_SIZE + 4 * CHILD_CARD_MARGIN, margin: CHILD_CARD_MARGIN },
  disc: {
    width: DISC_SIZE,
    height: DISC_SIZE,
    borderRadius: DISC_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'white',
    boxShadow: '0px 6px 12px rgba(0, 0, 0, 0.2)',
  },
  badge: sizeWithInset(1.5 * CHILD_CARD_MARGIN),
  next: { opacity: 0.15 },
  locked: { ...sizeWithInset(2 * CHILD_CARD_MARGIN), opacity: 0.5 },
  stars: { flexDirection: 'row', alignItems: 'center', marginTop: CHILD_CARD_MARGIN },
  star: { width: 1.9 * CHILD_CARD_MARGIN, height: 1.9 * CHILD_CARD_MARGIN, marginRight: 4 },
});
