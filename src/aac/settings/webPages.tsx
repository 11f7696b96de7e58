import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { IS_IOS } from '#app/constants/layout.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { SettingsHeader, type SettingsHeaderProps } from '#common/settings/SettingsHeader.tsx';
import { t, textAt } from '#i18n/lookup.ts';
import { WebPage } from '#packages/kavuni-ui/WebPage/index.ts';
import { event } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { TODDLER_WEBSITE, WEBSITE } from '#sdk/settings.ts';

interface WebsitePageProps extends Pick<SettingsHeaderProps, 'title' | 'leftMode'> {
  address: string;
  onClose: () => void;
}

const WebsitePage = ({ title, leftMode = 'back', address, onClose }: WebsitePageProps) => (
  <View style={styles.page}>
    <SettingsHeader
      title={title}
      leftMode={leftMode}
      leftTitle={t('settingsBack')}
      onPressLeft={onClose}
    />
    {address !== '' && <WebPage address={address} />}
  </View>
);

export function BoardOpenSourcePage({ navigation }: ScreenProps) {
  const language = useAppSelector(({ common }) => (common.language === 'tr' ? 'tr' : 'en'));
  useEffect(() => event('app:settings:opensource'), []);
  const address = Edition.select({
    kid: `${TODDLER_WEBSITE}/opensource.html`,
    default: `${WEBSITE}/${language}/legal/licenses/`,
  });
  return <WebsitePage address={address} onClose={navigation.goBack} />;
}

export function BoardPrivacyPage({
  navigation,
  params,
}: ScreenProps<Pick<SettingsHeaderProps, 'leftMode'>>) {
  useEffect(() => event('app:settings:privacy'), []);
  return (
    <WebsitePage
      title={t('options.privacyPolicy')}
      leftMode={params.leftMode}
      // Not every edition has one
      address={textAt(`privacy.${deviceinfo.edition}`) ?? ''}
      onClose={navigation.goBack}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_IOS ? 20 : 0, backgroundColor: 'white' },
});
