import { StyleSheet } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { textMember } from '../texts.ts';

const ADDRESS = /(https?:\/\/\S*[^\s.,;)])/;

/** The sentence names the policy by its address, which is shown as words to tap on. */
export function PrivacyLine({ onOpen }: { onOpen: (address: string) => void }) {
  const [before, address, after] = t(`boarding.privacy-text.${textMember}`).split(ADDRESS);
  return (
    <KavuniText variant="caption" color="textSecondary" style={styles.line}>
      {before}
      {address && (
        <KavuniText
          accessibilityRole="link"
          testID="privacyLink"
          color="textSecondary"
          style={styles.link}
          onPress={() => onOpen(address)}
        >
          {t('boarding.privacy-text-tap')}
        </KavuniText>
      )}
      {after}
    </KavuniText>
  );
}

const styles = StyleSheet.create({
  line: { marginVertical: 16, marginHorizontal: IS_IPAD ? 0 : 16, textAlign: 'left' },
  link: { fontSize: 15, textDecorationLine: 'underline' },
});
