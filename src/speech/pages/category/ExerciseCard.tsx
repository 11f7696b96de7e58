import { useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { SPEECH_EXERCISE_HEIGHT as HEIGHT } from '#app/constants/layout.ts';
import type { Frame } from '#messages/generated/kavuni/speech/v1/local/exercise_screen.ts';
import type { Category } from '#messages/generated/kavuni/speech/v1/speech.ts';
import { Icon, KavuniText } from '#packages/kavuni-ui/index.ts';
import { NativeContextMenu } from '#sdk/native/contextMenu.ts';
import { ExerciseTouch } from '../../components/ExerciseTouch.tsx';
import { imageMedia } from '../../media.ts';
import type { Speed } from '../../practice.ts';
import type { PreparedExercise } from '../../slice.ts';
import { withFrame } from '../../withFrame.ts';

interface ExerciseCardProps {
  exercise: PreparedExercise;
  onClick: (exercise: PreparedExercise, speed: Speed, frame?: Frame) => void;
}

/** Returns the colour of a category's titles and buttons. */
export const tintOf = (category: Category | undefined): string | undefined =>
  category?.annotations['text-color'] || category?.color?.primary;

/**
 * The part of a card that stays visible while the iOS context menu is open: the image and, until the
 * exercise is completed, the badge.
 */
function visiblePathOf(width: number, isCompleted = false): object {
  const left = (width - HEIGHT) / 2;
  const centreX = left + HEIGHT / 2;
  const badge = [
    { type: 'move', point: [centreX, 0] },
    {
      type: 'addArc',
      point: [centreX - 64, HEIGHT - 16],
      radius: 40,
      startAngle: 0,
      endAngle: 2 * Math.PI,
      clockwise: true,
    },
  ];
  const rect = [
    [left, 0],
    [HEIGHT, HEIGHT],
  ];
  return {
    simple: { type: 'rounded', rect, cornerRadius: 32 },
    ...(!isCompleted && { elements: badge }),
  };
}

export function ExerciseCard({ exercise, onClick }: ExerciseCardProps) {
  const thumbnailRef = useRef<View>(null);
  const [visiblePath, setVisiblePath] = useState<object>();
  const { title, thumbnail, isCompleted, category } = exercise;
  const tintColor = tintOf(category);
  const openAtSpeed = (speed: Speed) =>
    withFrame(thumbnailRef.current, (frame) => onClick(exercise, speed, frame));
  return (
    <ExerciseTouch
      exercise={exercise}
      onOpen={openAtSpeed}
      visiblePath={visiblePath}
      pressedOpacity={0.5}
      onLayout={({ nativeEvent }) => {
        if (NativeContextMenu) setVisiblePath(visiblePathOf(nativeEvent.layout.width, isCompleted));
      }}
    >
      {thumbnail && (
        <View ref={thumbnailRef} style={styles.picture}>
          <Image
            source={imageMedia(thumbnail)}
            resizeMode="contain"
            style={[styles.image, !isCompleted && styles.uncompleted]}
          />
        </View>
      )}
      {!isCompleted && (
        <View
          style={[
            styles.badge,
            { backgroundColor: tintColor, marginRight: (thumbnail?.width ?? 0) / 1.5 },
          ]}
        >
          <Icon name="play" size={28} color="white" />
        </View>
      )}
      <KavuniText variant="title2" style={[styles.title, { color: tintColor }]}>
        {title}
      </KavuniText>
    </ExerciseTouch>
  );
}

const styles = StyleSheet.create({
  picture: { height: HEIGHT, width: HEIGHT, borderRadius: 32, overflow: 'hidden' },
  image: { height: HEIGHT, width: '100%' },
  uncompleted: { opacity: 0.5 },
  badge: {
    width: 64,
    height: 64,
    borderRadius: 32,
    marginTop: -48,
    alignItems: 'center',
    justifyContent: 'center',
  },
  title: { marginTop: 8, textAlign: 'center' },
});
