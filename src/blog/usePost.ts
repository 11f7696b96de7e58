import { useEffect, useMemo, useRef, useState } from 'react';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { useFetchWhileMissing } from '#common/useWhileMissing.ts';
import { logContentViewed } from '#sdk/analytics/index.ts';
import { wikiFind } from './actions.ts';
import { getWikiText } from './cachedPosts.ts';

/** Fetches the post if it or its text is missing on the device. */
export function usePost(slug: string) {
  const dispatch = useAppDispatch();
  const post = useAppSelector((state) => state.wiki.contents.find((item) => item.slug === slug));
  // If the post could not be written to the database, the store still has its text.
  const text = useMemo(() => post && (getWikiText(post.slug) || post.markdown), [post]);
  const wasCached = useRef(Boolean(text));
  useEffect(() => {
    if (wasCached.current) logContentViewed('blog', slug);
  }, [slug]);
  const [isGone, setGone] = useState(false);
  useFetchWhileMissing(!text && !isGone, async () =>
    setGone(!(await dispatch(wikiFind(slug, true)))),
  );
  return { post, text, isGone };
}
