import { useCallback, useEffect } from 'react';
import { BackHandler } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { familyTheme } from '#common/theme.ts';
import { ThemeContext } from '#packages/kavuni-ui/index.ts';
import { WikiPage } from './screens/WikiPage.tsx';

/** A post alone, for whoever follows a link to it, with an account or without. */
export default function ArticlePage() {
  const dispatch = useAppDispatch();
  const { query, path } = useAppSelector((state) => state.navigation.url);
  const slug = query.page || path.split('/').filter(Boolean).at(-1) || '';
  const leave = useCallback(
    () => dispatch(navigationPush(url('/appselect'), 'wikipage')),
    [dispatch],
  );
  useEffect(() => {
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      leave();
      return true;
    });
    return () => subscription.remove();
  }, [leave]);
  return (
    <ThemeContext.Provider value={familyTheme}>
      <WikiPage key={slug} slug={slug} goBack={leave} />
    </ThemeContext.Provider>
  );
}
