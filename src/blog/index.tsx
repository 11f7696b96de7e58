import type { ComponentType } from 'react';
import { createStackNavigator, type ScreenProps } from '#app/navigation/navigators/index.ts';
import { useIsPastFirstFrame } from '#common/useIsPastFirstFrame.ts';
import { WikiListLoading, WikiPostLoading } from './components/placeholders.tsx';
import { SearchPage } from './screens/SearchPage.tsx';
import { WikiCategory } from './screens/WikiCategory.tsx';
import { WikiListScreen } from './screens/WikiListScreen.tsx';
import { PostScreen } from './screens/WikiPage.tsx';
import { WikiReadAgain } from './screens/WikiReadAgain.tsx';

/** Shows a placeholder in the first frame, since the screen takes a while to render. */
function withPlaceholder<P extends object>(
  Placeholder: ComponentType,
  Screen: ComponentType<ScreenProps<P>>,
) {
  return (props: ScreenProps<P>) =>
    useIsPastFirstFrame() ? <Screen {...props} /> : <Placeholder />;
}

export const WikiRoot = createStackNavigator({
  Home: { path: '', screen: withPlaceholder(WikiListLoading, WikiListScreen) },
  Page: {
    path: 'page/:slug',
    screen: withPlaceholder(() => <WikiPostLoading />, PostScreen),
    linkAddsPage: true,
  },
  CategoryPage: { path: 'category/:category', screen: WikiCategory },
  ReadAgainPage: { path: 'readAgain', screen: WikiReadAgain },
  WikiSearch: { screen: SearchPage },
});
