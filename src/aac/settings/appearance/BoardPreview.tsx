import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { colors } from '#packages/kavuni-ui/index.ts';
import { BoardPage } from '../../components/BoardPage.tsx';
import { useIsLandscape } from '../../measures.ts';

/** Doesn't react to touches. */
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
          ? [styles.sideways, { width: width * 0.45, maxHeight: width * 0.4 }]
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
  sideways: { height: '100%', alignSelf: 'center' },
});
