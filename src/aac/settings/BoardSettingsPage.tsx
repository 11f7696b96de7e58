import { StatusBar } from 'react-native';
import { IS_FAMILY_APP } from '#app/constants/identity.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { SettingsRow } from '#common/settings/SettingsRow.tsx';
import { t } from '#i18n/lookup.ts';
import { TextButton } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { useBoard } from '../start.ts';
import { HomeRow, OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';

const SCREEN_TEXT_PREFIX = 'kavuni.aac.screens.settings.settings_tsx';
const PAGE_TEXT_PREFIX = 'kavuni.aac.pages.settings.settings_tsx';

const isCorvanta = deviceinfo.edition === 'corvanta';

const rowsByCard = [
  [
    { title: `${SCREEN_TEXT_PREFIX}.appearance`, page: 'Appearance' },
    ...(isCorvanta ? [] : [{ title: `${PAGE_TEXT_PREFIX}.voices`, page: 'Voice' } as const]),
    { title: `${PAGE_TEXT_PREFIX}.grammarContent`, page: 'Grammar' },
  ],
  [
    { title: `${PAGE_TEXT_PREFIX}.accessMethod`, page: 'AccessMethod' },
    { title: `${SCREEN_TEXT_PREFIX}.shortcutButton`, page: 'ShortcutButton' },
  ],
] as const;

const aboutRows = [
  { title: 'Feedback', page: 'Feedback' },
  { title: 'Privacy Policy', page: 'Privacy' },
  { title: 'Open Source', page: 'OpenSource' },
];

function openSetting(page: string): void {
  navigate(page);
  logEvent('aac:opensetting', { page });
}

export function BoardSettingsPage() {
  // The settings can be opened without opening the boards first
  const isReady = useBoard();
  const leavePage = useLeavePage();
  const title = t('kavuni.speech.pages.gallery.index_tsx.options');
  return (
    <SettingsPage
      title={title}
      right={
        <TextButton size="small" title={t(`${SCREEN_TEXT_PREFIX}.done`)} onPress={leavePage} />
      }
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <OptionTitle title={title} />
      {rowsByCard.map((rows) => (
        <Card key={rows[0].page}>
          {rows.map(({ title, page }) => (
            <SettingsRow
              key={page}
              testID={page}
              title={t(title)}
              rightIconName="chevron-right"
              divider="bottom"
              disabled={!isReady}
              onPress={() => openSetting(page)}
            />
          ))}
        </Card>
      ))}
      {!IS_FAMILY_APP && (
        <>
          <OptionTitle title={t(`${SCREEN_TEXT_PREFIX}.aBOUT`)} />
          <Card>
            {aboutRows.map(({ title, page }) => (
              <HomeRow key={page} title={title} onPress={() => navigate(page)} />
            ))}
          </Card>
        </>
      )}
    </SettingsPage>
  );
}
