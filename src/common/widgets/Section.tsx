import type { StyleProp, TextStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { IS_X } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

export function Section({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  const heading = (
    <AppText variant="display1" accessibilityRole="header" style={[{ color: '#404040' }, style]}>
      {text}
    </AppText>
  );
  return IS_X ? <SafeAreaView edges={['left', 'right']}>{heading}</SafeAreaView> : heading;
}
