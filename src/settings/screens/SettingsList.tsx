import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { IS_IPAD, IS_SMALL } from '#app/constants/layout.ts';
import { openChild } from '#app/navigation/appSwitch.ts';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { PAGE_TOP } from '#common/PageFrame.tsx';
import { StatusBar } from '#common/StatusBar.tsx';
import { SettingsRow } from '#common/settings/SettingsRow.tsx';
import { t } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import {
  Button,
  colors,
  Icon,
  IconButton,
  KavuniText,
  Navigation,
  TextButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { ThemedCard } from '#packages/kavuni-ui/ThemedCard.tsx';
import { event } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { askToRemoveAccount, askToSignOut } from '../signOut.ts';

const isSchool = deviceinfo.edition === 'school';
const isPartnerEdition = deviceinfo.edition === 'corvanta';

interface Entry {
  key: string;
  title: () => string;
  icon: IconName;
  color: string;
  route: string;
  /** Route name of the page that highlights this entry when it is open beside the list. */
  markedFor?: string;
}

const TEXT_PREFIX = 'kavuni.shared.settingsList_tsx';

const account: Entry = {
  key: 'account',
  title: () => t(`${TEXT_PREFIX}.account`),
  icon: 'person',
  color: colors.blue.primary2,
  route: 'Account',
  markedFor: 'Settings',
};
const child: Entry = {
  key: 'child-settings',
  title: () => t('options.child'),
  icon: 'child',
  color: colors.blue.primary1,
  route: 'ChildSettings',
  markedFor: 'ChildSettings',
};
const language: Entry = {
  key: 'language',
  title: () => t('options.language'),
  icon: 'speech',
  color: colors.purple.primary1,
  route: 'Language',
  markedFor: 'Language',
};
const notifications: Entry = {
  key: 'notifications',
  title: () => t(`${TEXT_PREFIX}.notifications`),
  icon: 'bell',
  color: colors.orange.primary2,
  route: 'Notifications',
  markedFor: 'Notifications',
};
const support: Entry = {
  key: 'support',
  title: () => t(`${TEXT_PREFIX}.support`),
  icon: 'support',
  color: colors.green.primary1,
  route: 'Support',
};
const about: Entry = {
  key: 'about',
  title: () => t(`${TEXT_PREFIX}.about`),
  icon: 'info-circle',
  color: colors.blue.primary2,
  route: 'AboutUs',
  markedFor: 'AboutUs',
};

const cards = [
  isPartnerEdition ? [child, notifications] : [account, child, language, notifications],
  [support, about],
];

function openSettingsRow({ key, route }: Entry): void {
  event(`settings:open:${key}`);
  navigate(route);
}

function ChildButton() {
  const isPortrait = useAppSelector(({ common }) => common.orientation === 'portrait');
  const title = t('AppSelect.titleChild');
  const openChildMode = () => openChild('header');
  return IS_IPAD && isPortrait ? (
    <IconButton
      size="small"
      accessibilityLabel={title}
      Icon={<Icon name="child" />}
      onPress={openChildMode}
    />
  ) : (
    <Button
      size={IS_IPAD || IS_SMALL ? 'small' : 'medium'}
      title={title}
      LeftIcon={<Icon name="child" />}
      style={
        !IS_IPAD && !IS_SMALL && t(`${TEXT_PREFIX}.settings`).length > 9 && styles.besideLongTitle
      }
      onPress={openChildMode}
    />
  );
}

interface SettingsListProps {
  /** Route name of the page beside the list. */
  active?: string;
}

export function SettingsList({ active }: SettingsListProps) {
  const { secondaryBackground } = useTheme();
  useEffect(() => {
    event('settings:open:mainPage');
    return () => event('settings:close:mainPage');
  }, []);

  return (
    <ScrollView
      style={{ backgroundColor: secondaryBackground }}
      contentContainerStyle={styles.content}
    >
      {isSchool && <StatusBar translucent={false} />}
      <Navigation.Bar
        left={
          <View style={styles.title}>
            {isSchool && (
              <Navigation.BackItem Icon={<Icon name="xmark" size={21} />} apperance="subtle" />
            )}
            <KavuniText variant="title3" accessibilityRole="header">
              {t(`${TEXT_PREFIX}.settings`)}
            </KavuniText>
          </View>
        }
        right={<ChildButton />}
      />
      {cards.map((entries) => (
        <ThemedCard key={entries[0].key} style={styles.card}>
          {entries.map((entry) => (
            <SettingsRow
              key={entry.key}
              testID={entry.key}
              title={entry.title()}
              leftIconName={entry.icon}
              leftIconColor={entry.color}
              rightIconName={entry.markedFor ? 'chevron-right' : undefined}
              divider="bottom"
              selected={active !== undefined && active === entry.markedFor}
              style={styles.row}
              onPress={() => openSettingsRow(entry)}
            />
          ))}
        </ThemedCard>
      ))}
      {isPartnerEdition && (
        <TextButton
          size="small"
          color="danger"
          title={t('removeAccount')}
          LeftIcon={<Icon name="trash" />}
          style={styles.bottomButton}
          onPress={askToRemoveAccount}
        />
      )}
      {isPartnerEdition ? (
        <Button
          size="small"
          color="danger"
          apperance="subtle"
          testID="signOut"
          title={t('signOut')}
          style={styles.bottomButton}
          onPress={askToSignOut}
        />
      ) : (
        <TextButton
          color="danger"
          testID="signOut"
          title={t('signOut')}
          style={styles.bottomButton}
          onPress={askToSignOut}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: PAGE_TOP, paddingBottom: 32 },
  title: { flexDirection: 'row', alignItems: 'center' },
  // A long title, such as German "Einstellungen", leaves little space for the button.
  besideLongTitle: { paddingHorizontal: 20 },
  card: { marginHorizontal: 16, marginBottom: 16, paddingTop: 0, overflow: 'hidden' },
  row: { paddingVertical: 24 },
  bottomButton: { alignSelf: 'center', marginTop: 16 },
});
