import { type ReactNode, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import {
  Animated,
  AppState,
  Easing,
  StatusBar,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
} from 'react-native';
import { SafeAreaFrameContext } from 'react-native-safe-area-context';
import { IS_X } from '#app/constants/layout.ts';
import type { ContextState } from '#app/context/slice.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { Coverable } from '#common/Coverable.tsx';
import { useBackKey } from '#common/useBackKey.ts';
import { t } from '#i18n/lookup.ts';
import { Pressable } from '#packages/kavuni-ui/index.ts';
import { IS_ANDROID } from '#sdk/native/platform.ts';
import { ContextMenuItem } from './ContextMenuItem.tsx';

const MARGIN = 5;
const WIDTH = 300;
const barHeight = StatusBar.currentHeight ?? 0;
const MIN_TOP = IS_ANDROID ? barHeight + MARGIN : IS_X ? 45 : 25;
const BOTTOM_BAR = IS_ANDROID ? barHeight : IS_X ? 44 : 20;

type Size = { width: number; height: number };
type Position = { left?: number; right?: number; top?: number; bottom?: number };

/** Places the menu at the touch, moved as far as needed to fit into the window. */
function positionOf({ x, y }: { x: number; y: number }, height: number, window: Size): Position {
  const left = x - WIDTH / 2;
  return {
    ...(left < MARGIN
      ? { left: MARGIN }
      : left + WIDTH + MARGIN > window.width
        ? { right: MARGIN }
        : { left }),
    ...(y < MIN_TOP
      ? { top: MIN_TOP }
      : y + height + MARGIN + BOTTOM_BAR > window.height
        ? { bottom: MARGIN }
        : { top: y }),
  };
}

interface MenuProps extends ContextState {
  touches: { x: number; y: number };
  onClose: () => void;
}

function Menu({ touches, actions = [], title, onPress, onClose }: MenuProps) {
  const window = useWindowDimensions();
  // The overlay may be smaller than the window: it ends at the system's bars
  const overlaySize = useContext(SafeAreaFrameContext) ?? window;
  const [height, setHeight] = useState<number>();
  const [menuProgress] = useState(() => new Animated.Value(0));
  const [backdropOpacity] = useState(() => new Animated.Value(0));
  const hasChosen = useRef(false);

  const animateTo = (toValue: number, easing: (value: number) => number) =>
    Animated.parallel([
      Animated.timing(menuProgress, { toValue, duration: 250, easing, useNativeDriver: true }),
      Animated.timing(backdropOpacity, {
        toValue,
        duration: 250,
        easing: Easing.ease,
        useNativeDriver: true,
      }),
    ]);
  const close = () => animateTo(0, Easing.ease).start(onClose);
  const open = useEffectEvent(() => animateTo(1, Easing.bezier(0.35, 3, 0.5, 1)).start());
  const closeAtOnce = useEffectEvent(onClose);

  const isMeasured = height !== undefined;
  useEffect(() => {
    if (isMeasured) open();
  }, [isMeasured]);
  useBackKey(close);
  useEffect(() => {
    const subscription = AppState.addEventListener(
      'change',
      (state) => state !== 'active' && closeAtOnce(),
    );
    return () => subscription.remove();
  }, []);

  return (
    <View style={[StyleSheet.absoluteFill, styles.overlay]} accessibilityViewIsModal>
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: backdropOpacity }]}
      >
        <Pressable
          testID="menuBackdrop"
          accessibilityRole="button"
          accessibilityLabel={t('parentalZone.cancelText')}
          style={StyleSheet.absoluteFill}
          onPress={close}
        />
      </Animated.View>
      <Animated.View
        accessibilityRole="menu"
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[
          styles.box,
          positionOf(touches, height ?? 0, overlaySize),
          {
            opacity: menuProgress.interpolate({
              inputRange: [0, 0.8],
              outputRange: [0, 1],
              extrapolate: 'clamp',
            }),
            transform: [
              { scale: menuProgress.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] }) },
            ],
          },
        ]}
      >
        {title ? (
          <Text allowFontScaling={false} style={styles.title}>
            {title}
          </Text>
        ) : null}
        <View style={[styles.items, { paddingTop: title ? 4 : 8 }]}>
          {actions.map((action, index) => (
            <ContextMenuItem
              key={action.id}
              {...action}
              border={index < actions.length - 1}
              onPress={(id) => {
                // The menu can still be pressed while it fades out
                if (hasChosen.current) return;
                hasChosen.current = true;
                onPress?.(id);
                close();
              }}
            />
          ))}
        </View>
      </Animated.View>
    </View>
  );
}

/** Wraps a page whose cards have a `ContextMenu`, and shows the app's own menu for them. */
export function ContextModal({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch();
  const { touches, ...menu } = useAppSelector((state) => state.context);
  return (
    <>
      <Coverable isCovered={touches !== undefined}>{children}</Coverable>
      {touches && (
        <Menu
          key={`${touches.x},${touches.y}`}
          {...menu}
          touches={touches}
          onClose={() => dispatch({ type: 'SetContextSettings' })}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  overlay: { zIndex: 100 },
  backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.25)' },
  box: {
    position: 'absolute',
    width: WIDTH,
    borderRadius: 16,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  title: {
    paddingVertical: 12,
    paddingHorizontal: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.07)',
    fontFamily: 'Nunito-Bold',
    fontSize: 16,
    textAlign: 'center',
  },
  items: { paddingHorizontal: 12, paddingBottom: 8 },
});
