import { useCallback, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { navigationPush } from '#app/actions.ts';
import type { ScreenProps } from '#app/navigation/navigators/index.ts';
import { useAppDispatch, useAppSelector } from '#app/store/hooks.ts';
import { colors } from '#packages/kavuni-ui/index.ts';
import { wikiRead } from '../actions.ts';
import { Article, PostPicture } from '../components/Article.tsx';
import { PostBar } from '../components/PostBar.tsx';
import { MissingPost, WikiPostLoading } from '../components/placeholders.tsx';
import { RelatedPosts } from '../components/RelatedPosts.tsx';
import { getRelatedWikis } from '../posts.ts';
import { readFraction } from '../readingProgress.ts';
import { sharePost } from '../sharePost.ts';
import { useOpenPost } from '../useOpenPost.ts';
import { usePost } from '../usePost.ts';

const RELATED_COUNT = 3;

interface WikiPageProps {
  slug: string;
  goBack: () => void;
  /** Opens a related post. Without this function, no related posts are shown. */
  openPost?: (slug: string) => void;
}

/** Use the slug as `key`, so that another post starts with new state. */
export function WikiPage({ slug, goBack, openPost }: WikiPageProps) {
  const dispatch = useAppDispatch();
  const { post, text, isGone } = usePost(slug);
  const contents = useAppSelector((state) => state.wiki.contents);
  const relatedPosts = useMemo(() => getRelatedWikis(post, contents), [post, contents]);

  const [offset, setOffset] = useState(0);
  const [windowHeight, setWindowHeight] = useState(0);
  const [articleHeight, setArticleHeight] = useState(0);
  const fraction =
    windowHeight && articleHeight ? readFraction(offset, articleHeight, windowHeight) : 0;
  const isRead = fraction === 1;
  const [hasMarkedRead, setMarkedRead] = useState(false);
  useEffect(() => {
    if (!isRead || hasMarkedRead || !post) return;
    setMarkedRead(true);
    dispatch(wikiRead(post));
  }, [dispatch, isRead, hasMarkedRead, post]);

  const openDeepLink = useCallback(
    (link: string) => dispatch(navigationPush(link, 'applink', false, true)),
    [dispatch],
  );

  if (isGone) return <MissingPost onBack={goBack} />;
  if (!post || !text) return <WikiPostLoading onBack={goBack} />;
  return (
    <View style={styles.page}>
      <PostBar
        offset={offset}
        fraction={fraction}
        onBack={goBack}
        onShare={() => sharePost(post)}
      />
      <ScrollView
        scrollEventThrottle={8}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.y)}
        onLayout={({ nativeEvent }) => setWindowHeight(nativeEvent.layout.height)}
      >
        <PostPicture image={post.thumbnail} />
        <Article post={post} text={text} openDeepLink={openDeepLink} onHeight={setArticleHeight} />
        {openPost && relatedPosts.length === RELATED_COUNT && (
          <RelatedPosts posts={relatedPosts} open={openPost} />
        )}
      </ScrollView>
    </View>
  );
}

/** The page of a post in the blog tab. */
export function PostScreen({ navigation, params }: ScreenProps<{ slug: string }>) {
  const openPost = useOpenPost(navigation);
  return (
    <WikiPage key={params.slug} slug={params.slug} goBack={navigation.goBack} openPost={openPost} />
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.grayscale.a1light },
});
