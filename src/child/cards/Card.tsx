import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  CHILD_CARD_BORDER_RADIUS,
  CHILD_CARD_MARGIN,
  CHILD_CARD_MARGIN_INNER,
  CHILD_CARD_SIZE,
} from '#app/constants/layout.ts';
import { FirstImage } from '#common/FirstImage.tsx';
import { NewBadge } from './NewBadge.tsx';

interface CardProps {
  color?: string;
  /** Image URLs. The first one that can be loaded is shown. */
  pictures?: readonly string[];
  isNew: boolean;
  /** The white area with the picture. */
  pictureRef?: Ref<View>;
  /** Shown below the picture. */
  children: ReactNode;
}

export function Card({ color, pictures = [], isNew, pictureRef, children }: CardProps) {
  return (
    <View style={[styles.card, { backgroundColor: color }]}>
      <View ref={pictureRef} collapsable={false} style={styles.picture}>
        <FirstImage urls={pictures} style={styles.image} />
      </View>
      <View style={styles.foot}>{children}</View>
      {isNew && <NewBadge color={color} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    width: CHILD_CARD_SIZE,
    height: CHILD_CARD_SIZE,
    margin: CHILD_CARD_MARGIN,
    borderRadius: CHILD_CARD_BORDER_RADIUS,
    boxShadow: '0px 6px 12px rgba(0, 0, 0, 0.2)',
  },
  picture: {
    flex: 75,
    marginTop: CHILD_CARD_MARGIN_INNER,
    marginHorizontal: CHILD_CARD_MARGIN_INNER,
    borderRadius: CHILD_CARD_BORDER_RADIUS,
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  image: { width: '100%', height: '100%' },
  foot: { flex: 25 },
});
