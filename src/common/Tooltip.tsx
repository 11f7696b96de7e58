import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, Pressable } from '#packages/kavuni-ui/index.ts';

const POINTER_SIZE = 8;

interface TooltipProps {
  popover: ReactNode;
  isVisible?: boolean;
  width?: number;
  height?: number;
  backgroundColor?: string;
  pointerColor?: string;
  withPointer?: boolean;
  /** Positions the tooltip. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Positions the pointer, by default at the left end of the top edge. */
  pointerStyle?: StyleProp<ViewStyle>;
  tooltipStyle?: StyleProp<ViewStyle>;
  /** Called when the tooltip is pressed. The parent component should then hide it. */
  onClose?: () => void;
  testID?: string;
}

export function Tooltip({
  popover,
  isVisible = true,
  width = 150,
  height = 40,
  backgroundColor = colors.mono.black,
  pointerColor = backgroundColor,
  withPointer = true,
  containerStyle,
  pointerStyle,
  tooltipStyle,
  onClose,
  testID,
}: TooltipProps) {
  if (!isVisible) return null;
  return (
    <View style={containerStyle} testID={testID}>
      <Pressable
        accessibilityRole="button"
        onPress={onClose}
        style={[styles.box, { width, height, backgroundColor }, tooltipStyle]}
      >
        {withPointer && (
          <View style={[styles.pointer, { borderBottomColor: pointerColor }, pointerStyle]} />
        )}
        <View testID="tooltipPopoverContainer">{popover}</View>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', padding: 10, borderRadius: 10 },
  pointer: {
    position: 'absolute',
    top: -POINTER_SIZE,
    left: 0,
    width: 0,
    height: 0,
    borderLeftWidth: POINTER_SIZE,
    borderRightWidth: POINTER_SIZE,
    borderBottomWidth: POINTER_SIZE,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
