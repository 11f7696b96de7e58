import type { StyleProp, TextStyle } from 'react-native';
import { KavuniText } from '../KavuniText.tsx';
import { SIDE_INSET } from './measures.ts';

interface TitleProps {
  title: string;
  position?: 'left' | 'center';
  style?: StyleProp<TextStyle>;
}

export function Title({ title, position = 'left', style }: TitleProps) {
  return (
    <KavuniText
      variant="bigTitle"
      accessibilityRole="header"
      style={[{ paddingHorizontal: SIDE_INSET, textAlign: position }, style]}
    >
      {title}
    </KavuniText>
  );
}
