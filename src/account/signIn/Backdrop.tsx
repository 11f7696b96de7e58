import {
  Image,
  type ImageSourcePropType,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';
import { filmPlace } from './filmPlace.ts';

export interface Film {
  source: number | string;
  /** Its first picture. */
  poster: ImageSourcePropType;
  /** The colour of its last line, which goes on below it when it is moved upwards. */
  ground: string;
}

/** The film behind a welcome. */
export function Backdrop({ film, textTop }: { film: Film; textTop: number }) {
  const { side, ...corner } = filmPlace(useWindowDimensions(), textTop);
  return (
    <View style={[styles.ground, { backgroundColor: film.ground }]}>
      <View style={[styles.film, corner, { width: side, height: side }]}>
        <Image source={film.poster} style={{ width: side, height: side }} />
        <SilentVideo source={film.source} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  film: { position: 'absolute' },
});
