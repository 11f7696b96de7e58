import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { IS_IPAD, IS_X } from '#app/constants/layout.ts';
import { goBack } from '#app/navigation/service.ts';
import { useAppSelector } from '#app/store/hooks.ts';
import { SteadyPressable } from '#common/SteadyPressable.tsx';
import { t } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon, KavuniText } from '#packages/kavuni-ui/index.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { fitFontSize, navBarHeight } from '../measures.ts';
import { type MoreItem, moreItems } from '../moreItems.ts';
import { longPressMs } from '../options.ts';
import type { ToolPage } from '../types.ts';
import { SymbolImage } from './SymbolImage.tsx';

const BUTTON_SIZE = 40;
const BUTTON_MARGIN = 7;
const SYMBOL_SIZE = IS_IPAD ? 36 : 24;
/** Maximum on phones. */
const PORTRAIT_TITLE_WIDTH = 130;

export const navBarTitle = (kind: ToolPage | undefined): string =>
  kind ? moreItems[kind].title : '';

interface RoundButtonProps {
  icon: IconName;
  label: string;
  iconSize?: number;
  onPress: () => void;
  onLongPress?: () => void;
}

function RoundButton({ icon, label, iconSize = 17, onPress, onLongPress }: RoundButtonProps) {
  const holdTime = useAppSelector(longPressMs);
  return (
    <SteadyPressable
      testID={`bar-${icon}`}
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={7}
      pressRetentionOffset={32}
      onPress={onPress}
      onLongPress={onLongPress}
      delayLongPress={holdTime}
      style={({ pressed }) => [styles.round, pressed && styles.pressed]}
    >
      <Icon name={icon} size={iconSize} color="white" />
    </SteadyPressable>
  );
}

interface TextButtonProps {
  icon: IconName;
  title: string;
  disabled: boolean;
  onPress: () => void;
}

function TextButton({ icon, title, disabled, onPress }: TextButtonProps) {
  const color = disabled ? '#656565' : 'white';
  return (
    <SteadyPressable
      accessibilityRole="button"
      accessibilityLabel={title}
      hitSlop={{ top: 8, bottom: 8 }}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.textButton, pressed && styles.pressed]}
    >
      <Icon name={icon} size={18} color={color} />
      <KavuniText variant="caption" numberOfLines={1} style={[styles.buttonText, { color }]}>
        {title}
      </KavuniText>
    </SteadyPressable>
  );
}

function Title({ tool, landscape }: { tool?: ToolPage; landscape: boolean }) {
  const { text = '', image } = useAppSelector((state) => state.aac.titleCard);
  const symbol = tool ?? image;
  const title = tool ? navBarTitle(tool) : text;
  const isNarrow = !landscape && !IS_IPAD;
  const { width } = useWindowDimensions();
  const availableWidth = width - 4 * (BUTTON_SIZE + 2 * BUTTON_MARGIN);
  const textWidth = Math.min(PORTRAIT_TITLE_WIDTH, availableWidth) - (symbol ? SYMBOL_SIZE + 8 : 0);
  return (
    <View style={[styles.title, isNarrow && styles.narrow]}>
      {symbol ? (
        <View style={styles.symbol}>
          <SymbolImage uri={symbol} />
        </View>
      ) : null}
      <View style={styles.texts}>
        <KavuniText
          variant="headline"
          accessibilityRole="header"
          numberOfLines={1}
          style={[
            styles.headline,
            !IS_IPAD && {
              fontSize: isNarrow ? Math.max(9, fitFontSize(title, 17, textWidth, 1)) : 17,
            },
          ]}
        >
          {title}
        </KavuniText>
        {tool && text ? (
          <KavuniText variant="caption" numberOfLines={1} style={styles.caption}>
            {text}
          </KavuniText>
        ) : null}
      </View>
    </View>
  );
}

interface NavBarProps {
  onHomePress: (action: 'home' | 'close') => void;
  backButtonOverride?: () => void;
  landscape: boolean;
  onMorePress: () => void;
  onShortcutPress: (shortcut: MoreItem) => void;
  onClearPress: () => void;
  onInsertPress: () => void;
  onSpeakPress: () => void;
  textButtonsDisabled: boolean;
}

