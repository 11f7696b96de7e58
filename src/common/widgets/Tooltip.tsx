import {
  type ReactNode,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useState,
} from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '#packages/kavuni-ui/colors.ts';
import { Triangle } from '#packages/kavuni-ui/Triangle.tsx';

export interface TooltipHandle {
  showTooltip(): void;
  toggleTooltip(): void;
}

interface TooltipProps {
  ref?: Ref<TooltipHandle>;
  popover: ReactNode;
  /** Whether the owner wants it shown; a tap closes it all the same. */
  isVisible?: boolean;
  width?: number;
  height?: number;
  backgroundColor?: string;
  pointerColor?: string;
  withPointer?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  pointerStyle?: StyleProp<ViewStyle>;
  tooltipStyle?: StyleProp<ViewStyle>;
  onClose?: () => void;
  testID?: string;
  children?: ReactNode;
}

const POINTER = 8;

/** A box that points at something, until it is tapped. */
export function Tooltip({
  ref,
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
  children,
}: TooltipProps) {
  const [isShown, setShown] = useState(isVisible);
  const toggleTooltip = () => {
    setShown(!isShown);
    if (isShown) onClose?.();
  };
  useImperativeHandle(ref, () => ({ showTooltip: () => setShown(true), toggleTooltip }));
  const close = useEffectEvent(() => isShown && toggleTooltip());
  useEffect(() => {
    if (!isVisible) close();
  }, [isVisible]);

  if (!isShown) return null;
  return (
    <>
      {children}
      <View style={containerStyle} testID={testID}>
        <Pressable
          onPress={toggleTooltip}
          style={[styles.box, { width, height, backgroundColor }, tooltipStyle]}
        >
          {withPointer && (
            <Triangle
              color={pointerColor}
              width={2 * POINTER}
              height={POINTER}
              direction="up"
              style={[styles.pointer, pointerStyle]}
            />
          )}
          <View testID="tooltipPopoverContainer">{popover}</View>
        </Pressable>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', padding: 10, borderRadius: 10 },
  pointer: { position: 'absolute', top: -POINTER, left: 0 },
});
