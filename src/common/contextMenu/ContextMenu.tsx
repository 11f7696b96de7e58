import type { ReactNode } from 'react';
import { type PressableProps, processColor, View, type ViewProps } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { NativeContextMenu } from '#sdk/native/contextMenu.ts';

/** Of the card's touch area. */
export type MenuProps = Pick<
  PressableProps,
  'onLongPress' | 'delayLongPress' | 'accessibilityActions' | 'onAccessibilityAction'
>;

interface ContextMenuProps extends Omit<ViewProps, 'children'> {
  title: string;
  actions: MenuAction[];
  /** Gets the id of the chosen action. */
  onPress: (id: string) => void;
  backgroundColor?: string;
  /** In milliseconds, for slow fingers. The system's own menu can't wait longer than usual. */
  holdTime?: number;
  /** The part of the card that the system's own menu keeps visible. */
  visiblePath?: object;
  /** Draws the card, whose long press opens the menu where the system has none. */
  children: (menu: MenuProps) => ReactNode;
}

/** Gives a card a menu on a long press. Its page stands in a `ContextModal`, which shows it. */
export function ContextMenu({
  title,
  actions,
  onPress,
  backgroundColor,
  holdTime,
  visiblePath,
  children,
  ...rest
}: ContextMenuProps) {
  const dispatch = useAppDispatch();
  // A switch can't press long: the phone offers it the entries by itself
  const reached: MenuProps = {
    accessibilityActions: actions.map(({ id, title, discoverabilityTitle }) => ({
      name: id,
      label: discoverabilityTitle ?? title,
    })),
    onAccessibilityAction: ({ nativeEvent }) => onPress(nativeEvent.actionName),
  };
  if (NativeContextMenu && holdTime === undefined)
    return (
      <NativeContextMenu
        {...rest}
        title={title}
        actions={actions}
        menuBackgroundColor={processColor(backgroundColor)}
        visibleBezierPath={visiblePath && JSON.stringify(visiblePath)}
        onPress={({ nativeEvent }) => onPress(nativeEvent.id)}
      >
        {/* Else the card would take the lifting of the finger for a press */}
        {children({ ...reached, onLongPress: () => {} })}
      </NativeContextMenu>
    );
  // A view here too, so that the card lies the same on every phone
  return (
    <View {...rest}>
      {children({
        ...reached,
        delayLongPress: holdTime,
        onLongPress: ({ nativeEvent: { pageX, pageY } }) =>
          dispatch({
            type: 'SetContextSettings',
            actions,
            title,
            onPress,
            touches: { x: pageX, y: pageY },
          }),
      })}
    </View>
  );
}
