import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { SelectionGroup } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { getShortcutButtonOptions } from '../moreItems.ts';
import { DefaultOptions } from '../options.ts';
import { changeShortcutButton } from '../user/changes.ts';
import { ChoicePage } from './ChoicePage.tsx';
import { DefaultSelection } from './optionComponents.tsx';

function chooseShortcut(buttonType: string): void {
  logEvent('aac:shortcutButtonType', { buttonType });
  changeShortcutButton(buttonType);
}

export function ShortcutButtonPage() {
  const value = useAppSelector(({ aac }) => aac.options.other.shortcutButton);
  const title = t('kavuni.aac.screens.settings.settings_tsx.shortcutButton');
  return (
    <ChoicePage
      title={title}
      heading={title}
      fallback={
        <DefaultSelection
          title={t('kavuni.aac.components.morePopup_tsx.keyboard')}
          isSelected={value === DefaultOptions.other.shortcutButton}
          onSelected={() => chooseShortcut(DefaultOptions.other.shortcutButton)}
        />
      }
    >
      <SelectionGroup<string>
        items={getShortcutButtonOptions()}
        value={value}
        onChange={chooseShortcut}
        hideTopBottomBorder
      />
    </ChoicePage>
  );
}
