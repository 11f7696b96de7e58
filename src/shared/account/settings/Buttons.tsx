import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { Provider } from '../providers.ts';
import { SocialSignInButton } from '../SocialSignInButton.tsx';

type Key = Exclude<Provider, 'corvanta'>;

const ORDER: Key[] = IS_IOS ? ['apple', 'facebook', 'google'] : ['google', 'facebook', 'apple'];

const TEXTS = 'kavuni.shared.settings.account.signedInAccount_tsx';
const { white, black } = colors.mono;
const OPTIONS = {
  apple: {
    icon: 'apple-brand',
    buttonTitle: `${TEXTS}.continueWithApple`,
    connectedTitle: `${TEXTS}.connectedWithApple`,
    backgroundColor: black,
  },
  facebook: {
    icon: 'facebook',
    buttonTitle: `${TEXTS}.continueWithFacebook`,
    connectedTitle: `${TEXTS}.connectedWithFacebook`,
    backgroundColor: '#1877F2',
  },
  google: {
    icon: 'google',
    buttonTitle: `${TEXTS}.continueWithGoogle`,
    connectedTitle: `${TEXTS}.connectedWithGoogle`,
    backgroundColor: '#EA4335',
  },
} as const;

const connectedTitle = (name: string) =>
  Object.hasOwn(OPTIONS, name) && t(OPTIONS[name as Key].connectedTitle);

interface ButtonsProps {
  /** The account's ways to sign in, as the accounts service names them. */
  connected: string[];
  connect: (provider: Provider) => void;
}

/** The providers that the account is connected with, and a button for each other one. */
export function Buttons({ connected, connect }: ButtonsProps) {
  return (
    <>
      {connected.map((name) => (
        <Fragment key={name}>
          {name !== 'kavuni' && (
            <View style={styles.connected}>
              <Icon name="check" size={22} color={colors.brand.green} style={styles.check} />
              <KavuniText variant="body">{connectedTitle(name)}</KavuniText>
            </View>
          )}
        </Fragment>
      ))}
      {ORDER.filter((key) => !connected.includes(key)).map((key) => {
        const { icon, buttonTitle, backgroundColor } = OPTIONS[key];
        return (
          <View key={key} style={IS_IPAD && styles.tablet}>
            <SocialSignInButton
              testID={`signinbutton-${key}`}
              icon={icon}
              text={t(buttonTitle)}
              textColor={white}
              backgroundColor={backgroundColor}
              onPress={() => connect(key)}
            />
          </View>
        );
      })}
    </>
  );
}

const styles = StyleSheet.create({
  connected: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 16,
  },
  check: { marginRight: 18 },
  tablet: { width: 382, alignSelf: 'center' },
});
