import { View } from 'react-native';
import { getContrastRatio } from '#packages/kavuni-ui/colorMath.ts';
import { colors, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

function Swatches({ of }: { of: Record<string, string> }) {
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
      {Object.entries(of).map(([name, color]) => {
        const textColor = getContrastRatio(color, 'white') > 3 ? 'white' : 'black';
        return (
          <View
            key={name}
            style={{
              width: 108,
              height: 52,
              justifyContent: 'flex-end',
              padding: 6,
              borderRadius: 10,
              borderWidth: 1,
              borderColor: 'rgba(127, 127, 127, 0.25)',
              backgroundColor: color,
            }}
          >
            <KavuniText style={{ fontSize: 11, color: textColor }}>{name}</KavuniText>
          </View>
        );
      })}
    </View>
  );
}

export const colorsAndTheme: Specimen[] = [
  { name: 'Theme', draw: () => <Swatches of={useTheme()} /> },
  ...Object.entries(colors).map(([group, shades]) => ({
    name: group,
    draw: () => <Swatches of={shades} />,
  })),
];
