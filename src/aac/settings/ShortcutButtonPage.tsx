import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { getShortcutButtonOptions } from '../moreItems.ts';
import { DefaultOptions } from '../options.ts';
import { changeShortcutButton } from '../user/changes.ts';
import { SelectionPage } from './ChoicePage.tsx';

function chooseShortcut(buttonType: string): void {
  logEvent('aac:shortcutButtonType', { buttonType });
  changeShortcutButton(buttonType);
}

export function ShortcutButtonPage() {
  const value = useAppSelector(({ aac }) => aac.options.other.shortcutButton);
  const title = t('kavuni.aac.screens.settings.settings_tsx.shortcutButton');
  return (
    <SelectionPage<string>
      title={title}
      heading={title}
      items={getShortcutButtonOptions()}
      value={value}
      defaultValue={DefaultOptions.other.shortcutButton}
      defaultTitle={t('kavuni.aac.components.morePopup_tsx.keyboard')}
      onChange={chooseShortcut}
    />
  );
}
