import { useState } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { WebSheet } from '#common/WebSheet.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { event } from '#sdk/analytics/index.ts';

const URL_PATTERN = /(https?:\/\/\S*[^\s.,;)])/;

/** Shows `text` with its URL replaced by a link that opens the privacy policy. */
export function PrivacyLine({ text }: { text: string }) {
  const [textBefore, url, textAfter] = text.split(URL_PATTERN);
  const [isOpen, setOpen] = useState(false);
  const openPolicy = () => {
    event('app:touch:boarding:privacy:open');
    setOpen(true);
  };
  const closePolicy = (via: 'button' | 'back') => {
    event('app:touch:boarding:privacy:close', { via });
    setOpen(false);
  };
  return (
    <>
      <KavuniText variant="caption" color="textSecondary" style={styles.line}>
        {textBefore}
        {url && (
          <KavuniText
            accessibilityRole="link"
            testID="privacyLink"
            color="textSecondary"
            style={styles.link}
            onPress={openPolicy}
          >
            {t('boarding.privacy-text-tap')}
          </KavuniText>
        )}
        {textAfter}
      </KavuniText>
      {isOpen && <StatusBar barStyle="dark-content" />}
      {url && <WebSheet url={url} visible={isOpen} onClose={closePolicy} />}
    </>
  );
}

const styles = StyleSheet.create({
  line: { marginVertical: 16, marginHorizontal: IS_IPAD ? 0 : 16, textAlign: 'left' },
  link: { fontSize: 15, textDecorationLine: 'underline' },
});
