import { View } from 'react-native';
import {
  type AnimationSource,
  LottieAnimation,
} from '#packages/kavuni-ui/LottieAnimation/index.ts';
import type { Specimen } from '../specimen.ts';

const sources = import.meta.glob<AnimationSource>('../../../src/assets/animations/*.json', {
  eager: true,
  import: 'default',
});

export const animations: Specimen[] = Object.entries(sources).map(([path, source]) => ({
  name: path.replace(/^.*\/|\.json$/g, ''),
  draw: () => (
    <View style={{ alignItems: 'center' }}>
      <LottieAnimation source={source} autoPlay style={{ width: 200, height: 200 }} />
    </View>
  ),
}));
