import type { ReactElement } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { Apperance } from '../Button.tsx';
import { IconButton } from '../IconButton.tsx';

interface RightIconButtonsProps {
  actions: Array<{
    id: string;
    icon: ReactElement;
    onPress: () => void;
    acccessibilityLabel?: string;
  }>;
  apperance?: Apperance;
  buttonStyle?: StyleProp<ViewStyle>;
}

export function RightIconButtons({
  actions,
  apperance = 'subtle',
  buttonStyle,
}: RightIconButtonsProps) {
  return (
    <View style={{ flexDirection: 'row', gap: 8 }}>
      {actions.map(({ id, icon, onPress, acccessibilityLabel }) => (
        <IconButton
          key={id}
          Icon={icon}
          apperance={apperance}
          accessibilityLabel={acccessibilityLabel}
          onPress={onPress}
          style={buttonStyle}
        />
      ))}
    </View>
  );
}
