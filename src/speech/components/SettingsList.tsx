import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { navigate, navigate2 } from '#app/navigation/service.ts';
import { backgroundMusic } from '#app/sounds/backgroundMusic.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { SettingsRow } from '#common/settings/SettingsRow.tsx';
import { t } from '#i18n/lookup.ts';
import { lighten } from '#packages/kavuni-ui/colorMath.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import {
  colors,
  Icon,
  KavuniText,
  Navigation,
  Row,
  SimpleCircularProgress,
  Switch,
  TextButton,
  useTheme,
} from '#packages/kavuni-ui/index.ts';
import { ThemedCard } from '#packages/kavuni-ui/ThemedCard.tsx';
import { getThumbColor, getTrackColor } from '#packages/kavuni-ui/ToggleSwitch.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { askToSignOut } from '#settings/signOut.ts';
import { SyllableBox } from '../pages/profile/SyllableProgress.tsx';
import { useFreshProgress, usePractice } from '../pages/profile/usePractice.ts';
import { resumeSong } from '../song.ts';
import { ChildPicture } from './ChildPicture.tsx';

const SHARED_TEXT_PREFIX = 'kavuni.shared.settingsList_tsx';
const SPEECH_TEXT_PREFIX = 'kavuni.speech.components.settingsList_tsx';

const activeId = () => store.getState().speech.user.userId;

/** What each row opens: the name of a settings page, or a function that opens another page. */
const ROUTES = {
  'edit-user': () => navigate2('SwitchUser', 'UpsertUser', { userID: activeId() }),
  'daily-progress': 'ChildProgressSettings',
  'syllables-page': 'SyllablesPageSettings',
  'switch-child': () => navigate('SwitchUser'),
  'add-new-child': () => navigate2('SwitchUser', 'UpsertUser', { userID: undefined }),
  account: 'Account',
  notifications: 'Notifications',
  support: () => navigate('Support'),
  about: 'AboutUs',
} as const;

type RowKey = keyof typeof ROUTES;

function openRow(key: RowKey): void {
  logEvent(`settings:open:${key}`);
  const route = ROUTES[key];
  if (typeof route === 'string') navigate(route);
  else route();
}

interface EntryProps {
  row: RowKey;
  title: string;
  active?: string;
  icon?: IconName;
  color?: string;
  right?: ReactNode;
  isLast?: boolean;
}

const Entry = ({ row, title, active, icon, color, right, isLast }: EntryProps) => {
  const route = ROUTES[row];
  const hasPage = typeof route === 'string';
  return (
    <SettingsRow
      testID={row}
      title={title}
      selected={hasPage && route === active}
      divider={isLast ? 'none' : 'bottom'}
      leftIconName={icon}
      leftIconColor={color}
      RightElement={right}
      rightIconName={hasPage ? 'chevron-right' : undefined}
      onPress={() => openRow(row)}
    />
  );
};

function MusicSwitch() {
  const { primary } = useTheme();
  const [isOn, setOn] = useState(backgroundMusic.isEnabled);
  const toggle = () => {
    const isNowOn = !isOn;
    setOn(isNowOn);
    backgroundMusic.enable(isNowOn);
    logEvent('settings:music:', { ref: isNowOn ? 'on' : 'off' });
  };
  const trackColors = getTrackColor(false, primary, lighten(primary, 0.75));
  return (
    <Row
      title={t(`${SHARED_TEXT_PREFIX}.backgroundMusic`)}
      testID="backgroundMusic"
      divider="bottom"
      accessibilityRole="switch"
      accessibilityState={{ checked: isOn }}
      onPress={toggle}
      LeftElement={<Icon name="music" color={colors.blue.primary3} style={styles.icon} />}
      RightElement={
        <Switch
          // Screen readers and keyboards use the row instead.
          aria-hidden
          focusable={false}
          value={isOn}
          onValueChange={toggle}
          trackColor={{ true: trackColors.on, false: trackColors.off }}
          thumbColor={getThumbColor(isOn, false, primary)}
          ios_backgroundColor={colors.grayscale.b2mid}
        />
      }
    />
  );
}

