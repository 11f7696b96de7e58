import { memo } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import { firstLine, HEIGHT, pointAt, roadHeightAt, roadLine, STRETCH } from './geometry.ts';
import { blend, landOf } from './lands.ts';
import { Thing, type ThingName, type ThingProps } from './things.tsx';

/** Different for each stretch, and the same whenever it comes into view again. */
function diceOf(stretch: number): () => number {
  let state = (stretch + 1) * 7919;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

const HORIZON = 148;

/** A ridge that ends as high as it begins, so that stretches join. */
function ridge(top: number, waves: readonly [height: number, count: number][], dice: () => number) {
  const own = 10 + 12 * dice();
  const line = Array.from({ length: 34 }, (_, i) => {
    const turn = (2 * Math.PI * i) / 33;
    const wave = waves.reduce((sum, [height, count]) => sum + height * Math.sin(count * turn), 0);
    const y = top + wave - own * Math.sin(turn / 2) ** 2;
    return `${((STRETCH * i) / 33).toFixed(1)} ${y.toFixed(1)}`;
  });
  return `M0 ${HEIGHT}L${line.join('L')}h2V${HEIGHT}Z`;
}

const SPACING = 56;
const EDGE = 36;

const depth = (y: number) => 0.55 + 0.6 * ((y - HORIZON) / (HEIGHT - HORIZON));

function thingsOf(stretch: number, dice: () => number): ThingProps[] {
  const { high, low } = landOf(stretch);
  const pick = <T,>(list: readonly T[]) => list[Math.floor(dice() * list.length)] as T;
  const found: ThingProps[] = [];
  const add = (name: ThingName, x: number, y: number) =>
    found.push({ name, x, y, scale: depth(y) });
  for (let x = EDGE; x < STRETCH - EDGE; x += SPACING) {
    const at = x + 24 * (dice() - 0.5);
    const road = [-30, 0, 30].map((by) => roadHeightAt(at + by));
    const above = Math.min(...road) - 40;
    const below = Math.max(...road) + 78;
    if (above > HORIZON + 26) add(pick(high), at, HORIZON + 24 + dice() * (above - HORIZON - 24));
    if (below < HEIGHT) add(pick(low), at, below + dice() * (HEIGHT + 4 - below));
  }
  return found.sort((a, b) => a.y - b.y);
}

interface SceneryProps {
  stretch: number;
  /** Of the window, by that of the drawing. */
  scale: number;
}

/** One stretch of land with its piece of the road. */
export const Scenery = memo(({ stretch, scale }: SceneryProps) => {
  const dice = diceOf(stretch);
  const [before, here, after] = [-1, 0, 1].map((by) => landOf(stretch + by));
  if (!before || !here || !after) return null;
  // Lands pass into each other; a browser finds gradients by ids that are the whole page's.
  const passage = (name: 'far' | 'ground' | 'road') => (
    <LinearGradient
      id={`${name}${stretch}`}
      gradientUnits="userSpaceOnUse"
      x1={0}
      x2={STRETCH}
      y1={0}
      y2={0}
    >
      <Stop offset={0} stopColor={blend(before[name], here[name])} />
      <Stop offset={0.3} stopColor={here[name]} />
      <Stop offset={0.7} stopColor={here[name]} />
      <Stop offset={1} stopColor={blend(here[name], after[name])} />
    </LinearGradient>
  );
  const fill = (name: string) => `url(#${name}${stretch})`;
  // Whole points, and one more than needed: no gap shows between two stretches.
  const left = Math.floor(stretch * STRETCH * scale);
  const width = Math.ceil(STRETCH * scale) + 1;
  const home = pointAt(0);
  const line = stretch === 0 ? firstLine : roadLine;
  return (
    <Svg
      width={width}
      height={HEIGHT * scale}
      viewBox={`0 0 ${width / scale} ${HEIGHT}`}
      style={{ position: 'absolute', left, top: 0 }}
    >
      <Defs>
        {passage('far')}
        {passage('ground')}
        {passage('road')}
      </Defs>
      <Path
        d={ridge(
          HORIZON - 24,
          [
            [10, 1],
            [7, 3],
          ],
          dice,
        )}
        fill={fill('far')}
      />
      <Thing name={here.landmark} x={STRETCH * (0.25 + 0.5 * dice())} y={HORIZON - 6} scale={0.9} />
      <Path d={ridge(HORIZON + 8, [[5, 2]], dice)} fill={fill('ground')} />
      <Path
        d={line}
        transform="translate(0 5)"
        stroke="#3b4a55"
        strokeOpacity={0.16}
        strokeWidth={46}
        fill="none"
      />
      <Path d={line} stroke={fill('road')} strokeWidth={42} fill="none" />
      <Path
        d={line}
        stroke="white"
        strokeOpacity={0.85}
        strokeWidth={4}
        strokeDasharray="2 15"
        strokeLinecap="round"
        fill="none"
      />
      {thingsOf(stretch, dice).map((thing) => (
        <Thing key={`${thing.x}/${thing.y}`} {...thing} />
      ))}
      {stretch === 0 && <Thing name="house" x={home.x - 22} y={home.y + 6} scale={1.15} />}
    </Svg>
  );
});
