import { Image, StyleSheet } from 'react-native';
import { CHILD_CARD_MARGIN } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';

/** Says "play" to whoever cannot read. The card around it takes the touch. */
export const ActionButton = () => <Image source={pictures.childPlay} style={styles.play} />;

const styles = StyleSheet.create({
  play: {
    // A phone would give the picture its own.
    width: 'auto',
    height: '100%',
    maxWidth: 4 * CHILD_CARD_MARGIN,
    maxHeight: 4 * CHILD_CARD_MARGIN,
    aspectRatio: 1,
    borderRadius: 40,
  },
});
