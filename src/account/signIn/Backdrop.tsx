import {
  Image,
  type ImageSourcePropType,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';
import { placeFilm } from './filmPlace.ts';

export interface Film {
  source: number | string;
  /** The film's first frame, which is visible until the film plays. */
  poster: ImageSourcePropType;
  /** Colour of the film's bottom edge. It fills the space below the film. */
  ground: string;
}

export function Backdrop({ film, textTop }: { film: Film; textTop: number }) {
  const { size, ...position } = placeFilm(useWindowDimensions(), textTop);
  return (
    <View style={[styles.ground, { backgroundColor: film.ground }]}>
      <View style={[styles.film, position, { width: size, height: size }]}>
        <Image source={film.poster} style={{ width: size, height: size }} />
        <SilentVideo source={film.source} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  film: { position: 'absolute' },
});
