import { memo } from 'react';
import Svg, { Defs, LinearGradient, Path, Stop } from 'react-native-svg';
import {
  firstStretchPath,
  HEIGHT,
  pointAt,
  roadYAt,
  STRETCH_LENGTH,
  stretchPath,
} from './geometry.ts';
import { blend, landOf } from './lands.ts';
import { Thing, type ThingName, type ThingProps } from './things.tsx';

/** Seeded with the stretch, so that its scenery is always the same. */
function seededRandom(stretch: number): () => number {
  let state = (stretch + 1) * 7919;
  return () => {
    state = (state * 48271) % 2147483647;
    return state / 2147483647;
  };
}

const HORIZON = 148;

/** The row of hills ends as high as it begins, so that stretches join. */
function ridgePath(
  top: number,
  waves: readonly [height: number, count: number][],
  random: () => number,
) {
  const hillHeight = 10 + 12 * random();
  const line = Array.from({ length: 34 }, (_, i) => {
    const angle = (2 * Math.PI * i) / 33;
    const wave = waves.reduce((sum, [height, count]) => sum + height * Math.sin(count * angle), 0);
    const y = top + wave - hillHeight * Math.sin(angle / 2) ** 2;
    return `${((STRETCH_LENGTH * i) / 33).toFixed(1)} ${y.toFixed(1)}`;
  });
  return `M0 ${HEIGHT}L${line.join('L')}h2V${HEIGHT}Z`;
}

const THING_SPACING = 56;
const EDGE_MARGIN = 36;

const scaleAt = (y: number) => 0.55 + 0.6 * ((y - HORIZON) / (HEIGHT - HORIZON));

function thingsOf(stretch: number, random: () => number): ThingProps[] {
  const { farThings, nearThings } = landOf(stretch);
  const pick = <T,>(list: readonly T[]) => list[Math.floor(random() * list.length)];
  const things: ThingProps[] = [];
  const add = (name: ThingName, x: number, y: number) =>
    things.push({ name, x, y, scale: scaleAt(y) });
  for (let x = EDGE_MARGIN; x < STRETCH_LENGTH - EDGE_MARGIN; x += THING_SPACING) {
    const thingX = x + 24 * (random() - 0.5);
    const roadYs = [-30, 0, 30].map((offset) => roadYAt(thingX + offset));
    const maxFarY = Math.min(...roadYs) - 40;
    const minNearY = Math.max(...roadYs) + 78;
    if (maxFarY > HORIZON + 26)
      add(pick(farThings), thingX, HORIZON + 24 + random() * (maxFarY - HORIZON - 24));
    if (minNearY < HEIGHT)
      add(pick(nearThings), thingX, minNearY + random() * (HEIGHT + 4 - minNearY));
  }
  return things.sort((a, b) => a.y - b.y);
}

interface SceneryProps {
  stretch: number;
  /** Height of the window divided by `HEIGHT`. */
  scale: number;
}

/** One stretch of the landscape, with its part of the road. */
export const Scenery = memo(({ stretch, scale }: SceneryProps) => {
  const random = seededRandom(stretch);
  const [previousLand, land, nextLand] = [-1, 0, 1].map((offset) => landOf(stretch + offset));
  // Blends into the neighbouring lands. In a browser, the id must be unique on the whole page.
  const landGradient = (name: 'far' | 'ground' | 'road') => (
    <LinearGradient
      id={`${name}${stretch}`}
      gradientUnits="userSpaceOnUse"
      x1={0}
      x2={STRETCH_LENGTH}
      y1={0}
      y2={0}
    >
      <Stop offset={0} stopColor={blend(previousLand[name], land[name])} />
      <Stop offset={0.3} stopColor={land[name]} />
      <Stop offset={0.7} stopColor={land[name]} />
      <Stop offset={1} stopColor={blend(land[name], nextLand[name])} />
    </LinearGradient>
  );
  const fill = (name: string) => `url(#${name}${stretch})`;
  // Rounded, and one point wider than needed, so that no gap is visible
  const left = Math.floor(stretch * STRETCH_LENGTH * scale);
  const width = Math.ceil(STRETCH_LENGTH * scale) + 1;
  const roadStart = pointAt(0);
  const roadPath = stretch === 0 ? firstStretchPath : stretchPath;
  return (
    <Svg
      width={width}
      height={HEIGHT * scale}
      viewBox={`0 0 ${width / scale} ${HEIGHT}`}
      style={{ position: 'absolute', left, top: 0 }}
    >
      <Defs>
        {landGradient('far')}
        {landGradient('ground')}
        {landGradient('road')}
      </Defs>
      <Path
        d={ridgePath(
          HORIZON - 24,
          [
            [10, 1],
            [7, 3],
          ],
          random,
        )}
        fill={fill('far')}
      />
      <Thing
        name={land.landmark}
        x={STRETCH_LENGTH * (0.25 + 0.5 * random())}
        y={HORIZON - 6}
        scale={0.9}
      />
      <Path d={ridgePath(HORIZON + 8, [[5, 2]], random)} fill={fill('ground')} />
      <Path
        d={roadPath}
        transform="translate(0 5)"
        stroke="#3b4a55"
        strokeOpacity={0.16}
        strokeWidth={46}
        fill="none"
      />
      <Path d={roadPath} stroke={fill('road')} strokeWidth={42} fill="none" />
      <Path
        d={roadPath}
        stroke="white"
        strokeOpacity={0.85}
        strokeWidth={4}
        strokeDasharray="2 15"
        strokeLinecap="round"
        fill="none"
      />
      {thingsOf(stretch, random).map((thing) => (
        <Thing key={`${thing.x}/${thing.y}`} {...thing} />
      ))}
      {stretch === 0 && (
        <Thing name="house" x={roadStart.x - 22} y={roadStart.y + 6} scale={1.15} />
      )}
    </Svg>
  );
});
