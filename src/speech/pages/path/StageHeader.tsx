import { Image, StyleSheet, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import type { Stage, UserStageProgress } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { colors, Icon } from '#packages/kavuni-ui/index.ts';
import type { PreparedExercise } from '../../slice.ts';
import { COLUMN_WIDTH, DESCRIPTION_LINE_HEIGHT, LETTER_WIDTH } from './layout.ts';

interface StageHeaderProps {
  stage: Stage;
  titleColor: string;
  /** The child's progress in the stage, such as "2 of 5 Completed". */
  descriptionText: string;
  descriptionImage?: 'star' | 'checkmark' | 'none';
  descriptionColor?: string;
  /** Maximum number of lines of the stage's own description. */
  maxLines?: number;
  /** For a horizontal path: the stage's own description may be as wide as its exercises. */
  dynamicWidth?: boolean;
}

export type StageRecord = Partial<UserStageProgress> | undefined;

interface StageHeaderValues extends Omit<StageHeaderProps, 'stage' | 'maxLines' | 'dynamicWidth'> {
  /** Whether to draw a border around the stage, because it is still locked. */
  useSpecialWrapper: boolean;
  stars: number;
  totalStars: number;
}

const TEXT_PREFIX = 'kavuni.speech.pages.home.stage.index_tsx';

/** Returns the texts and colours of a stage's header for the child's progress. */
export function calculateVariables(
  isUnlocked: boolean,
  exercises: readonly Pick<PreparedExercise, 'id'>[],
  stageProgress: StageRecord,
): StageHeaderValues {
  const totalStars = exercises.length;
  if (stageProgress?.skipped)
    return {
      titleColor: '#656565',
      descriptionImage: 'checkmark',
      descriptionText: t(`${TEXT_PREFIX}.skipped`),
      descriptionColor: colors.yellow.dark1,
      useSpecialWrapper: false,
      stars: 0,
      totalStars,
    };
  const stars = exercises.filter(({ id }) => (stageProgress?.items?.[id]?.stars ?? 0) > 0).length;
  if (!isUnlocked)
    return {
      titleColor: '#9e9e9e',
      descriptionImage: 'none',
      descriptionText: t(`${TEXT_PREFIX}.notStarted`),
      useSpecialWrapper: true,
      stars,
      totalStars,
    };
  return {
    titleColor: '#656565',
    descriptionImage: 'star',
    descriptionText: t(`${TEXT_PREFIX}.StarsOfTotalStarsCompleted`, { stars, totalStars }),
    useSpecialWrapper: false,
    stars,
    totalStars,
  };
}

/** Makes the description almost as wide as the stage's exercises, if it then fits in three lines. */
function descriptionBoxOf({ exercises, description }: Stage) {
  const width = (exercises.length / 2) * COLUMN_WIDTH;
  const letterCount = description.length;
  const isWide = width / LETTER_WIDTH > letterCount / 3;
  return {
    height: 96,
    ...(isWide && { width: Math.max((letterCount / 3) * LETTER_WIDTH, 0.9 * width) }),
  };
}

export function StageHeader({
  stage,
  titleColor,
  descriptionText,
  descriptionImage = 'none',
  descriptionColor = '#bcbcbc',
  maxLines,
  dynamicWidth,
}: StageHeaderProps) {
  return (
    <View>
      <AppText
        allowFontScaling={false}
        accessibilityRole="header"
        bold
        numberOfLines={1}
        style={[styles.title, { color: titleColor }]}
      >
        {stage.title}
      </AppText>
      <View style={styles.status}>
        {descriptionImage === 'star' && <Image source={pictures.yellowStar} style={styles.star} />}
        {descriptionImage === 'checkmark' && (
          <Icon name="check" size={24} color={colors.yellow.dark1} style={styles.check} />
        )}
        <AppText
          allowFontScaling={false}
          bold
          style={[styles.statusText, { color: descriptionColor }]}
        >
          {descriptionText}
        </AppText>
      </View>
      <View style={dynamicWidth ? descriptionBoxOf(stage) : styles.narrow}>
        <AppText
          allowFontScaling={false}
          numberOfLines={maxLines}
          style={[styles.description, { color: titleColor }]}
        >
          {stage.description}
        </AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 24, lineHeight: 32 },
  status: { flexDirection: 'row', alignItems: 'center', height: 28 },
  star: { width: 20, height: 20, marginRight: 6 },
  check: { marginRight: 4 },
  statusText: { fontSize: 20, lineHeight: 28 },
  narrow: { maxWidth: 370 },
  description: { fontSize: 17, lineHeight: DESCRIPTION_LINE_HEIGHT },
});
