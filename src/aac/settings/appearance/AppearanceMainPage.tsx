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
  formatSize,
  getBorderWidthOptions,
  getButtonSpacingOptions,
  getColorOptions,
  getDisplayOptions,
} from './appearanceOptions.ts';
import { BoardPreview } from './BoardPreview.tsx';

const TEXT_PREFIX = 'kavuni.aac.screens.settings.appearanceSettings.appearance_tsx';

function openPage(page: string): void {
  navigate(page);
  logEvent('aac:opensetting', { page });
}

/** Returns `undefined` for a value that this version doesn't offer. Another device may have set it. */
const titleOf = <V,>(options: { title: string; value: V }[], value: V) =>
  options.find((option) => option.value === value)?.title;

interface OptionRowProps {
  title: string;
  value?: string;
  route: string;
  image?: ReactNode;
}

function OptionRow({ title, value, route, image }: OptionRowProps) {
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
      onPress={() => openPage(route)}
      RightElement={
        <View style={styles.right}>
          {image}
          <Icon name="chevron-right" size={21} color={disabledContrast} style={styles.arrow} />
        </View>
      }
    />
  );
}

const wordColorProps = (color: string) =>
  color === 'fitz'
    ? { value: t(`${TEXT_PREFIX}.colorCode`), image: <FitzImage /> }
    : { value: titleOf(getColorOptions(), color), image: <Swatch color={color} /> };

export function AppearanceMainPage() {
  const { board, options, displayType } = useAppSelector(({ aac }) => aac);
  const { backgroundColor, cardColor, borderColor, borderWidth, other } = options;
  return (
    <SettingsPage title={t(`${TEXT_PREFIX}.appearance`)} preview={<BoardPreview />}>
      <OptionTitle title={t(`${TEXT_PREFIX}.vIEW`)} />
      <Card>
        <OptionRow
          title={t(`${TEXT_PREFIX}.gridSize`)}
          value={board && formatSize(board)}
          route="Board"
        />
        <OptionRow
          title={t(`${TEXT_PREFIX}.buttonSpacing`)}
          value={titleOf(getButtonSpacingOptions(), other.buttonSpacing)}
          route="ButtonSpacing"
        />
        <OptionRow
          title={t(`${TEXT_PREFIX}.backgroundColor`)}
          value={titleOf(getColorOptions(), backgroundColor)}
          route="BackgroundColor"
          image={<Swatch color={backgroundColor} />}
        />
      </Card>
      <OptionTitle title={t(`${TEXT_PREFIX}.bUTTONS`)} />
      <Card>
        <OptionRow
          title={t(`${TEXT_PREFIX}.display`)}
          value={titleOf(getDisplayOptions(), displayType)}
          route="Display"
        />
        <OptionRow
          title={t(`${TEXT_PREFIX}.cardColor`)}
          route="CardColor"
          {...wordColorProps(cardColor)}
        />
        <OptionRow
          title={t(`${TEXT_PREFIX}.borderColor`)}
          route="BorderColor"
          {...wordColorProps(borderColor)}
        />
        <OptionRow
          title={t(`${TEXT_PREFIX}.borderWidth`)}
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
