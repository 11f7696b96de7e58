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
  url: string;
  onClose: () => void;
}

const WebsitePage = ({ title, leftMode = 'back', url, onClose }: WebsitePageProps) => (
  <View style={styles.page}>
    <SettingsHeader
      title={title}
      leftMode={leftMode}
      leftTitle={t('settingsBack')}
      onPressLeft={onClose}
    />
    {url !== '' && <WebPage url={url} />}
  </View>
);

export function BoardOpenSourcePage({ navigation }: ScreenProps) {
  const language = useAppSelector(({ common }) => (common.language === 'tr' ? 'tr' : 'en'));
  useEffect(() => event('app:settings:opensource'), []);
  const url = Edition.select({
    kid: `${TODDLER_WEBSITE}/opensource.html`,
    default: `${WEBSITE}/${language}/legal/licenses/`,
  });
  return <WebsitePage url={url} onClose={navigation.goBack} />;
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
      // Some editions have no URL for a privacy policy
      url={textAt(`privacy.${deviceinfo.edition}`) ?? ''}
      onClose={navigation.goBack}
    />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: IS_IOS ? 20 : 0, backgroundColor: 'white' },
});
