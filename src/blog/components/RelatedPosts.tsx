import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { IS_IPAD } from '#app/constants/layout.ts';
import { resizedImageUrl } from '#common/markdown/imageSize.ts';
import { t } from '#i18n/lookup.ts';
import { Divider, KavuniText } from '#packages/kavuni-ui/index.ts';
import type { WikiPost } from '../post.ts';
import { longDate } from '../posts.ts';
import { CARD_PICTURE_WIDTH } from './measures.ts';
import { WikiCompactCard } from './WikiCompactCard.tsx';

interface RelatedPostsProps {
  posts: WikiPost[];
  open: (slug: string) => void;
}

export const RelatedPosts = memo(({ posts, open }: RelatedPostsProps) => (
  <View style={styles.block}>
    <Divider size="thin" style={styles.divider} />
    <KavuniText variant="title1" color="textSecondary" accessibilityRole="header">
      {t('wiki.discoverRelated')}
    </KavuniText>
    {posts.map((post, index) => (
      <View key={post.slug}>
        {index > 0 && <Divider size="thin" style={styles.between} />}
        <WikiCompactCard
          title={post.title}
          image={resizedImageUrl(post.thumbnail, CARD_PICTURE_WIDTH)}
          readTime={post.timeToRead || 1}
          date={longDate(post)}
          onPress={() => open(post.slug)}
        />
      </View>
    ))}
  </View>
));

const styles = StyleSheet.create({
  block: { marginHorizontal: IS_IPAD ? 56 : 16, marginBottom: 32 },
  divider: { marginTop: 8, marginBottom: 24 },
  between: { marginTop: 16, marginBottom: -8 },
});
