import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

/** A strip of pictures to leaf through. It runs out at the page's edges, `edge` beyond its place. */
export function Gallery({ images, edge }: { images: string[]; edge: number }) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ marginHorizontal: -edge }}
    >
      <View style={[styles.row, { marginLeft: edge, marginRight: edge - GAP }]}>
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
const GAP = 16;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginTop: 20 },
  image: {
    width: (HEIGHT * 4) / 3,
    height: HEIGHT,
    marginRight: GAP,
    borderRadius: 16,
    backgroundColor: colors.grayscale.b1mid,
  },
  divider: { marginVertical: 16, marginRight: GAP },
});
