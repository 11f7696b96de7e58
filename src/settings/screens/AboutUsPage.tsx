import { ScrollView, StyleSheet } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { navigate } from '#app/navigation/service.ts';
import { PageFrame } from '#common/PageFrame.tsx';
import { SettingsRow } from '#common/settings/SettingsRow.tsx';
import { t } from '#i18n/lookup.ts';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { COMMIT_SHORT_REV } from '#sdk/settings.ts';

const rows = [
  { route: 'FAQ', title: 'kavuni.shared.settings.aboutUs.faq_tsx.faq' },
  { route: 'Privacy', title: 'options.privacyPolicy' },
  { route: 'OpenSource', title: 'options.openSource' },
  ...(Edition.select({
    corvanta: [
      { route: 'Eula', title: 'kavuni.family.settings.settings_tsx.userAgreement' } as const,
    ],
  }) ?? []),
] as const;

export function AboutUsPage() {
  const { appVersion, buildNumber } = deviceinfo;
  return (
    <PageFrame title={t('options.about')}>
      <ScrollView>
        {rows.map(({ route, title }) => (
          <SettingsRow
            key={route}
            testID={route}
            title={t(title)}
            divider="bottom"
            onPress={() => navigate(route)}
          />
        ))}
        <KavuniText variant="caption" color="textSecondary" style={styles.version}>
          {`${t('options.versionPrefix')} ${appVersion} (${buildNumber}) ${COMMIT_SHORT_REV}`}
        </KavuniText>
      </ScrollView>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ version: { marginTop: 16, textAlign: 'center' } });
