import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ShapesAnimation } from '#common/Initial.tsx';
import { lockOrientation } from '../lockOrientation.ts';

/** Shown until the app opens its first page. */
export function Splash() {
  useEffect(lockOrientation, []);
  return (
    <View style={styles.page}>
      <ShapesAnimation />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
});
