import { View } from 'react-native';
import { providerStyles, SocialSignInButton } from '#account/SocialSignInButton.tsx';
import intro from '#assets/videos/spedintro.mp4';
import { SilentVideo } from '#packages/kavuni-ui/SilentVideo/index.ts';
import type { Specimen } from '../specimen.ts';

export const media: Specimen[] = [
  {
    name: 'SilentVideo',
    draw: () => <SilentVideo source={intro} style={{ height: 300 }} />,
  },
  {
    name: 'SocialSignInButton',
    draw: () => (
      <View>
        {Object.entries(providerStyles).map(([name, look]) => (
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
