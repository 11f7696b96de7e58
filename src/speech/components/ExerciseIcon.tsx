import { useRef } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import type { MenuAction } from '#app/context/slice.ts';
import { navigate } from '#app/navigation/service.ts';
import { SpeechSoundController } from '#app/sounds/SpeechSoundController.ts';
import { ContextMenu } from '#common/contextMenu/ContextMenu.tsx';
import { t } from '#i18n/lookup.ts';
import { Icon } from '#packages/kavuni-ui/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import { imageMedia } from '../media.ts';
import { openExercise, type Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';

const SIZE = 96;
const VISIBLE = {
  simple: {
    type: 'rounded',
    rect: [
      [8, 0],
      [SIZE, SIZE],
    ],
    cornerRadius: 100,
  },
};

/** What a long press on an exercise offers. */
export const exerciseMenu = (): MenuAction[] => [
  { id: 'start', title: t('kavuni.speech.menu.start'), systemImage: 'play.fill', icon: 'play' },
  {
    id: 'startslow',
    title: t('kavuni.speech.menu.startslow'),
    systemImage: 'tortoise',
    icon: 'timer',
  },
  {
    id: 'report',
    title: t('kavuni.speech.menu.feedback'),
    systemImage: 'exclamationmark.bubble',
    icon: 'questionmark-bubble',
  },
];

/** A round card that starts its exercise. */
export function ExerciseIcon({ exercise }: { exercise: PreparedExercise }) {
  const picture = useRef<View>(null);
  const { id, title, thumbnail, isCompleted, category } = exercise;

  const open = (speed: Speed) => {
    SpeechSoundController.playOpen();
    if (!IS_IOS || !picture.current) {
      openExercise(exercise, undefined, false, undefined, speed);
      return;
    }
    picture.current.measureInWindow((x, y, width, height) =>
      openExercise(exercise, undefined, false, { x, y, width, height }, speed),
    );
  };
  const choose = (action: string) => {
    if (action === 'start') open('normal');
    else if (action === 'startslow') open('slow');
    else
      navigate('FeedbackModal', {
        leftMode: 'left',
        prefix: `[Exercise: title=${title} id=${id}]\n`,
      });
  };

  return (
    <ContextMenu
      title={title}
      actions={exerciseMenu()}
      onPress={choose}
      backgroundColor="transparent"
      visiblePath={VISIBLE}
    >
      {(openMenu) => (
        <Pressable
          testID={`exercise-${id}`}
          accessibilityRole="button"
          accessibilityLabel={title}
          onPress={() => open('normal')}
          onLongPress={openMenu}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <View
            style={[styles.disc, { backgroundColor: category?.color?.background || colors.azure }]}
          >
            {thumbnail && (
              <View ref={picture} style={styles.picture}>
                <Image source={imageMedia(thumbnail)} resizeMode="contain" style={styles.full} />
              </View>
            )}
          </View>
          {!isCompleted && (
            <View
              style={[
                styles.badge,
                { backgroundColor: category?.color?.primary || colors.skyBlue },
              ]}
            >
              <Icon name="play" size={16} color="white" />
            </View>
          )}
        </Pressable>
      )}
    </ContextMenu>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 8 },
  pressed: { opacity: 0.6 },
  disc: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  picture: { width: '70%', aspectRatio: 1, borderRadius: SIZE, overflow: 'hidden' },
  full: { width: '100%', height: '100%' },
  badge: {
    position: 'absolute',
    left: 4,
    bottom: 0,
    width: 36,
    height: 36,
    borderRadius: 18,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
