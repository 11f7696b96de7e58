import { createElement } from 'react';
import { Clipboard, Share, StyleSheet } from 'react-native';
import { navigate } from '#app/navigation/service.ts';
import { store } from '#app/store/index.ts';
import { t } from '#i18n/lookup.ts';
import { Icon, type IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Toast } from '#packages/kavuni-ui/Toast.ts';
import { logEvent } from '#sdk/analytics/index.ts';
import { IS_ANDROID, IS_IOS } from '#sdk/native/platform.ts';
import { sentenceText } from './phrases.ts';
import type { InputItem, ToolPage } from './types.ts';

export interface MoreItem {
  title: string;
  popUpButtonImage: string;
  /** Items without one can't be chosen for the shortcut button. */
  shortcutButtonIcon?: IconName;
  /** Whether each of several quick presses counts, as for "Delete". */
  canRepeat?: boolean;
  onClick: (sentence: readonly InputItem[]) => void;
}

const { dispatch } = store;
const SHARE_ICON: IconName = IS_IOS ? 'share-ios' : 'share-android';

const showToast = (text: string) => Toast.show(text, 'short', IS_ANDROID ? 'bottom' : 'top');
const closePopup = () => dispatch({ type: 'AACUpdateDashboardPopUp', dashboardPopUp: 'none' });

function openTool(pageType: ToolPage, event: string): void {
  logEvent(event);
  dispatch({ type: 'AACPushHistory', pageType });
  closePopup();
}

const actions = {
  copy: {
    popUpButtonImage: 'copy',
    shortcutButtonIcon: 'copy',
    onClick(sentence) {
      const text = sentenceText(sentence);
      if (!text) return showToast(t('kavuni.aac.utils.morePopupItems_tsx.noTextToCopy'));
      Clipboard.setString(text);
      showToast(`${t('kavuni.aac.components.morePopup_tsx.copied')}: ${text}`);
    },
  },
  share: {
    popUpButtonImage: 'share',
    shortcutButtonIcon: SHARE_ICON,
    onClick(sentence) {
      Share.share({ message: sentenceText(sentence) }).catch(() => undefined);
    },
  },
  keyboard: {
    popUpButtonImage: 'keyboard',
    shortcutButtonIcon: 'keyboard',
    onClick: () => openTool('keyboard', 'aac:openkeyboard'),
  },
  delete: {
    popUpButtonImage: 'delete',
    canRepeat: true,
    onClick: () => dispatch({ type: 'AACInputUndo' }),
  },
  recentPhrases: {
    popUpButtonImage: 'recentPhrases',
    shortcutButtonIcon: 'recent',
    onClick: () => openTool('recentPhrases', 'aac:recent-phrases:open'),
  },
  settings: {
    popUpButtonImage: 'settings',
    shortcutButtonIcon: 'gear',
    onClick() {
      closePopup();
      logEvent('aac:opensettings');
      navigate('Settings');
    },
  },
  clear: {
    popUpButtonImage: 'clear',
    shortcutButtonIcon: 'trash',
    onClick() {
      logEvent('aac:clear');
      dispatch({ type: 'AACInputClear' });
    },
  },
} satisfies Record<string, Omit<MoreItem, 'title'>>;

type Key = keyof typeof actions;

const titleOf = (key: Key) => t(`kavuni.aac.components.morePopup_tsx.${key}`);

/** The actions of the "More" popup, in the order of its buttons. */
export const moreItems = Object.fromEntries(
  Object.entries(actions).map(([key, action]) => [
    key,
    {
      ...action,
      get title() {
        return titleOf(key as Key);
      },
    },
  ]),
) as Record<Key, MoreItem>;

const shortcuts = ['keyboard', 'settings', 'recentPhrases', 'share', 'clear', 'copy'] as const;

export const getShortcutButtonOptions = () =>
  shortcuts.map((value) => ({
    title: titleOf(value),
    value,
    LeftElement: createElement(Icon, {
      name: actions[value].shortcutButtonIcon,
      size: 21,
      style: styles.icon,
    }),
  }));

const styles = StyleSheet.create({ icon: { marginRight: 12 } });