interface SettingsListProps {
  style?: StyleProp<ViewStyle>;
  /** Name of the page that is shown beside the list. */
  active?: string;
}

export function SettingsList({ style, active }: SettingsListProps) {
  const { secondaryBackground } = useTheme();
  const name = useAppSelector((state) => state.speech.user.annotations?.name);
  const { userId, goal, minutesToday } = usePractice();
  useFreshProgress();
  useEffect(() => {
    logEvent('settings:open:mainPage');
    return () => {
      resumeSong();
      logEvent('settings:close:mainPage');
    };
  }, []);

  return (
    <Navigation.Page
      title={t(`${SHARED_TEXT_PREFIX}.settings`)}
      containerStyle={[{ backgroundColor: secondaryBackground }, style]}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.end}
    >
      <View style={styles.content}>
        <View style={styles.head}>
          <KavuniText variant="title2" accessibilityRole="header" style={styles.name}>
            {name || t(`${SPEECH_TEXT_PREFIX}.myChild`)}
          </KavuniText>
          <TextButton
            size="small"
            testID="edit-user"
            title={t(`${SPEECH_TEXT_PREFIX}.edit`)}
            onPress={() => openRow('edit-user')}
          />
        </View>
        <ThemedCard style={styles.card}>
          <Entry
            row="daily-progress"
            title={t(`${SHARED_TEXT_PREFIX}.dailyProgress`)}
            active={active}
            right={
              <SimpleCircularProgress
                fill={(100 * minutesToday) / goal}
                backgroundColor={colors.grayscale.b2mid}
              >
                <ChildPicture userId={userId} size={48} />
              </SimpleCircularProgress>
            }
          />
          <Entry
            row="syllables-page"
            title={t(`${SHARED_TEXT_PREFIX}.syllableReports`)}
            active={active}
            right={<SyllableBox syllable="abc" />}
            isLast
          />
        </ThemedCard>
        <ThemedCard style={styles.card}>
          <Entry row="switch-child" title={t(`${SHARED_TEXT_PREFIX}.switchChild`)} />
          <Entry row="add-new-child" title={t(`${SHARED_TEXT_PREFIX}.addNewChild`)} isLast />
        </ThemedCard>
        <KavuniText variant="title2" accessibilityRole="header">
          {t(`${SHARED_TEXT_PREFIX}.general`)}
        </KavuniText>
        <ThemedCard style={styles.card}>
          <MusicSwitch />
          <Entry
            row="account"
            title={t(`${SHARED_TEXT_PREFIX}.account`)}
            active={active}
            icon="person"
            color={colors.blue.primary2}
          />
          <Entry
            row="notifications"
            title={t(`${SHARED_TEXT_PREFIX}.notifications`)}
            active={active}
            icon="bell"
            color={colors.orange.primary2}
            isLast
          />
        </ThemedCard>
        <ThemedCard style={styles.card}>
          <Entry
            row="support"
            title={t(`${SHARED_TEXT_PREFIX}.support`)}
            icon="support"
            color={colors.green.primary1}
          />
          <Entry
            row="about"
            title={t(`${SHARED_TEXT_PREFIX}.about`)}
            active={active}
            icon="info-circle"
            color={colors.blue.primary2}
            isLast
          />
        </ThemedCard>
        <TextButton
          color="danger"
          testID="signOut"
          title={t(`${SPEECH_TEXT_PREFIX}.signOut`)}
          style={styles.signOut}
          onPress={askToSignOut}
        />
      </View>
    </Navigation.Page>
  );
}

const styles = StyleSheet.create({
  end: { paddingBottom: 32 },
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 8 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { flexShrink: 1 },
  card: { paddingTop: 0, overflow: 'hidden' },
  icon: { marginRight: 16 },
  signOut: { alignSelf: 'center', marginTop: 8 },
});
