import { FlatList, Image, StyleSheet, View } from 'react-native';
import { colors, Divider } from '#packages/kavuni-ui/index.ts';

/**
 * Extends `edge` points beyond its container on both sides, to the edges of the page. Only images
 * near the visible ones are rendered: a child may have drawn hundreds, and each takes the memory of
 * its full size.
 */
export function Gallery({ images, edge }: { images: string[]; edge: number }) {
  return (
    <FlatList
      horizontal
      data={images}
      keyExtractor={(uri) => uri}
      getItemLayout={(_data, index) => ({
        index,
        length: ITEM_LENGTH,
        offset: edge + ITEM_LENGTH * index,
      })}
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
const ITEM_LENGTH = WIDTH + GAP;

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
