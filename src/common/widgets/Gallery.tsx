import { FlatList, Image, StyleSheet, View } from 'react-native';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

/**
 * A row of pictures that scrolls to the edges of the page, `edge` beyond its container on both sides. Only
 * pictures near the visible ones are rendered: a child may have drawn hundreds, and each takes memory in full
 * size.
 */
export function Gallery({ images, edge }: { images: string[]; edge: number }) {
  return (
    <FlatList
      horizontal
      data={images}
      keyExtractor={(uri) => uri}
      getItemLayout={(_data, index) => ({ index, length: STEP, offset: edge + STEP * index })}
      initialNumToRender={4}
      windowSize={5}
      showsHorizontalScrollIndicator={false}
      style={{ marginHorizontal: -edge }}
      contentContainerStyle={[styles.row, { paddingLeft: edge, paddingRight: edge - GAP }]}
      renderItem={({ item: uri }) => (
        <View>
          <Image source={{ uri, cache: 'force-cache' }} resizeMode="contain" style={styles.image} />
          <Divider size="thin" style={styles.divider} />
        </View>
      )}
    />
  );
}

const HEIGHT = 192;
const WIDTH = (HEIGHT * 4) / 3;
const GAP = 16;
const STEP = WIDTH + GAP;

const styles = StyleSheet.create({
  row: { paddingTop: 20 },
  image: {
    width: WIDTH,
    height: HEIGHT,
    marginRight: GAP,
    borderRadius: 16,
    backgroundColor: colors.grayscale.b1mid,
  },
  divider: { marginVertical: 16, marginRight: GAP },
});
