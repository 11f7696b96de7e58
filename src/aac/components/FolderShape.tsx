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

function folderPath(
  width: number,
  height: number,
  radius: number,
  halfBorder: number,
  tabHeight: number,
): string {
  const halfRadius = radius / 2;
  return [
    `M${width / 2} ${tabHeight}`,
    `H${width - radius - halfBorder}`,
    `C${width - halfRadius} ${tabHeight} ${width - halfBorder} ${tabHeight + halfRadius} ${width - halfBorder} ${2 * radius}`,
    `V${height - radius}`,
    `C${width - halfBorder} ${height - halfRadius} ${width - halfRadius} ${height - halfBorder} ${width - radius} ${height - halfBorder}`,
    `H${radius}`,
    `C${halfRadius} ${height - halfBorder} ${halfBorder} ${height - halfRadius} ${halfBorder} ${height - radius}`,
    `V${radius}`,
    `C${halfBorder} ${halfRadius} ${halfRadius} ${halfBorder} ${radius + halfBorder} ${halfBorder}`,
    `H${width / 2 - radius}`,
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
