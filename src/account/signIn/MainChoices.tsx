import { Animated, StyleSheet, View } from 'react-native';
import { t } from '#i18n/lookup.ts';
import { IS_IOS } from '#sdk/native/platform.ts';
import type { Provider } from '../providers.ts';
import {
  continueTexts,
  providerStyles,
  type SocialProvider,
  SocialSignInButton,
} from '../SocialSignInButton.tsx';

const [mainProvider, otherProvider] = IS_IOS
  ? (['apple', 'google'] as const)
  : (['google', 'apple'] as const);

interface MainChoicesProps {
  onProvider: (provider: Provider) => void;
  onRegister: () => void;
  /** Animated from 0 (only the first button is visible) to 1 (all are). */
  expansion: Animated.Value;
  isExpanded: boolean;
  /** The app's brand colour, for the e-mail button. */
  color: string;
}

/** Sign-in buttons: first only the platform's own provider, and all when `isExpanded`. */
export function MainChoices({
  onProvider,
  onRegister,
  expansion,
  isExpanded,
  color,
}: MainChoicesProps) {
  const renderButton = (provider: SocialProvider, disabled = false) => (
    <SocialSignInButton
      {...providerStyles[provider]}
      text={t(continueTexts[provider])}
      testID={`signinbutton-${provider}`}
      disabled={disabled}
      onPress={() => onProvider(provider)}
    />
  );
  return (
    <View>
      {renderButton(mainProvider)}
      <Animated.View
        aria-hidden={!isExpanded}
        style={[{ opacity: expansion }, !isExpanded && styles.inactive]}
      >
        {renderButton('facebook', !isExpanded)}
        {renderButton(otherProvider, !isExpanded)}
        <SocialSignInButton
          backgroundColor="white"
          textColor={color}
          icon="envelope"
          text={t('kavuni.family.boarding.boarding_tsx.registerWithEmail')}
          testID="signinbutton-email"
          disabled={!isExpanded}
          onPress={onRegister}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({ inactive: { pointerEvents: 'none' } });
