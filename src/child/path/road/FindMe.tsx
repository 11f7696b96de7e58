import { useEffect, useRef } from 'react';
import { Animated } from 'react-native';
import { ChildAvatar } from '#common/avatar/ChildAvatar.tsx';
import { t } from '#i18n/lookup.ts';
import { Icon } from '#packages/kavuni-ui/Icon.tsx';
import { Pressable } from '#packages/kavuni-ui/index.ts';

interface FindMeProps {
  /** The side of the window beyond which the child's avatar is. */
  side: 'left' | 'right';
  level: number;
  color?: string;
  scale: number;
  onPress(): void;
}

/** A button that scrolls back to the child's avatar. */
export function FindMe({ side, level, color = 'white', scale, onPress }: FindMeProps) {
  const size = 46 * scale;
  const growth = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const grow = Animated.spring(growth, { toValue: 1, useNativeDriver: true });
    grow.start();
    return () => grow.stop();
  }, [growth]);
  return (
    <Animated.View
      style={{
        position: 'absolute',
        bottom: 14 * scale,
        [side]: 24 * scale,
        transform: [{ scale: growth }],
      }}
    >
      <Pressable
        testID="findMe"
        accessibilityRole="button"
        accessibilityLabel={`${t('provisioner.level')} ${level}`}
        onPress={onPress}
        style={{
          flexDirection: side === 'left' ? 'row' : 'row-reverse',
          alignItems: 'center',
          padding: 4 * scale,
          borderRadius: size,
          backgroundColor: color,
        }}
      >
        <Icon name={`chevron-${side}`} size={24 * scale} color="white" />
        <ChildAvatar size={size} color={color} />
      </Pressable>
    </Animated.View>
  );
}
