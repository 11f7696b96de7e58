import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { initialWindowMetrics } from 'react-native-safe-area-context';
import { IS_IOS, IS_IPAD, IS_IPAD_OS, IS_X } from '#app/constants/layout.ts';
import { decideBlogTab } from '#app/navigation/blogTab.ts';
import {
  createBottomTabNavigator,
  createStackNavigator,
  createSwitchNavigator,
  type Navigator,
  type Screen,
} from '#app/navigation/navigators/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import { WikiRoot } from '#blog/index.tsx';
import { SoluvarenTab } from '#blog/SoluvarenTab.tsx';
import { SearchPage } from '#blog/screens/SearchPage.tsx';
import { familyTheme } from '#common/theme.ts';
import { CatalogRoot } from '#games/catalog/index.tsx';
import { t } from '#i18n/lookup.ts';
import type { IconName } from '#packages/kavuni-ui/Icon.tsx';
import { Icon } from '#packages/kavuni-ui/index.ts';
import { MyChildRoot } from '#reports/index.tsx';
import { AskForNotificationPage } from '#reports/screens/AskForNotificationPage.tsx';
import { SetGoalPage } from '#reports/screens/SetGoalPage.tsx';
import { deviceinfo } from '#sdk/native/device.ts';
import { SettingsRoutes } from '#settings/index.tsx';

// On Android the app ends above the system's navigation bar, so the tab bar needs no inset
const bottomInset = IS_IOS ? (initialWindowMetrics?.insets.bottom ?? 0) : 0;

const styles = StyleSheet.create({
  bar: {
    height: 56 + bottomInset,
    paddingTop: IS_IPAD_OS ? 0 : 8,
    borderTopWidth: 1,
    borderColor: '#0000000A',
    elevation: 0,
  },
  // The icon and the label need the full height of the bar
  item: { padding: 0 },
  icon: { height: 24 },
  label: {
    fontFamily: 'Nunito-SemiBold',
    fontSize: 12,
    // Extends into the tab's padding, since "Solu Varen" needs the full width on small phones
    marginHorizontal: -5,
    marginBottom: IS_IPAD || IS_X ? 0 : 6,
  },
  image: { width: IS_IOS ? 22 : 24, height: IS_IOS ? 22 : 24 },
});

type TabIcon = (state: { color: string }) => ReactNode;

const icon =
  (name: IconName): TabIcon =>
  ({ color }) => <Icon name={name} color={color} />;

const imageIcon =
  (source: ImageSourcePropType): TabIcon =>
  ({ color }) => <Image source={source} tintColor={color} style={styles.image} />;

/** The title is a getter, so that it follows the current language. */
const tab = (
  path: string,
  screen: Screen | Navigator,
  title: () => string,
  tabBarIcon: TabIcon,
  tabBarButtonTestID?: string,
) => ({
  path,
  screen,
  get title() {
    return title();
  },
  tabBarButtonTestID,
  tabBarIcon,
});

const summary = () => t('kavuni.family.routes_tsx.summary');
const games = () => t('tabBar.games');
const blog = () => t('tabBar.blog');
const partner = () => 'Solu Varen';
const settings = () => t('kavuni.family.routes_tsx.settings');

function createTabs(hasBlog: boolean) {
  const { edition } = deviceinfo;
  // biome-ignore format: a route is one line.
  return createBottomTabNavigator(
    {
      Analytics: tab('digest', MyChildRoot, summary, icon('chart')),
      Catalog: tab('catalog', CatalogRoot, games, imageIcon(pictures.tabGames), 'tabGames'),
      ...(hasBlog && { Wiki: tab('wiki', WikiRoot, blog, icon('book'), 'tabBlog') }),
      ...(edition === 'corvanta' && {
        SoluVaren: tab('soluvaren', SoluvarenTab, partner, icon('questionmark-bubble'), 'tabSoluvaren'),
      }),
      Settings: tab('settings', SettingsRoutes, settings, imageIcon(pictures.tabSettings), 'moreButton'),
    },
    {
      defaults: {
        tabBarActiveTintColor: familyTheme.primary,
        tabBarStyle: styles.bar,
        tabBarItemStyle: styles.item,
        tabBarIconStyle: styles.icon,
        tabBarLabelStyle: styles.label,
        // The bar's height doesn't grow with the font size
        tabBarAllowFontScaling: false,
      },
    },
  );
}

const createModals = (boardSettings?: Navigator) =>
  createSwitchNavigator({
    SetGoal: { path: 'goal', screen: SetGoalPage },
    AskForNotification: { path: 'askForNotification', screen: AskForNotificationPage },
    Search: { path: 'search', screen: SearchPage },
    ...(boardSettings && { AACSettings: boardSettings }),
  });

let cachedRoutes: { hasBlog: boolean; routes: Navigator } | undefined;

/**
 * Returns the same routes until another account signs in for which the blog tab has to be added or
 * removed. A change of language doesn't add or remove it. The caller passes the settings of the
 * communication boards, since this folder may not import the boards.
 */
export function getRootRoutes(boardSettings?: Navigator): Navigator {
  const hasBlog = decideBlogTab();
  if (cachedRoutes?.hasBlog !== hasBlog)
    cachedRoutes = { hasBlog, routes: createRoutes(hasBlog, boardSettings) };
  return cachedRoutes.routes;
}

const createRoutes = (hasBlog: boolean, boardSettings?: Navigator) =>
  createStackNavigator(
    {
      Tab: { path: '', screen: createTabs(hasBlog) },
      Modals: {
        path: '',
        screen: createModals(boardSettings),
        gestureEnabled: false,
        cardStyle: { backgroundColor: 'transparent' },
      },
    },
    { mode: 'modal' },
  );
