import { useState } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { WebSheet } from '#common/WebSheet.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';

const ADDRESS = /(https?:\/\/\S*[^\s.,;)])/;

/** The text names the policy by its address, which is shown as words to tap on. */
export function PrivacyLine({ text }: { text: string }) {
  const [before, address, after] = text.split(ADDRESS);
  const [isOpen, setOpen] = useState(false);
  const open = () => {
    event('app:touch:boarding:privacy:open');
    setOpen(true);
  };
  const close = (via: 'button' | 'back') => {
    event('app:touch:boarding:privacy:close', { via });
    setOpen(false);
  };
  return (
    <>
      <KavuniText variant="caption" color="textSecondary" style={styles.line}>
        {before}
        {address && (
          <KavuniText
            accessibilityRole="link"
            testID="privacyLink"
            color="textSecondary"
            style={styles.link}
            onPress={open}
          >
            {t('boarding.privacy-text-tap')}
          </KavuniText>
        )}
        {after}
      </KavuniText>
      {isOpen && <StatusBar barStyle="dark-content" />}
      {address && <WebSheet address={address} visible={isOpen} onClose={close} />}
    </>
  );
}

const styles = StyleSheet.create({
  line: { marginVertical: 16, marginHorizontal: IS_IPAD ? 0 : 16, textAlign: 'left' },
  link: { fontSize: 15, textDecorationLine: 'underline' },
});
