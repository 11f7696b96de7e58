import { useState } from 'react';
import { View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { Icon, useTheme } from '#packages/kavuni-ui/index.ts';
import { ColorRow } from './ColorRow.tsx';
import { childColors } from './childColors.ts';

interface ColorListProps {
  currentColor?: string;
  onPress?: (color: string) => void;
}

export function ColorList({ currentColor, onPress }: ColorListProps) {
  const { primary } = useTheme();
  const [selected, setSelected] = useState<string>(currentColor || childColors[0].value);
  return (
    <View accessibilityRole="radiogroup">
      {childColors.map(({ name, value }) => (
        <ColorRow
          key={value}
          title={t(name)}
          color={value}
          iconColor={primary}
          isSelected={value === selected}
          Icon={value === selected ? <Icon name="check" style={{ marginRight: 16 }} /> : undefined}
          onPress={() => {
            setSelected(value);
            onPress?.(value);
          }}
        />
      ))}
    </View>
  );
}
