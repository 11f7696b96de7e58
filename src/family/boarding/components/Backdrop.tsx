import { Image, StyleSheet, useWindowDimensions, View } from 'react-native';
import { pictures } from '#assets/pictures/index.ts';
import intro from '#assets/videos/spedintro.mp4';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';
import { filmPlace } from './filmPlace.ts';

/** The film's last line, which goes on below it when it is moved upwards. */
const GROUND = '#0F5857';

/** The film behind the screen. */
export function Backdrop({ textTop }: { textTop: number }) {
  const { side, ...corner } = filmPlace(useWindowDimensions(), textTop);
  return (
    <View style={styles.ground}>
      <View style={[styles.film, corner, { width: side, height: side }]}>
        <Image source={pictures.boardingPoster} style={{ width: side, height: side }} />
        <SilentVideo source={intro} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: GROUND },
  film: { position: 'absolute' },
});
