import { Image, StyleSheet, View } from 'react-native';
import { Eye, useBlink } from '#common/avatar/eyes.tsx';
import type { AppSelectTheme } from '../themes.ts';

const styles = StyleSheet.create({ couple: { overflow: 'hidden' } });

interface CoupleProps {
  size: number;
  picture: AppSelectTheme['familyImage'];
}

/** The picture of the parents, with blinking eyes drawn over it. */
export function Couple({ size, picture: { src, eyes } }: CoupleProps) {
  const fatherBlink = useBlink();
  const motherBlink = useBlink();
  const scale = size / 170;
  return (
    <View style={[styles.couple, { width: size, height: size, borderRadius: size / 2 }]}>
      <Image source={src} resizeMode="contain" style={{ width: size, height: size }} />
      {eyes.map(([left, top], index) => (
        <Eye
          key={`${left}`}
          blink={index < 2 ? fatherBlink : motherBlink}
          size={4.5 * scale}
          left={(left - 4.5) * scale}
          top={(top - 4.5) * scale}
          closedHeight={index % 2 ? 0 : 0.25}
          glance={-3 * scale}
        />
      ))}
    </View>
  );
}
