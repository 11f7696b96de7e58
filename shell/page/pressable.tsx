import type { GestureResponderEvent, PressableProps } from 'react-native';
import { Pressable as WebPressable } from 'react-native-web';
import { shell } from '../modules/bridge.ts';
import { toWebProps } from './touch.tsx';

/** Shows Android's ripple, which spreads from the touched point. Returns a function that fades it out. */
function showRipple(event: GestureResponderEvent, color: string) {
  const button = event.currentTarget as unknown as HTMLElement;
  const box = button.getBoundingClientRect();
  const { pageX = box.left + box.width / 2, pageY = box.top + box.height / 2 } = event.nativeEvent;
  const radius = Math.hypot(box.width, box.height);

  const layer = document.createElement('div');
  layer.style.cssText =
    'position:absolute;inset:0;overflow:hidden;border-radius:inherit;pointer-events:none';
  const wave = document.createElement('div');
  wave.style.cssText = `position:absolute;border-radius:50%;opacity:0.25;background:${color};
    width:${2 * radius}px;height:${2 * radius}px;
    left:${pageX - box.left - radius}px;top:${pageY - box.top - radius}px`;
  layer.append(wave);
  button.append(layer);
  wave.animate([{ transform: 'scale(0)' }, { transform: 'scale(1)' }], 350);
  return () => {
    const fadeOut = wave.animate([{ opacity: 0.25 }, { opacity: 0 }], {
      duration: 300,
      fill: 'forwards',
    });
    fadeOut.onfinish = () => layer.remove();
  };
}

export function Pressable({ android_ripple, onPressIn, onPressOut, ...props }: PressableProps) {
  const rest = toWebProps(props);
  const color = android_ripple && shell().device.platform === 'android' && android_ripple.color;
  if (!color) return <WebPressable {...rest} onPressIn={onPressIn} onPressOut={onPressOut} />;
  let hideRipple: (() => void) | undefined;
  return (
    <WebPressable
      {...rest}
      onPressIn={(event) => {
        if ('animate' in Element.prototype) hideRipple = showRipple(event, String(color));
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        hideRipple?.();
        onPressOut?.(event);
      }}
    />
  );
}
