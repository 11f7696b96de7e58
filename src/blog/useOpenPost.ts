import { useCallback } from 'react';
import type { Navigation } from '#app/navigation/navigators/index.ts';
import { navigate2 } from '#app/navigation/service.ts';
import { useAppDispatch } from '#app/store/hooks.ts';
import { store } from '#app/store/index.ts';
import { wikiOpen } from './actions.ts';

/** `push` adds a page, `navigate` reuses an open one. */
export function useOpenPost(navigation: Navigation, method: 'push' | 'navigate' = 'push') {
  const dispatch = useAppDispatch();
  return useCallback(
    (slug: string) => {
      // Let the button show that it is pressed before the page is rendered.
      requestAnimationFrame(() => {
        const post = store.getState().wiki.contents.find((item) => item.slug === slug);
        if (!post) return;
        dispatch(wikiOpen(post));
        if (method === 'push') navigation.push('Page', { slug });
        // The search may be outside the blog tab, and another tab has a route called `Page` too.
        else navigate2('Wiki', 'Page', { slug });
      });
    },
    [dispatch, navigation, method],
  );
}
