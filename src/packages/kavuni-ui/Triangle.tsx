import { type StyleProp, View, type ViewStyle } from 'react-native';
import { createLogger } from '#sdk/logger.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';

const logger = createLogger('triangle');

const onAndroid = (width: number) => (IS_ANDROID ? width : 0);

/** Widths of the top, right, bottom and left border, and which of them is coloured. */
const SHAPES = {
  up: (w: number, h: number) => [onAndroid(h / 2), w / 2, h, w / 2, 'Bottom'],
  right: (w: number, h: number) => [h / 2, onAndroid(w / 2), h / 2, w, 'Left'],
  down: (w: number, h: number) => [IS_ANDROID ? h / 2 : h, w / 2, onAndroid(h / 2), w / 2, 'Top'],
  left: (w: number, h: number) => [h / 2, w, h / 2, onAndroid(w / 2), 'Right'],
  'up-left': (w: number, h: number) => [h, w, 0, onAndroid(w / 2), 'Top'],
  'up-right': (w: number, h: number) => [0, w, h, onAndroid(w / 2), 'Right'],
  'down-left': (w: number, h: number) => [h, 0, 0, w, 'Left'],
  'down-right': (w: number, h: number) => [0, 0, h, w, 'Bottom'],
} satisfies Record<string, (w: number, h: number) => [number, number, number, number, string]>;

type TriangleDirection = keyof typeof SHAPES;

interface TriangleProps {
  color: string;
  width: number;
  height: number;
  direction: TriangleDirection;
  style?: StyleProp<ViewStyle>;
}

function bordersOf({ direction, width, height, color }: TriangleProps): ViewStyle | undefined {
  if (!Object.hasOwn(SHAPES, direction)) {
    const valid = Object.keys(SHAPES).join(', ');
    logger.error(`unknown direction "${direction}", expected one of ${valid}`);
    return undefined;
  }
  const [top, right, bottom, left, side] = SHAPES[direction](width, height);
  return {
    borderTopWidth: top,
    borderRightWidth: right,
    borderBottomWidth: bottom,
    borderLeftWidth: left,
    [`border${side}Color`]: color,
  };
}

export const Triangle = (props: TriangleProps) => (
  <View
    style={[
      {
        width: 0,
        height: 0,
        backgroundColor: 'transparent',
        borderStyle: 'solid',
        borderTopColor: 'transparent',
        borderRightColor: 'transparent',
        borderBottomColor: 'transparent',
        borderLeftColor: 'transparent',
      },
      bordersOf(props),
      props.style,
    ]}
  />
);
