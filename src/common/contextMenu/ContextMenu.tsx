import type { ReactNode } from 'react';
import { type PressableProps, processColor, View, type ViewProps } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { NativeContextMenu } from '#sdk/native/contextMenu.ts';

/** Props for the card's touch area. */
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
  /** Duration of the long press in ms. If set, the app's own menu is shown: the system's has a fixed duration. */
  holdTime?: number;
  /** The part of the card that the system's own menu keeps visible. */
  visiblePath?: object;
  /** Renders the card, with `menu` as props of its touch area. */
  children: (menu: MenuProps) => ReactNode;
}

/**
 * Gives a card a menu on a long press. The page must be inside a `ContextModal`, which shows the menu where the
 * system doesn't.
 */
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
  // Switch users can't long-press: the phone offers them the entries as accessibility actions
  const accessibility: MenuProps = {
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
        {/* Without `onLongPress`, the end of a long press would count as a press of the card */}
        {children({ ...accessibility, onLongPress: () => {} })}
      </NativeContextMenu>
    );
  // A view here too, so that the layout is the same as with the system's menu
  return (
    <View {...rest}>
      {children({
        ...accessibility,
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
