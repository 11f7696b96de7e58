import { type ComponentType, useEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native-web';
import { StickerCamera } from '../practice/StickerCamera.tsx';

const FLAKE_COUNT = 90;

interface Flake {
  x: number;
  y: number;
  radius: number;
  speed: number;
  sway: number;
}

const newFlake = (): Flake => ({
  x: Math.random(),
  y: Math.random(),
  radius: 1.5 + 3 * Math.random(),
  speed: 0.03 + 0.06 * Math.random(),
  sway: 2 * Math.PI * Math.random(),
});

/** Shows falling snow, like the phone's native particle view, but no smoke. */
function ParticleEmitter({ particle, ...rest }: ViewProps & { particle?: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const element = canvas.current;
    const context = element?.getContext('2d');
    if (!element || !context || particle !== 'snow') return;
    const flakes = Array.from({ length: FLAKE_COUNT }, newFlake);
    let frame = 0;
    const draw = (now: number) => {
      frame = requestAnimationFrame(draw);
      const { clientWidth: width, clientHeight: height } = element;
      if (element.width !== width || element.height !== height)
        Object.assign(element, { width, height });
      context.clearRect(0, 0, width, height);
      context.fillStyle = 'rgba(255, 255, 255, 0.85)';
      for (const { x, y, radius, speed, sway } of flakes) {
        const left = x * width + 14 * Math.sin(now / 1600 + sway);
        const top = ((y + (speed * now) / 1000) % 1) * (height + 20) - 10;
        context.beginPath();
        context.arc(left, top, radius, 0, 2 * Math.PI);
        context.fill();
      }
    };
    frame = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(frame);
  }, [particle]);
  return (
    <View {...rest}>
      <canvas ref={canvas} style={{ width: '100%', height: '100%' }} />
    </View>
  );
}

const nativeViews: Record<string, ComponentType<never>> = {
  KavuniParticleEmitter: ParticleEmitter,
  ZeviruZoZeruvov: StickerCamera,
};

export function requireNativeComponent(name: string): ComponentType<never> {
  const view = nativeViews[name];
  if (!view) throw new Error(`The pretend phone has no view "${name}"`);
  return view;
}
