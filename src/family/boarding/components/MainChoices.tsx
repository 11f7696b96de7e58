import { Animated, StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { colors } from '#packages/kavuni-ui/index.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import type { Provider } from '#shared/account/providers.ts';
import { providerLooks, SocialSignInButton } from '#shared/account/SocialSignInButton.tsx';

type Social = Exclude<Provider, 'corvanta'>;

const texts = {
  google: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithGoogle',
  apple: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithApple',
  facebook: 'kavuni.shared.settings.account.signedInAccount_tsx.continueWithFacebook',
} as const;

const [main, other]: Social[] = IS_IOS ? ['apple', 'google'] : ['google', 'apple'];

interface MainChoicesProps {
  onProvider: (provider: Provider) => void;
  onRegister: () => void;
  /** From 0, only the platform's own provider, to 1. */
  opening: Animated.Value;
  isOpen: boolean;
}

/** The ways in of the main edition: one at first, the others on request. */
export function MainChoices({ onProvider, onRegister, opening, isOpen }: MainChoicesProps) {
  const button = (provider: Social, disabled = false) => (
    <SocialSignInButton
      {...providerLooks[provider]}
      text={t(texts[provider])}
      testID={`signinbutton-${provider}`}
      disabled={disabled}
      onPress={() => onProvider(provider)}
    />
  );
  return (
    <View>
      {button(main as Social)}
      <Animated.View
        aria-hidden={!isOpen}
        style={[{ opacity: opening }, !isOpen && styles.outOfReach]}
      >
        {button('facebook', !isOpen)}
        {button(other as Social, !isOpen)}
        <SocialSignInButton
          backgroundColor="white"
          textColor={colors.brand.blue}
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
