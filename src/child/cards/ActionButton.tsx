import { Image, StyleSheet } from 'react-native';
import { CHILD_CARD_MARGIN } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';

/** A play icon for children who can't read. The card around it handles the tap. */
export const ActionButton = () => <Image source={pictures.childPlay} style={styles.play} />;

const styles = StyleSheet.create({
  play: {
    // Overrides the picture's own width, which phones would use
    width: 'auto',
    height: '100%',
    maxWidth: 4 * CHILD_CARD_MARGIN,
    maxHeight: 4 * CHILD_CARD_MARGIN,
    aspectRatio: 1,
    borderRadius: 40,
  },
});
