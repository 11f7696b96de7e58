import { useCallback } from 'react';
import { navigationPush } from '#app/actions.ts';
import { url } from '#app/navigation/address.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { familyTheme } from '#common/theme.ts';
import { useBackKey } from '#common/useBackKey.ts';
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
  useBackKey(goBack);
  return (
    <ThemeContext.Provider value={familyTheme}>
      <WikiPage key={slug} slug={slug} goBack={goBack} />
    </ThemeContext.Provider>
  );
}
