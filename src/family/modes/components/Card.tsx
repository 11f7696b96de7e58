import { Image, StyleSheet, View } from 'react-native';
import { colors } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';
import { TouchableOpacity } from '#packages/kavuni-ui/index.ts';
import type { AnnouncementCard } from '../notifications.ts';

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 72,
    marginBottom: 16,
    borderRadius: 16,
    padding: 12,
  },
  texts: { flex: 1, marginRight: 24 },
  text: { color: 'white' },
  picture: { width: 48, height: 48, borderRadius: 8, backgroundColor: 'white' },
  empty: { backgroundColor: colors.lighterPurple },
});

interface CardProps extends AnnouncementCard {
  width: number;
  color: string;
  onPress(): void;
}

export const Card = ({ title, subtitle, image, width, color, onPress }: CardProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    onPress={onPress}
    style={[styles.card, { width, backgroundColor: color }]}
  >
    <View style={styles.texts}>
      <AppText variant="body4" allowFontScaling={false} style={styles.text}>
        {title}
      </AppText>
      {subtitle ? (
        <AppText variant="body2" allowFontScaling={false} style={styles.text}>
          {subtitle}
        </AppText>
      ) : null}
    </View>
    {image ? (
      <Image source={image} style={styles.picture} />
    ) : (
      <View style={[styles.picture, styles.empty]} />
    )}
  </TouchableOpacity>
);
