import type { ReactNode } from 'react';
import { type FlexAlignType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Triangle } from '#packages/kavuni-ui/Triangle.tsx';
import { IS_ANDROID } from '#sdk/native/platform.ts';

interface TipBoxProps {
  style?: StyleProp<ViewStyle>;
  backgroundColor: string;
  triangle?: {
    direction: 'up' | 'down' | 'left' | 'right';
    alignment?: FlexAlignType;
    offset?: { top?: number; left?: number; right?: number; bottom?: number };
  };
  children: ReactNode;
}

/** A speech bubble. */
export function TipBox({ style, backgroundColor, triangle, children }: TipBoxProps) {
  const { direction, alignment = 'center', offset = {} } = triangle ?? {};
  const isHorizontal = direction === 'left' || direction === 'right';
  const pointer = direction && (
    <Triangle
      direction={direction}
      width={16}
      height={IS_ANDROID ? 16 : 8}
      color={backgroundColor}
      style={{
        alignSelf: alignment,
        marginTop: offset.top,
        marginLeft: offset.left,
        marginRight: offset.right,
        marginBottom: (offset.bottom ?? 0) + (IS_ANDROID ? 0 : 4),
      }}
    />
  );
  const isPointerFirst = direction === 'up' || direction === 'left';
  return (
    <View style={[{ flexDirection: isHorizontal ? 'row' : 'column' }, style]}>
      {isPointerFirst && pointer}
      <View style={[styles.bubble, { backgroundColor }]}>{children}</View>
      {!isPointerFirst && pointer}
    </View>
  );
}

const styles = StyleSheet.create({ bubble: { padding: 16, borderRadius: 16 } });
