import { StatusBar } from 'react-native';
import { Edition, IS_FAMILY_APP } from '#app/constants/identity.ts';
import { IS_IPAD } from '#app/constants/layout.ts';
import { useLeavePage } from '#app/navigation/navigators/index.ts';
import { navigate } from '#app/navigation/service.ts';
import { SettingsRow } from '#common/settings/SettingsRow.tsx';
import { t } from '#i18n/lookup.ts';
import { TextButton } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { useBoard } from '../start.ts';
import { HomeRow, OptionTitle } from './optionComponents.tsx';
import { Card, SettingsPage } from './SettingsPage.tsx';

const SCREENS = 'kavuni.aac.screens.settings.settings_tsx';
const PAGES = 'kavuni.aac.pages.settings.settings_tsx';

const isPartner = Edition.select({ corvanta: true }) ?? false;

const cards = [
  [
    { title: `${SCREENS}.appearance`, page: 'Appearance' },
    ...(isPartner ? [] : [{ title: `${PAGES}.voices`, page: 'Voice' } as const]),
    { title: `${PAGES}.grammarContent`, page: 'Grammar' },
  ],
  [
    { title: `${PAGES}.accessMethod`, page: 'AccessMethod' },
    { title: `${SCREENS}.shortcutButton`, page: 'ShortcutButton' },
  ],
] as const;

const about = [
  { title: 'Feedback', page: 'Feedback' },
  { title: 'Privacy Policy', page: 'Privacy' },
  { title: 'Open Source', page: 'OpenSource' },
];

function open(page: string): void {
  navigate(page);
  logEvent('aac:opensetting', { page });
}

export function BoardSettingsPage() {
  // The settings may be opened before the boards, or after another child has used them
  const isReady = useBoard();
  const leave = useLeavePage();
  const title = t('kavuni.speech.pages.gallery.index_tsx.options');
  return (
    <SettingsPage
      title={title}
      right={<TextButton size="small" title={t(`${SCREENS}.done`)} onPress={leave} />}
    >
      {!IS_IPAD && <StatusBar barStyle="light-content" />}
      <OptionTitle title={title} />
      {cards.map((rows) => (
        <Card key={rows[0].page}>
          {rows.map(({ title, page }) => (
            <SettingsRow
              key={page}
              testID={page}
              title={t(title)}
              rightIconName="chevron-right"
              divider="bottom"
              disabled={!isReady}
              onPress={() => open(page)}
            />
          ))}
        </Card>
      ))}
      {!IS_FAMILY_APP && (
        <>
          <OptionTitle title={t(`${SCREENS}.aBOUT`)} />
          <Card>
            {about.map(({ title, page }) => (
              <HomeRow key={page} title={title} onPress={() => navigate(page)} />
            ))}
          </Card>
        </>
      )}
    </SettingsPage>
  );
}
