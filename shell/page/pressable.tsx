import type { GestureResponderEvent, PressableProps } from 'react-native';
import { Pressable as WebPressable } from 'react-native-web';
import { shell } from '../modules/bridge.ts';
import { forBrowser } from './touch.tsx';

/** Android's wave of colour from the touched point. Gives what lets it go out. */
function ripple(event: GestureResponderEvent, color: string) {
  const surface = event.currentTarget as unknown as HTMLElement;
  const box = surface.getBoundingClientRect();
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
  surface.append(layer);
  wave.animate([{ transform: 'scale(0)' }, { transform: 'scale(1)' }], 350);
  return () => {
    const end = wave.animate([{ opacity: 0.25 }, { opacity: 0 }], {
      duration: 300,
      fill: 'forwards',
    });
    end.onfinish = () => layer.remove();
  };
}

export function Pressable({ android_ripple, onPressIn, onPressOut, ...props }: PressableProps) {
  const rest = forBrowser(props);
  const color = android_ripple && shell().device.platform === 'android' && android_ripple.color;
  if (!color) return <WebPressable {...rest} onPressIn={onPressIn} onPressOut={onPressOut} />;
  let goOut: (() => void) | undefined;
  return (
    <WebPressable
      {...rest}
      onPressIn={(event) => {
        if ('animate' in Element.prototype) goOut = ripple(event, String(color));
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        goOut?.();
        onPressOut?.(event);
      }}
    />
  );
}
