import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors, r } from '#app/constants/layout.ts';
import { AppText } from '#packages/kavuni-ui/AppText.tsx';

interface HeaderTextsProps {
  category: string;
  imageSource?: ImageSourcePropType;
  title: string;
  description: string;
}

/** Empty texts are rendered too, to keep the space between the rest. */
export const HeaderTexts = ({ category, imageSource, title, description }: HeaderTextsProps) => (
  <View style={styles.block}>
    <AppText variant="body4" style={styles.category}>
      {category}
    </AppText>
    {imageSource !== undefined && (
      <Image source={imageSource} resizeMode="contain" style={styles.picture} />
    )}
    <AppText
      variant="display1"
      accessibilityRole={title ? 'header' : undefined}
      style={styles.title}
    >
      {title}
    </AppText>
    <AppText variant="body2" style={styles.text}>
      {description}
    </AppText>
  </View>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  category: { marginBottom: r(0, 12, 12, 12), textAlign: 'center', color: colors.lavenderBlue },
  picture: {
    width: r(84, 144, 144, 144),
    height: r(56, 96, 96, 96),
    marginTop: r(0, 24, 24, 24),
    marginBottom: r(4, 16, 16, 16),
  },
  title: { marginBottom: r(0, 12, 12, 12), textAlign: 'center' },
  text: { textAlign: 'center' },
});
