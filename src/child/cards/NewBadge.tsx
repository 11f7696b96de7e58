import { StyleSheet, View } from 'react-native';
import { CHILD_CARD_BORDER_RADIUS, CHILD_CARD_SIZE } from '#app/constants/layout.ts';
import newBadge from '#assets/animations/newBadge.json';
import { LottieAnimation } from '#packages/kavuni-ui/LottieAnimation/index.ts';

interface NewBadgeProps {
  color?: string;
  onBook?: boolean;
}

export function NewBadge({ color, onBook = false }: NewBadgeProps) {
  const size = CHILD_CARD_SIZE / (onBook ? 6 : 5);
  return (
    <View
      pointerEvents="none"
      style={[
        styles.badge,
        {
          width: size,
          height: size,
          borderTopRightRadius: onBook ? 8 : CHILD_CARD_BORDER_RADIUS,
          backgroundColor: color,
        },
      ]}
    >
      <LottieAnimation
        source={newBadge}
        autoPlay
        loop={false}
        style={{ width: size, height: size }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    borderBottomLeftRadius: (2 / 3) * CHILD_CARD_BORDER_RADIUS,
    boxShadow: '-2px 4px 6px rgba(0, 0, 0, 0.16)',
  },
});
