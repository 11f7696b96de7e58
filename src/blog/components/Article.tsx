import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { FAMILY_MARGIN, IS_IPAD } from '#app/constants/layout.ts';
import { fullScreen, resizedImageUrl } from '#common/markdown/imageSize.ts';
import { MarkdownView } from '#common/markdown/MarkdownView.tsx';
import { KavuniText } from '#packages/kavuni-ui/index.ts';
import { categoryTitle } from '../categories.ts';
import type { WikiPost } from '../post.ts';
import { longDate } from '../posts.ts';
import { PICTURE_HEIGHT } from '../readingProgress.ts';
import { Dot, PostFacts } from './PostFacts.tsx';

const PICTURE_WIDTH = fullScreen(2 * (IS_IPAD ? 96 : FAMILY_MARGIN));

/** Keeps the bar's buttons and the phone's clock readable on a light picture. */
const Shade = () => (
  <Svg width="100%" height={70} style={styles.shade}>
    <Defs>
      <LinearGradient id="shade" x1="0" y1="0" x2="0" y2="1">
        <Stop offset="0" stopColor="black" stopOpacity="0.3" />
        <Stop offset="1" stopColor="black" stopOpacity="0" />
      </LinearGradient>
    </Defs>
    <Rect width="100%" height={70} fill="url(#shade)" />
  </Svg>
);

export const PostPicture = memo(({ image }: { image: string }) => (
  <View>
    <Image
      source={{ uri: resizedImageUrl(image, PICTURE_WIDTH), cache: 'force-cache' }}
      resizeMode="cover"
      style={styles.picture}
    />
    <Shade />
  </View>
));

interface ArticleProps {
  post: WikiPost;
  text: string;
  openDeepLink: (link: string) => void;
  onHeight: (height: number) => void;
}

/** Memoised, since the page renders again while it scrolls. */
export const Article = memo(({ post, text, openDeepLink, onHeight }: ArticleProps) => (
  <View style={styles.article} onLayout={(event) => onHeight(event.nativeEvent.layout.height)}>
    <View style={styles.label}>
      <KavuniText variant="overline" color="primary">
        {categoryTitle(post.category, post.language)}
      </KavuniText>
      {IS_IPAD && <Dot />}
      <PostFacts minutes={post.timeToRead} date={longDate(post)} />
    </View>
    <KavuniText variant="bigTitle" accessibilityRole="header">
      {post.title}
    </KavuniText>
    <MarkdownView openDeepLink={openDeepLink}>{text}</MarkdownView>
  </View>
));

const styles = StyleSheet.create({
  picture: { width: '100%', height: PICTURE_HEIGHT },
  shade: { position: 'absolute', top: 0 },
  article: { marginHorizontal: IS_IPAD ? 56 : 16, paddingTop: 16, paddingBottom: 24 },
  label: IS_IPAD
    ? { flexDirection: 'row', alignItems: 'center', marginBottom: 8 }
    : { gap: 4, marginBottom: 8 },
});
