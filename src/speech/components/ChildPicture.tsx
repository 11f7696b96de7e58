import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors } from '#packages/kavuni-ui/index.ts';
import { useUserInfo } from '../userInfo.ts';

/** Size of an avatar by the size of its disc. A photo fills the disc. */
const AVATAR_SIZES = { 48: 37, 56: 37, 72: 56, 96: 56 } as const;

interface ChildPictureProps {
  /** Absent for a child that has not been added yet. */
  userId?: string;
  size: keyof typeof AVATAR_SIZES;
  style?: StyleProp<ViewStyle>;
}

export function ChildPicture({ userId, size, style }: ChildPictureProps) {
  const { image, small } = useUserInfo(userId);
  const imageSize = small ? AVATAR_SIZES[size] : size;
  return (
    <View style={[styles.disc, { width: size, height: size, borderRadius: size / 2 }, style]}>
      <Image
        source={image}
        style={{ width: imageSize, height: imageSize, borderRadius: small ? 8 : size / 2 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colors.grayscale.a2light,
  },
});
