import type { ReactNode } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { navigate } from '#app/navigation/service.ts';
import { ContextMenu } from '#common/contextMenu/ContextMenu.tsx';
import { t } from '#i18n/lookup.ts';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import type { Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';

const getActions = (): MenuAction[] => [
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

interface ExerciseTouchProps {
  exercise: PreparedExercise;
  onOpen: (speed: Speed) => void;
  /** The part of the card that stays visible while the system's context menu is open. */
  visiblePath?: object;
  style?: StyleProp<ViewStyle>;
  pressedOpacity?: number;
  onLayout?: (event: LayoutChangeEvent) => void;
  children: ReactNode;
}

/** A tap starts the exercise, a long press opens its menu. */
export function ExerciseTouch({
  exercise: { id, title },
  onOpen,
  visiblePath,
  style,
  pressedOpacity = 0.6,
  onLayout,
  children,
}: ExerciseTouchProps) {
  const selectAction = (action: string) => {
    if (action === 'start') onOpen('normal');
    else if (action === 'startslow') onOpen('slow');
    else
      navigate('FeedbackModal', {
        leftMode: 'back',
        prefix: `[Exercise: title=${title} id=${id}]\n`,
      });
  };
  return (
    <ContextMenu
      title={title}
      actions={getActions()}
      onPress={selectAction}
      backgroundColor="transparent"
      visiblePath={visiblePath}
      style={style}
    >
      {(menu) => (
        <Pressable
          testID={`exercise-${id}`}
          accessibilityRole="button"
          accessibilityLabel={title}
          onPress={() => onOpen('normal')}
          {...menu}
          onLayout={onLayout}
          style={({ pressed }) => [styles.touch, pressed && { opacity: pressedOpacity }]}
        >
          {children}
        </Pressable>
      )}
    </ContextMenu>
  );
}

const styles = StyleSheet.create({ touch: { alignItems: 'center' } });
