import { View } from 'react-native';
import intro from '#assets/videos/spedintro.mp4';
import { LoopingVideo } from '#packages/kavuni-ui/LoopingVideo/index.ts';
import { providerLooks, SocialSignInButton } from '#shared/account/SocialSignInButton.tsx';
import type { Specimen } from '../specimen.ts';

export const media: Specimen[] = [
  {
    name: 'LoopingVideo',
    draw: () => <LoopingVideo source={intro} style={{ height: 300 }} />,
  },
  {
    name: 'SocialSignInButton',
    draw: () => (
      <View>
        {Object.entries(providerLooks).map(([name, look]) => (
          <SocialSignInButton
            key={name}
            {...look}
            text={`Continue with ${name}`}
            onPress={() => {}}
          />
        ))}
      </View>
    ),
  },
];
