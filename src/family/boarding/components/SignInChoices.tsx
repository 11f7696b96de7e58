import { StyleSheet } from 'react-native';
import { Buttons, type SignInButtonProps } from '#account/Buttons.tsx';
import type { Provider } from '#account/providers.ts';
import { continueTexts, type SocialProvider } from '#account/SocialSignInButton.tsx';
import { Edition } from '#app/constants/identity.ts';
import { IS_SMALL } from '#app/constants/layout.ts';
import { pictures } from '#assets/pictures/index.ts';
import { t } from '#i18n/lookup.ts';
import { IS_IOS } from '#sdk/native/platform.ts';

type Choice = Provider | 'email' | 'signin';

const choices = Edition.select<Choice[]>({
  corvanta: ['corvanta'],
  school: ['email', 'signin'],
  default: IS_IOS
    ? ['apple', 'google', 'facebook', 'email']
    : ['google', 'apple', 'facebook', 'email'],
});

interface SignInChoicesProps {
  onProvider: (provider: Provider) => void;
  onRegister: () => void;
  onSignIn: () => void;
}

/** The sign-in buttons of all editions except the main one. */
export function SignInChoices({ onProvider, onRegister, onSignIn }: SignInChoicesProps) {
  const { textStyle } = styles;
  const providerButton = (name: SocialProvider): SignInButtonProps => ({
    icon: pictures[name],
    title: t(continueTexts[name]),
    textStyle,
    onPress: () => onProvider(name),
  });
  return (
    <Buttons
      mod="all-big"
      indices={choices}
      options={{
        corvanta: {
          icon: pictures.fastLogin,
          title: 'corvanta hızlı giriş',
          onlyImage: true,
          style: styles.fastLogin,
          imageStyle: styles.fastLoginImage,
          onPress: () => onProvider('corvanta'),
        },
        apple: providerButton('apple'),
        google: providerButton('google'),
        facebook: providerButton('facebook'),
        email: { icon: pictures.email, title: t('register'), textStyle, onPress: onRegister },
        signin: {
          icon: pictures.signIn,
          imageStyle: styles.signInImage,
          title: t('walkthrough.loginPageSignIn'),
          textStyle,
          onPress: onSignIn,
        },
      }}
    />
  );
}

const styles = StyleSheet.create({
  textStyle: {
    fontFamily: 'Nunito-ExtraBold',
    fontSize: IS_SMALL ? 17 : 20,
    letterSpacing: 0.1,
    textAlign: 'center',
  },
  fastLogin: { justifyContent: 'center', paddingVertical: 6, marginBottom: 0 },
  fastLoginImage: { width: 153, height: 34, marginTop: 6, marginLeft: 0 },
  signInImage: { tintColor: '#464646' },
});
