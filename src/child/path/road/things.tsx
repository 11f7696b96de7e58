import type { ReactNode } from 'react';
import { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';

const shadow = <Ellipse cx={4} cy={0} rx={22} ry={5} fill="#1d3b4a" opacity={0.12} />;

const roundTree = (crown: string, light: string): ReactNode => (
  <>
    {shadow}
    <Path d="M-4 1Q-2-14-4-30H4Q2-14 5 1Z" fill="#a8754f" />
    <Circle cy={-46} r={23} fill={crown} />
    <Circle cx={-13} cy={-36} r={14} fill={crown} />
    <Circle cx={14} cy={-37} r={13} fill={crown} />
    <Circle cx={-7} cy={-53} r={10} fill={light} opacity={0.7} />
  </>
);

const fir = (low: string, high: string, snow?: string): ReactNode => (
  <>
    {shadow}
    <Rect x={-4} y={-12} width={8} height={13} rx={2} fill="#93674a" />
    <Path d="M-24-9Q0-3 24-9L0-48Z" fill={low} />
    <Path d="M-19-30Q0-24 19-30L0-64Z" fill={high} />
    <Path d="M-13-50Q0-45 13-50L0-78Z" fill={high} />
    {snow && <Path d="M-10-55L0-78L10-55Q5-60 0-55T-10-55Z" fill={snow} />}
    {snow && <Path d="M-14-37L-9-46Q0-38 9-46L14-37Q7-42 0-35T-14-37Z" fill={snow} />}
  </>
);

const flower = (petal: string, heart: string): ReactNode => (
  <>
    <Path d="M0 0Q-2-8 0-15M0-4Q7-10 9-8" stroke="#4f9a4a" strokeWidth={2.4} fill="none" />
    {[0, 72, 144, 216, 288].map((turn) => (
      <Ellipse
        key={turn}
        cy={-6}
        rx={4}
        ry={5.4}
        fill={petal}
        transform={`translate(0 -18) rotate(${turn})`}
      />
    ))}
    <Circle cy={-18} r={3.6} fill={heart} />
  </>
);

const BUSH = 'M-24 0Q-30-15-15-18Q-8-31 4-23Q17-27 19-14Q29-9 23 0Z';

/** Each drawing stands at the point 0/0. */
const things = {
  tree: roundTree('#5fb35a', '#a5dc84'),
  appleTree: (
    <>
      {roundTree('#6dbb52', '#b4e088')}
      <Circle cx={-10} cy={-38} r={3.6} fill="#ef5b52" />
      <Circle cx={9} cy={-50} r={3.6} fill="#ef5b52" />
      <Circle cx={13} cy={-33} r={3.6} fill="#ef5b52" />
    </>
  ),
  autumnTree: roundTree('#ee8a3c', '#ffc46b'),
  redTree: roundTree('#dd6344', '#f79a6b'),
  nightTree: roundTree('#3f6f95', '#74a6c4'),
  fir: fir('#3f8f6b', '#4fa67b'),
  snowyFir: fir('#4b8f91', '#5fa6a6', 'white'),
  daisy: flower('white', '#ffc93c'),
  tulip: flower('#ff8fa8', '#ffe08a'),
  bluebell: flower('#8aa5ff', '#fff3b0'),
  glowingFlower: (
    <>
      <Circle cy={-18} r={17} fill="#fff2a8" opacity={0.22} />
      {flower('#ffe27a', 'white')}
    </>
  ),
  mushroom: (
    <>
      <Path d="M-5 0Q-3-8-4-13H4Q3-8 5 0Z" fill="#fff4e3" />
      <Path d="M-15-11Q-13-27 0-27T15-11Q0-7-15-11Z" fill="#ec5f55" />
      <Circle cx={-6} cy={-17} r={2.6} fill="white" />
      <Circle cx={3} cy={-21} r={2.2} fill="white" />
      <Circle cx={8} cy={-14} r={2.2} fill="white" />
    </>
  ),
  palm: (
    <>
      {shadow}
      <Path d="M-4 1Q-2-28 8-52L13-50Q5-26 5 1Z" fill="#b98a5a" />
      <Path
        d="M10-52Q-8-72-24-52Q-6-58 10-52Q-2-84-20-76Q0-74 10-52Q20-84 36-72Q18-72 10-52Q32-66 42-46Q26-56 10-52Z"
        fill="#4fb07a"
      />
      <Circle cx={7} cy={-49} r={4} fill="#8a5f3d" />
      <Circle cx={14} cy={-48} r={4} fill="#8a5f3d" />
    </>
  ),
  shell: (
    <>
      <Path d="M0 0Q-17-8-12-18Q0-29 12-18Q17-8 0 0Z" fill="#ffb3a0" />
      <Path d="M0-1L-8-19M0-1V-23M0-1L8-19" stroke="#ee8b7a" strokeWidth={1.8} />
    </>
  ),
  starfish: (
    <Path
      d="M0-26L5-16L16-15L8-7L11 4L0-2L-11 4L-8-7L-16-15L-5-16Z"
      fill="#ff9d57"
      stroke="#ff9d57"
      strokeWidth={5}
      strokeLinejoin="round"
      transform="scale(0.8)"
    />
  ),
  castle: (
    <>
      {shadow}
      <Path d="M-24 0V-20H-12V-14H12V-20H24V0Z" fill="#e9b768" />
      <Path d="M-8 0V-34H8V0Z" fill="#f2c880" />
      <Path d="M-12-32L0-46L12-32Z" fill="#e48d5c" />
      <Path d="M0-45V-58L12-53L0-49" fill="#5fb6dd" stroke="#8a6a4a" strokeWidth={1.6} />
      <Path d="M-4 0V-8A4 4 0 0 1 4-8V0Z" fill="#b98348" />
    </>
  ),
  cactus: (
    <>
      {shadow}
      <Path
        d="M0 0V-46M0-16H-15V-32M0-22H14V-40"
        stroke="#58a875"
        strokeWidth={12}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
      <Path d="M-1-8V-44" stroke="#86cb98" strokeWidth={2} strokeLinecap="round" />
      <Circle cy={-53} r={4.6} fill="#ff8fa8" />
    </>
  ),
  rock: (
    <>
      {shadow}
      <Path d="M-22 0Q-24-16-10-22Q2-30 14-19Q24-12 22 0Z" fill="#b98b78" />
      <Path
        d="M-14-9Q-12-18-2-20"
        stroke="#d9b09c"
        strokeWidth={3}
        strokeLinecap="round"
        fill="none"
      />
    </>
  ),
  snowyBush: (
    <>
      {shadow}
      <Path d={BUSH} fill="#8fbfc4" />
      <Path
        d="M-23-9Q-24-16-15-18Q-8-31 4-23Q17-27 19-14Q10-19 4-13Q-4-19-11-11Q-17-14-23-9Z"
        fill="white"
      />
    </>
  ),
  snowman: (
    <>
      {shadow}
      <Circle cy={-14} r={16} fill="white" />
      <Circle cy={-38} r={11.5} fill="white" />
      <Path
        d="M-11-29Q0-23 11-29"
        stroke="#ef6a5f"
        strokeWidth={5}
        strokeLinecap="round"
        fill="none"
      />
      <Path d="M0-37L12-35L0-33Z" fill="#ff9a45" />
      <Circle cx={-4} cy={-41} r={1.7} fill="#33475a" />
      <Circle cx={4} cy={-41} r={1.7} fill="#33475a" />
      <Circle cy={-17} r={1.7} fill="#33475a" />
      <Circle cy={-10} r={1.7} fill="#33475a" />
    </>
  ),
  bush: (
    <>
      {shadow}
      <Path d={BUSH} fill="#67b765" />
      <Circle cx={-9} cy={-12} r={2.4} fill="#ffd9e2" />
      <Circle cx={7} cy={-15} r={2.4} fill="#ffd9e2" />
      <Circle cx={13} cy={-6} r={2.4} fill="#ffd9e2" />
    </>
  ),
  windmill: (
    <>
      <Path d="M-11 0L-7-44H7L11 0Z" fill="#fff6e6" />
      <Path d="M-9-42Q0-58 9-42Z" fill="#ef7f63" />
      <Path
        d="M0-44L26-62M0-44L18-18M0-44L-26-26M0-44L-18-70"
        stroke="#c9926b"
        strokeWidth={5}
        strokeLinecap="round"
      />
      <Circle cy={-44} r={3.6} fill="#8a6a4a" />
    </>
  ),
  boat: (
    <>
      <Path d="M-26-16H26Q20 0 8 0H-10Q-22 0-26-16Z" fill="#ef7f63" />
      <Path d="M-1-18V-66" stroke="#8a6a4a" strokeWidth={3} />
      <Path d="M2-62Q28-44 26-22H2Z" fill="white" />
      <Path d="M-4-54Q-20-38-20-22H-4Z" fill="#fff0c9" />
    </>
  ),
  hills: <Path d="M-120 14Q-70-50-30-34Q10-78 60-30Q96-34 130 14Z" fill="#dd9a66" />,
  mountains: (
    <>
      <Path d="M-130 16L-62-58L-16-14L34-76L122 16Z" fill="#a9c4e0" />
      <Path
        d="M-62-58L-82-36L-70-40L-60-32L-50-40L-43-40ZM34-76L12-49L24-54L34-45L46-54L56-53Z"
        fill="white"
      />
    </>
  ),
  mesa: (
    <>
      <Path d="M-90 14L-72-40H-18L-2 14Z" fill="#cf7f5f" />
      <Path d="M16 14L30-62H76L96 14Z" fill="#da8c69" />
      <Path d="M-77-24H-13M25-40H82" stroke="#f0ab86" strokeWidth={5} />
    </>
  ),
  village: (
    <>
      <Path
        d="M-56 10V-22L-38-38L-20-22V10ZM-8 10V-32L14-52L36-32V10ZM44 10V-16L58-30L72-16V10Z"
        fill="#41578c"
      />
      <Path d="M-44-14H-32V-2H-44ZM6-24H20V-10H6ZM53-10H63V0H53Z" fill="#ffe27a" />
    </>
  ),
  house: (
    <>
      <Ellipse cx={4} rx={48} ry={7} fill="#1d3b4a" opacity={0.12} />
      <Rect x={-32} y={-44} width={64} height={45} rx={4} fill="#fff3dc" />
      <Rect x={14} y={-80} width={11} height={24} rx={2} fill="#d88a6a" />
      <Path
        d="M-43-40L0-80L43-40Z"
        fill="#ef7f63"
        stroke="#ef7f63"
        strokeWidth={6}
        strokeLinejoin="round"
      />
      <Path d="M-9 1V-19A9 9 0 0 1 9-19V1Z" fill="#7db9d9" />
      <Circle cx={5} cy={-11} r={1.6} fill="white" />
      <Circle cy={-53} r={7} fill="#fff3dc" />
      <Rect x={-26} y={-31} width={11} height={11} rx={2} fill="#bfe6f5" />
      <Rect x={15} y={-31} width={11} height={11} rx={2} fill="#bfe6f5" />
    </>
  ),
};

export type ThingName = keyof typeof things;

export interface ThingProps {
  name: ThingName;
  x: number;
  y: number;
  scale: number;
}

export const Thing = ({ name, x, y, scale }: ThingProps) => (
  <G transform={`translate(${x} ${y}) scale(${scale})`}>{things[name]}</G>
);
