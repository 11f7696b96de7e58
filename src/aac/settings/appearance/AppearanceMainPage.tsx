import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigate } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, useTheme } from '#packages/kavuni-ui/index.ts';
import { RowWithSubtitle } from '#packages/kavuni-ui/Row.tsx';
import { logEvent } from '#sdk/analytics/index.ts';
import { FitzImage, OptionTitle, Swatch } from '../optionComponents.tsx';
import { Card, SettingsPage } from '../SettingsPage.tsx';
import {
  getBorderWidthOptions,
  getButtonSpacingOptions,
  getColorOptions,
  getDisplayOptions,
  sizeOf,
} from './appearanceOptions.ts';
import { BoardPreview } from './BoardPreview.tsx';

const TEXTS = 'kavuni.aac.screens.settings.appearanceSettings.appearance_tsx';

function open(page: string): void {
  navigate(page);
  logEvent('aac:opensetting', { page });
}

/** Nothing for what another device has set and this one does not know. */
const titleOf = <V,>(options: { title: string; value: V }[], value: V) =>
  options.find((one) => one.value === value)?.title;

interface OptionRowProps {
  title: string;
  value?: string;
  route: string;
  picture?: ReactNode;
}

function OptionRow({ title, value, route, picture }: OptionRowProps) {
  const { disabledContrast } = useTheme();
  return (
    <RowWithSubtitle
      title={title}
      subtitle={value}
      titleVariant="body"
      titleStyle={styles.title}
      divider="bottom"
      testID={route}
      accessibilityRole="button"
      onPress={() => open(route)}
      RightElement={
        <View style={styles.right}>
          {picture}
          <Icon name="chevron-right" size={21} color={disabledContrast} style={styles.arrow} />
        </View>
      }
    />
  );
}

const wordColor = (color: string) =>
  color === 'fitz'
    ? { value: t(`${TEXTS}.colorCode`), picture: <FitzImage /> }
    : { value: titleOf(getColorOptions(), color), picture: <Swatch color={color} /> };

export function AppearanceMainPage() {
  const { board, options, displayType } = useAppSelector(({ aac }) => aac);
  const { backgroundColor, cardColor, borderColor, borderWidth, other } = options;
  return (
    <SettingsPage title={t(`${TEXTS}.appearance`)} preview={<BoardPreview />}>
      <OptionTitle title={t(`${TEXTS}.vIEW`)} />
      <Card>
        <OptionRow title={t(`${TEXTS}.gridSize`)} value={board && sizeOf(board)} route="Board" />
        <OptionRow
          title={t(`${TEXTS}.buttonSpacing`)}
          value={titleOf(getButtonSpacingOptions(), other.buttonSpacing)}
          route="ButtonSpacing"
        />
        <OptionRow
          title={t(`${TEXTS}.backgroundColor`)}
          value={titleOf(getColorOptions(), backgroundColor)}
          route="BackgroundColor"
          picture={<Swatch color={backgroundColor} />}
        />
      </Card>
      <OptionTitle title={t(`${TEXTS}.bUTTONS`)} />
      <Card>
        <OptionRow
          title={t(`${TEXTS}.display`)}
          value={titleOf(getDisplayOptions(), displayType)}
          route="Display"
        />
        <OptionRow title={t(`${TEXTS}.cardColor`)} route="CardColor" {...wordColor(cardColor)} />
        <OptionRow
          title={t(`${TEXTS}.borderColor`)}
          route="BorderColor"
          {...wordColor(borderColor)}
        />
        <OptionRow
          title={t(`${TEXTS}.borderWidth`)}
          value={titleOf(getBorderWidthOptions(), borderWidth)}
          route="BorderWidth"
        />
      </Card>
    </SettingsPage>
  );
}

const styles = StyleSheet.create({
  title: { fontSize: 18 },
  right: { flexDirection: 'row', alignItems: 'center' },
  arrow: { marginLeft: 14 },
});
