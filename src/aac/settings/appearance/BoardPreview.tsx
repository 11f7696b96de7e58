import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '#packages/kavuni-ui/index.ts';
import { BoardPage } from '../../components/BoardPage.tsx';
import { useIsLandscape } from '../../measures.ts';

/** The child's board as it is now, only to be looked at. */
export function BoardPreview() {
  const { width, height } = useWindowDimensions();
  const isLandscape = useIsLandscape();
  return (
    <View
      testID="boardPreview"
      aria-hidden
      style={[
        styles.frame,
        isLandscape
          ? [styles.beside, { width: width * 0.45, maxHeight: width * 0.4 }]
          : { height: height * 0.36 },
      ]}
    >
      <BoardPage />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    pointerEvents: 'none',
    borderTopWidth: 1,
    borderColor: colors.transparent.black10,
  },
  beside: { height: '100%', alignSelf: 'center' },
});
