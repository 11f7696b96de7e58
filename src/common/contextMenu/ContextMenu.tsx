import type { ReactNode } from 'react';
import { type GestureResponderEvent, processColor, View, type ViewProps } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { NativeContextMenu } from '#sdk/native/contextMenu.ts';

interface ContextMenuProps extends Omit<ViewProps, 'children'> {
  title: string;
  actions: MenuAction[];
  /** Gets the id of the chosen action. */
  onPress: (id: string) => void;
  backgroundColor?: string;
  /** The part of the card that the system's own menu keeps visible. */
  visiblePath?: object;
  /** Draws the card, whose long press opens the menu where the system has none. */
  children: (openMenu: ((event: GestureResponderEvent) => void) | undefined) => ReactNode;
}

/** Gives a card a menu on a long press. Its page needs one `ContextModal`, which shows it. */
export function ContextMenu({
  title,
  actions,
  onPress,
  backgroundColor,
  visiblePath,
  children,
  ...rest
}: ContextMenuProps) {
  const dispatch = useAppDispatch();
  if (NativeContextMenu)
    return (
      <NativeContextMenu
        {...rest}
        title={title}
        actions={actions}
        menuBackgroundColor={processColor(backgroundColor)}
        visibleBezierPath={visiblePath && JSON.stringify(visiblePath)}
        onPress={({ nativeEvent }) => onPress(nativeEvent.id)}
      >
        {children(undefined)}
      </NativeContextMenu>
    );
  // A view here too, so that the card lies the same on every phone
  return (
    <View {...rest}>
      {children(({ nativeEvent: { pageX, pageY } }) =>
        dispatch({
          type: 'SetContextSettings',
          actions,
          title,
          onPress,
          touches: { x: pageX, y: pageY },
        }),
      )}
    </View>
  );
}
