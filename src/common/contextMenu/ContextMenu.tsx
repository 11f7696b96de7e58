import type { ReactNode } from 'react';
import { type PressableProps, processColor, View, type ViewProps } from 'react-native';
import type { MenuAction } from '#app/context/slice.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { NativeContextMenu } from '#sdk/native/contextMenu.ts';

/** Props that open the menu, for the card's touch area. */
export type MenuProps = Pick<
  PressableProps,
  'onLongPress' | 'delayLongPress' | 'accessibilityActions' | 'onAccessibilityAction'
>;

interface ContextMenuProps extends Omit<ViewProps, 'children'> {
  title: string;
  actions: MenuAction[];
  onPress: (id: string) => void;
  backgroundColor?: string;
  /** Long-press time in ms. If set, the app shows its own menu: the system's has a fixed time. */
  holdTime?: number;
  /** Outline of the part of the card that stays visible while the system's menu is open. */
  visiblePath?: object;
  /** Renders the card, with `menu` as props of its touch area. */
  children: (menu: MenuProps) => ReactNode;
}

/**
 * Gives a card a menu that opens on a long press. The page must be inside a `ContextModal`, which
 * shows the app's own menu wherever iOS doesn't show the system's.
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
  // With switch access, nobody can long-press: the phone offers the entries as accessibility actions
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
  // The view gives the card the same layout as `NativeContextMenu` does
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
