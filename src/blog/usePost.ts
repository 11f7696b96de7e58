import { useEffect, useMemo, useRef, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { useWhileMissing } from '#common/useWhileMissing.ts';
import { logContentViewed } from '#sdk/analytics/index.ts';
import { wikiFind } from './actions.ts';
import { getWikiText } from './cachedPosts.ts';

/** A post with its text, asked for when the device lacks either. */
export function usePost(slug: string) {
  const dispatch = useAppDispatch();
  const post = useAppSelector((state) => state.wiki.contents.find((one) => one.slug === slug));
  // The table lacks a post whose writing failed, which the store then still has whole.
  const text = useMemo(() => post && (getWikiText(post.slug) || post.markdown), [post]);
  const isWhole = useRef(Boolean(text));
  useEffect(() => {
    if (isWhole.current) logContentViewed('blog', slug);
  }, [slug]);
  const [isGone, setGone] = useState(false);
  useWhileMissing(!text && !isGone, async () => setGone(!(await dispatch(wikiFind(slug, true)))));
  return { post, text, isGone };
}
