import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import intro from '#assets/videos/spedintro.mp4';
import { LoopingVideo } from '#packages/kavuni-ui/LoopingVideo/index.ts';

/** Where in the square film the meadow in front of the family ends. */
const MEADOW = 0.62;
/** The film's last line, which goes on below it when it is moved upwards. */
const GROUND = '#0F5857';

/** The film behind the screen, as large as the room above the text allows. */
export function Backdrop({ textTop }: { textTop: number }) {
  const { width, height } = useWindowDimensions();
  const side = Math.min(Math.max(width, height), Math.max(width, textTop / MEADOW));
  const top = Math.min(0, textTop - MEADOW * side);
  const place = { width: side, height: side, top, left: (width - side) / 2 };
  return (
    <View style={styles.ground}>
      <View style={[styles.film, place]}>
        <Image source={pictures.boardingPoster} style={{ width: side, height: side }} />
        <LoopingVideo source={intro} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: GROUND },
  film: { position: 'absolute' },
});
