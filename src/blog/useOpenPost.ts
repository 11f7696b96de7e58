import { useCallback } from 'react';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { navigate2 } from '#app/navigation/service.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { wikiOpen } from './actions.ts';

/** Opens a post's page over the current one, or returns to an open one. */
export function useOpenPost(navigation: Navigation, how: 'push' | 'navigate' = 'push') {
  const dispatch = useAppDispatch();
  return useCallback(
    (slug: string) => {
      // The touch is answered before the page is built.
      requestAnimationFrame(() => {
        const post = store.getState().wiki.contents.find((one) => one.slug === slug);
        if (!post) return;
        dispatch(wikiOpen(post));
        if (how === 'push') navigation.push('Page', { slug });
        // The search may lie outside of the blog, and another tab has a page of this name too.
        else navigate2('Wiki', 'Page', { slug });
      });
    },
    [dispatch, navigation, how],
  );
}