/** The bar between the sentence and the board. */
export function NavBar({
  onHomePress,
  backButtonOverride = goBack,
  landscape,
  onMorePress,
  onShortcutPress,
  onClearPress,
  onInsertPress,
  onSpeakPress,
  textButtonsDisabled,
}: NavBarProps) {
  const lastEntry = useAppSelector((state) => state.aac.gridHistory.at(-1));
  const isPopupOpen = useAppSelector((state) => state.aac.dashboardPopUp === 'morePopUp');
  const shortcutKey = useAppSelector((state) => state.aac.options.other.shortcutButton);
  const shortcut = Object.hasOwn(moreItems, shortcutKey)
    ? moreItems[shortcutKey as keyof typeof moreItems]
    : undefined;

  let rightButtons: ReactNode;
  if (lastEntry?.type === 'keyboard') {
    const buttonProps = { disabled: textButtonsDisabled };
    rightButtons = (
      <>
        <TextButton
          {...buttonProps}
          icon="trash"
          title={t('kavuni.aac.components.morePopup_tsx.clear')}
          onPress={onClearPress}
        />
        <TextButton
          {...buttonProps}
          icon="enter"
          title={t('kavuni.aac.navBar_tsx.insert')}
          onPress={onInsertPress}
        />
        <TextButton
          {...buttonProps}
          icon="speaker"
          title={t('kavuni.aac.navBar_tsx.speak')}
          onPress={onSpeakPress}
        />
      </>
    );
  } else {
    rightButtons = (
      <>
        {shortcut?.shortcutButtonIcon && (
          <RoundButton
            icon={shortcut.shortcutButtonIcon}
            label={shortcut.title}
            iconSize={20}
            onPress={() => onShortcutPress(shortcut)}
          />
        )}
        <RoundButton
          icon="square-grid"
          label={t('kavuni.aac.navBar_tsx.more')}
          onPress={onMorePress}
        />
      </>
    );
  }
  return (
    <View style={[styles.bar, IS_X && landscape && styles.notchMargin]}>
      <View style={styles.corner}>
        <RoundButton
          icon="house"
          label={t('kavuni.aac.navBar_tsx.home')}
          onPress={() => onHomePress(lastEntry || isPopupOpen ? 'home' : 'close')}
          onLongPress={() => onHomePress('close')}
        />
        {lastEntry && !isPopupOpen && (
          <RoundButton
            icon="chevron-left"
            label={t('kavuni.packages.kavuni-ui.navigation_tsx.goBack')}
            onPress={() => {
              logEvent('aac:prevpage', { pagelink: lastEntry.id ?? '' });
              backButtonOverride();
            }}
          />
        )}
        {isPopupOpen && (
          <RoundButton
            icon="xmark"
            label={t('kavuni.aac.components.morePopup_tsx.close')}
            onPress={onMorePress}
          />
        )}
      </View>
      {lastEntry?.type !== 'keyboard' && <Title tool={lastEntry?.type} landscape={landscape} />}
      <View style={[styles.corner, styles.right]}>{rightButtons}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: navBarHeight,
    marginTop: IS_IPAD ? 16 : 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'black',
  },
  notchMargin: { marginHorizontal: 48 },
  corner: { minWidth: '25%', flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  round: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    marginHorizontal: BUTTON_MARGIN,
    borderRadius: BUTTON_SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#656565',
  },
  pressed: { opacity: 0.6, transform: [{ scale: 0.93 }] },
  textButton: { minWidth: 60, height: BUTTON_SIZE, paddingHorizontal: 8, alignItems: 'center' },
  buttonText: { fontSize: 13 },
  title: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  narrow: { maxWidth: PORTRAIT_TITLE_WIDTH },
  symbol: {
    width: SYMBOL_SIZE,
    height: SYMBOL_SIZE,
    marginRight: 8,
    padding: 2,
    borderRadius: 8,
    backgroundColor: 'white',
  },
  texts: { flexShrink: 1 },
  headline: { color: 'white' },
  caption: { color: 'white', fontSize: 12 },
});
