import { Share } from 'react-native';
import { Edition } from '#app/constants/identity.ts';
import { url } from '#app/navigation/address.ts';
import { createLogger } from '#sdk/logger.ts';
import { PARTNER_HOST, WEBSITE_HOST } from '#sdk/settings.ts';
import type { WikiPost } from './post.ts';

const logger = createLogger('wiki');

/** In the partner's edition, links to Turkish posts lead to the partner's website. */
const replaceDomain: (link: string) => string = Edition.select({
  corvanta: (link: string) => link.replace(`${WEBSITE_HOST}/tr/`, `${PARTNER_HOST}/tr/`),
  default: (link: string) => link,
});

const linkTo = (post: WikiPost): string =>
  post.url ? replaceDomain(post.url) : url(`/family/wiki/page/${post.slug}`);

export function sharePost(post: WikiPost): void {
  const link = linkTo(post);
  Share.share({ title: post.title, message: link, url: link }).catch((error) =>
    logger.warn('failed to share the post:', error),
  );
}
