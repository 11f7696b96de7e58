import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IOS, IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { colors, Icon, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { Provider } from '../providers.ts';
import {
  continueTexts,
  providerStylesOnLight,
  type SocialProvider,
  SocialSignInButton,
} from '../SocialSignInButton.tsx';

const PROVIDER_ORDER: SocialProvider[] = IS_IOS
  ? ['apple', 'facebook', 'google']
  : ['google', 'facebook', 'apple'];

const TEXT_PREFIX = 'kavuni.shared.settings.account.signedInAccount_tsx';
const connectedTexts = {
  apple: `${TEXT_PREFIX}.connectedWithApple`,
  facebook: `${TEXT_PREFIX}.connectedWithFacebook`,
  google: `${TEXT_PREFIX}.connectedWithGoogle`,
} as const;

const connectedTitle = (name: string) =>
  Object.hasOwn(connectedTexts, name) && t(connectedTexts[name as SocialProvider]);

interface ButtonsProps {
  /** The account's sign-in methods: providers, and "kavuni" for a password. */
  connected: string[];
  connect: (provider: Provider) => void;
}

/** Lists the connected providers, and shows a button to connect each of the others. */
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
      {PROVIDER_ORDER.filter((key) => !connected.includes(key)).map((key) => (
        <View key={key} style={IS_IPAD && styles.tablet}>
          <SocialSignInButton
            {...providerStylesOnLight[key]}
            testID={`signinbutton-${key}`}
            text={t(continueTexts[key])}
            onPress={() => connect(key)}
          />
        </View>
      ))}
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
  tablet: { width: 382, maxWidth: '100%', alignSelf: 'center' },
});
