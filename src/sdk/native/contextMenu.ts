import { type ProcessedColorValue, requireNativeComponent, type ViewProps } from 'react-native';
import { deviceinfo } from './device.ts';

export interface NativeMenuProps extends ViewProps {
  title: string;
  actions: readonly object[];
  menuBackgroundColor?: ProcessedColorValue | null;
  /** JSON of the shape that stays visible, as described in README.md. */
  visibleBezierPath?: string;
  onPress: (event: { nativeEvent: { id: string } }) => void;
}

/** The system's long-press menu; `undefined` on devices without one. */
export const NativeContextMenu = deviceinfo.supportsIOSContextMenu
  ? requireNativeComponent<NativeMenuProps>('KavuniContextMenuView')
  : undefined;
