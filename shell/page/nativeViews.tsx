import { type ComponentType, useEffect, useRef } from 'react';
import { View, type ViewProps } from 'react-native-web';
import { StickerCamera } from '../practice/StickerCamera.tsx';

const FLAKES = 90;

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

/** What the phone's own particle view shows, over the area that it is given. */
function ParticleEmitter({ particle, ...rest }: ViewProps & { particle?: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const area = canvas.current;
    const pen = area?.getContext('2d');
    if (!area || !pen || particle !== 'snow') return;
    const flakes = Array.from({ length: FLAKES }, newFlake);
    let frame = 0;
    const draw = (now: number) => {
      frame = requestAnimationFrame(draw);
      const { clientWidth: width, clientHeight: height } = area;
      if (area.width !== width || area.height !== height) Object.assign(area, { width, height });
      pen.clearRect(0, 0, width, height);
      pen.fillStyle = 'rgba(255, 255, 255, 0.85)';
      for (const { x, y, radius, speed, sway } of flakes) {
        const left = x * width + 14 * Math.sin(now / 1600 + sway);
        const top = ((y + (speed * now) / 1000) % 1) * (height + 20) - 10;
        pen.beginPath();
        pen.arc(left, top, radius, 0, 2 * Math.PI);
        pen.fill();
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

const views: Record<string, ComponentType<never>> = {
  KavuniParticleEmitter: ParticleEmitter,
  ZeviruZoZeruvov: StickerCamera,
};

/** The views that the phone's shell brings along. */
export function requireNativeComponent(name: string): ComponentType<never> {
  const view = views[name];
  if (!view) throw new Error(`The pretend phone has no view "${name}"`);
  return view;
}
