import { useCallback, useEffect } from 'react';
import { BackHandler } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { familyTheme } from '#common/theme.ts';
import { ThemeContext } from '#packages/kavuni-ui/index.ts';
import { WikiPage } from './screens/WikiPage.tsx';

/** A standalone page for links to a post. It works without an account. */
export default function ArticlePage() {
  const dispatch = useAppDispatch();
  const { query, path } = useAppSelector((state) => state.navigation.url);
  const slug = query.page || path.split('/').filter(Boolean).at(-1) || '';
  const goBack = useCallback(
    () => dispatch(navigationPush(url('/appselect'), 'wikipage')),
    [dispatch],
  );
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      goBack();
      return true;
    });
    return () => subscription.remove();
  }, [goBack]);
  return (
    <ThemeContext.Provider value={familyTheme}>
      <WikiPage key={slug} slug={slug} goBack={goBack} />
    </ThemeContext.Provider>
  );
}
