import { View } from 'react-native';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { iconGlyphMap } from '#packages/kavuni-ui/icons/glyphs.ts';
import { Icon, KavuniText, useTheme } from '#packages/kavuni-ui/index.ts';
import type { Specimen } from '../specimen.ts';

function Glyphs() {
  const { textPrimary } = useTheme();
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', rowGap: 18 }}>
      {(Object.keys(iconGlyphMap) as IconName[]).map((name) => (
        <View key={name} style={{ width: 86, alignItems: 'center', gap: 6 }}>
          <Icon name={name} size={32} color={textPrimary} />
          <KavuniText color="textSecondary" style={{ fontSize: 11, textAlign: 'center' }}>
            {name}
          </KavuniText>
        </View>
      ))}
    </View>
  );
}

export const icons: Specimen[] = [{ name: 'Icon', draw: Glyphs }];
