import { type ProcessedColorValue, requireNativeComponent, type ViewProps } from 'react-native';
import { deviceinfo } from './device.ts';

export interface NativeMenuProps extends ViewProps {
  title: string;
  actions: readonly object[];
  menuBackgroundColor?: ProcessedColorValue | null;
  /** JSON. */
  visibleBezierPath?: string;
  onPress: (event: { nativeEvent: { id: string } }) => void;
}

/** The system's own long-press menu, where the phone has one. */
export const NativeContextMenu = deviceinfo.supportsIOSContextMenu
  ? requireNativeComponent<NativeMenuProps>('KavuniContextMenuView')
  : undefined;
