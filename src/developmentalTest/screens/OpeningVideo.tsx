import { StatusBar, StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import phone from '#assets/videos/opening_animation_mobile.mp4';
import tablet from '#assets/videos/opening_animation_tablet.mp4';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';

export const OpeningVideo = ({ onComplete }: { onComplete: () => void }) => (
  <View style={styles.page}>
    <StatusBar hidden />
    <SilentVideo
      source={IS_IPAD ? tablet : phone}
      testID="openingVideo"
      style={StyleSheet.absoluteFill}
      onEnd={onComplete}
    />
  </View>
);

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: 'white' } });
