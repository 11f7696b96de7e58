import { useState } from 'react';
import { View } from 'react-native';
import { SocialSignInButton } from '#account/SocialSignInButton.tsx';
import { AccountPage } from '#account/settings/index.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { t } from '#i18n/lookup.ts';
import { colors } from '#packages/kavuni-ui/index.ts';
import { EmailSheet } from './EmailSheet.tsx';

/** The account page of the settings, with a button that adds an e-mail address to an anonymous account. */
export function SpeechAccountPage(props: ScreenProps) {
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <AccountPage
        {...props}
        emailButton={
          <View style={IS_IPAD && { width: '100%', maxWidth: 382, alignSelf: 'center' }}>
            <SocialSignInButton
              backgroundColor={colors.brand.purple}
              textColor="white"
              icon="envelope"
              text={t('register')}
              testID="signinbutton-email"
              onPress={() => setOpen(true)}
            />
          </View>
        }
      />
      <EmailSheet visible={isOpen} close={() => setOpen(false)} />
    </>
  );
}
