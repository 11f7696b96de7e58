import { Animated, StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import type { Provider } from '../providers.ts';
import {
  continueTexts,
  providerLooks,
  type SocialProvider,
  SocialSignInButton,
} from '../SocialSignInButton.tsx';

const [main, other] = IS_IOS ? (['apple', 'google'] as const) : (['google', 'apple'] as const);

interface MainChoicesProps {
  onProvider: (provider: Provider) => void;
  onRegister: () => void;
  /** From 0, only the platform's own provider, to 1. */
  opening: Animated.Value;
  isOpen: boolean;
  /** The app's, for its own way in. */
  color: string;
}

/** The ways in: one at first, the others on request. */
export function MainChoices({ onProvider, onRegister, opening, isOpen, color }: MainChoicesProps) {
  const button = (provider: SocialProvider, disabled = false) => (
    <SocialSignInButton
      {...providerLooks[provider]}
      text={t(continueTexts[provider])}
      testID={`signinbutton-${provider}`}
      disabled={disabled}
      onPress={() => onProvider(provider)}
    />
  );
  return (
    <View>
      {button(main)}
      <Animated.View
        aria-hidden={!isOpen}
        style={[{ opacity: opening }, !isOpen && styles.outOfReach]}
      >
        {button('facebook', !isOpen)}
        {button(other, !isOpen)}
        <SocialSignInButton
          backgroundColor="white"
          textColor={color}
          icon="envelope"
          text={t('kavuni.family.boarding.boarding_tsx.registerWithEmail')}
          testID="signinbutton-email"
          disabled={!isOpen}
          onPress={onRegister}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ outOfReach: { pointerEvents: 'none' } });
