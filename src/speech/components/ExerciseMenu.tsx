import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { navigate } from '#app/navigation/service.ts';
import { ContextMenu, type MenuProps } from '#common/contextMenu/ContextMenu.tsx';
import { t } from '#i18n/lookup.ts';
import type { Speed } from '../practice.ts';
import type { PreparedExercise } from '../slice.ts';

const actions = (): MenuAction[] => [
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

interface ExerciseMenuProps {
  exercise: PreparedExercise;
  onOpen: (speed: Speed) => void;
  /** The part of the card that stays visible while the system's context menu is open. */
  visiblePath?: object;
  style?: StyleProp<ViewStyle>;
  children: (menu: MenuProps) => ReactNode;
}

/** A long press opens the menu. */
export function ExerciseMenu({
  exercise: { id, title },
  onOpen,
  visiblePath,
  style,
  children,
}: ExerciseMenuProps) {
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
      actions={actions()}
      onPress={selectAction}
      backgroundColor="transparent"
      visiblePath={visiblePath}
      style={style}
    >
      {children}
    </ContextMenu>
  );
}
