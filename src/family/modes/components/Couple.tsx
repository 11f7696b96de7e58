import { Image, StyleSheet, View } from 'react-native';
import { Eye, useBlink } from '#common/avatar/eyes.tsx';
import type { AppSelectTheme } from '../themes.ts';

const styles = StyleSheet.create({ couple: { overflow: 'hidden' } });

export interface CoupleProps {
  size: number;
  picture: AppSelectTheme['familyImage'];
}

/** The parents, whose eyes are laid over their picture. */
export function Couple({ size, picture: { src, eyes } }: CoupleProps) {
  const father = useBlink();
  const mother = useBlink();
  const unit = size / 170;
  return (
    <View style={[styles.couple, { width: size, height: size, borderRadius: size / 2 }]}>
      <Image source={src} resizeMode="contain" style={{ width: size, height: size }} />
      {eyes.map(([left, top], at) => (
        <Eye
          key={`${left}`}
          blink={at < 2 ? father : mother}
          size={4.5 * unit}
          left={(left - 4.5) * unit}
          top={(top - 4.5) * unit}
          open={at % 2 ? 0 : 0.25}
          glance={-3 * unit}
        />
      ))}
    </View>
  );
}
