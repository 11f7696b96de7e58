import { Image, ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

/** A strip of pictures to leaf through. */
export function Gallery({ images, style }: { images: string[]; style?: StyleProp<ViewStyle> }) {
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={style}>
      <View style={styles.row}>
        {images.map((uri) => (
          <View key={uri}>
            <Image
              source={{ uri, cache: 'force-cache' }}
              resizeMode="contain"
              style={styles.image}
            />
            <Divider size="thin" style={styles.divider} />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}

const HEIGHT = 192;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 20 },
  image: {
    width: (HEIGHT * 4) / 3,
    height: HEIGHT,
    marginRight: 16,
    borderRadius: 16,
    backgroundColor: colors.grayscale.b1mid,
  },
  divider: { marginVertical: 16, marginRight: 16 },
});
