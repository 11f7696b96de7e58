import { type ComponentType, useEffect, useState } from 'react';
import { createStackNavigator, type ScreenProps } from '#app/navigation/navigators/index.ts';
import { WikiListLoading, WikiPostLoading } from './components/placeholders.tsx';
import { SearchPage } from './screens/SearchPage.tsx';
import { WikiCategory } from './screens/WikiCategory.tsx';
import { WikiListScreen } from './screens/WikiListScreen.tsx';
import { PostScreen } from './screens/WikiPage.tsx';
import { WikiReadAgain } from './screens/WikiReadAgain.tsx';

/** A page that takes a while to build comes up with its shapes first. */
function afterShapes<P extends object>(
  Shapes: ComponentType,
  Screen: ComponentType<ScreenProps<P>>,
) {
  return (props: ScreenProps<P>) => {
    const [isUp, setUp] = useState(false);
    useEffect(() => {
      const frame = requestAnimationFrame(() => setUp(true));
      return () => cancelAnimationFrame(frame);
    }, []);
    return isUp ? <Screen {...props} /> : <Shapes />;
  };
}

export const WikiRoot = createStackNavigator({
  Home: { path: '', screen: afterShapes(WikiListLoading, WikiListScreen) },
  Page: {
    path: 'page/:slug',
    screen: afterShapes(() => <WikiPostLoading />, PostScreen),
    linkAddsPage: true,
  },
  CategoryPage: { path: 'category/:category', screen: WikiCategory },
  ReadAgainPage: { path: 'readAgain', screen: WikiReadAgain },
  WikiSearch: { screen: SearchPage },
});
