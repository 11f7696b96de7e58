import Svg, { Circle, Path } from 'react-native-svg';
import { colors } from '#app/constants/layout.ts';
import type { AnalysisState } from '#progress/averages.ts';

export type AverageColor = 'azure' | 'tangerine';

const TINTS: Record<AverageColor, [icon: string, background: string]> = {
  azure: [colors.azure, colors.paleSkyBlue],
  tangerine: [colors.tangerine, colors.lightPeach],
};

const ICON_PATHS: Record<AnalysisState, string> = {
  above: 'M12 17V7.5M7.8 11.5 12 7.3l4.2 4.2',
  equal: 'M7.8 10h8.4M7.8 14h8.4',
  below: 'M12 7v9.5M7.8 12.5l4.2 4.2 4.2-4.2',
  noData: 'M12 7v6M12 16.8v.01',
};

export function AverageIcon({ icon, color }: { icon: AnalysisState; color: AverageColor }) {
  const tint = TINTS[color];
  const path = ICON_PATHS[icon];
  if (!tint || !path) return null;
  return (
    <Svg width={24} height={24} viewBox="0 0 24 24">
      <Circle cx={12} cy={12} r={12} fill={tint[1]} />
      <Path
        d={path}
        stroke={tint[0]}
        strokeWidth={2.4}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </Svg>
  );
}
