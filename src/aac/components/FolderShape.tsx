import Svg, { Path } from 'react-native-svg';

interface FolderShapeProps {
  width?: number;
  height?: number;
  borderWidth?: number;
  borderRadius?: number;
  borderColor?: string;
  backgroundColor?: string;
  /** Height of the tab. */
  folderTab?: number;
}

/** Returns the SVG path of a folder with a tab above its left half. */
function folderPath(w: number, h: number, r: number, b: number, tab: number): string {
  const k = r / 2;
  return [
    `M${w / 2} ${tab}`,
    `H${w - r - b}`,
    `C${w - k} ${tab} ${w - b} ${tab + k} ${w - b} ${2 * r}`,
    `V${h - r}`,
    `C${w - b} ${h - k} ${w - k} ${h - b} ${w - r} ${h - b}`,
    `H${r}`,
    `C${k} ${h - b} ${b} ${h - k} ${b} ${h - r}`,
    `V${r}`,
    `C${b} ${k} ${k} ${b} ${r + b} ${b}`,
    `H${w / 2 - r}`,
    'Z',
  ].join(' ');
}

export function FolderShape({
  width = 128,
  height = 128,
  borderWidth = 3,
  borderRadius = 8,
  borderColor = '#000',
  backgroundColor = '#fff',
  folderTab = 8,
}: FolderShapeProps) {
  const halfBorder = borderWidth / 2;
  return (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`}>
      <Path
        d={folderPath(width, height, borderRadius, halfBorder, folderTab + halfBorder)}
        fill={backgroundColor}
        stroke={borderColor}
        strokeWidth={borderWidth}
      />
    </Svg>
  );
}
