import { type ImageSourcePropType, Linking } from 'react-native';
import { store } from '#app/store/index.ts';
import { pictures } from '#assets/pictures/index.ts';
import type { WikiPost } from '#blog/post.ts';
import { publishedAt } from '#blog/posts.ts';
import type { GameRecord } from '#games/record.ts';
import { t } from '#i18n/lookup.ts';
import { deviceinfo } from '#sdk/native/device.ts';
import { APP_HOST } from '#sdk/settings.ts';

export interface AnnouncementCard {
  title: string;
  subtitle: string;
  /** Deep link to a game or blog post. The speech app's card has "speechAnnouncement" instead. */
  url: string;
  image?: ImageSourcePropType;
}

const familyLink = (path: string) => `kavunifamily://${APP_HOST}/family/${path}`;
const imageSource = (uri: string) => (uri ? { uri } : undefined);

const newestTwo = <T>(items: readonly T[], time: (item: T) => number): T[] =>
  [...items].sort((a, b) => time(b) - time(a)).slice(0, 2);

/** A game's id begins with its creation time in seconds, as 8 hexadecimal digits. */
const creationTime = ({ gameId }: GameRecord) => Number.parseInt(gameId.slice(0, 8), 16) || 0;

const gameCard = (title: string, game: GameRecord | undefined): AnnouncementCard[] =>
  game
    ? [
        {
          title,
          subtitle: game.visibleName,
          url: familyLink(`catalog/game/${game.uniqueName}`),
          image: imageSource(game.icon),
        },
      ]
    : [];

const postCard = (title: string, post: WikiPost | undefined): AnnouncementCard[] =>
  post
    ? [
        {
          title,
          subtitle: post.title,
          url: familyLink(`wiki/page/${post.slug}`),
          image: imageSource(post.thumbnail),
        },
      ]
    : [];

/** iOS rejects the call if the app may not check this URL scheme. */
const hasSpeechApp = () => Linking.canOpenURL('dodudavuvoda://').catch(() => false);

async function speechCard(): Promise<AnnouncementCard[]> {
  if (deviceinfo.edition !== 'kavuni' || (await hasSpeechApp())) return [];
  return [
    {
      title: t('kavuni.family.appselect.notificationProvider_ts.newAppFromKavuni'),
      subtitle: t('kavuni.family.appselect.notificationProvider_ts.speechAppSubtitle'),
      url: 'speechAnnouncement',
      image: pictures.speechAppIcon,
    },
  ];
}

/**
 * Returns the cards below the buttons of the mode selection, in display order. They are no push
 * notifications.
 */
export async function getNotifications(): Promise<AnnouncementCard[]> {
  const { common, games, wiki } = store.getState();
  const [game, olderGame] = newestTwo(games.list, creationTime);
  const posts = wiki.contents.filter(({ language }) => language === common.language);
  const [post, olderPost] = newestTwo(posts, publishedAt);
  return [
    ...(await speechCard()),
    ...gameCard(t('kavuni.family.appselect.notificationProvider_ts.newGameAlert'), game),
    ...postCard(
      t('kavuni.family.appselect.notificationProvider_ts.discoverOurLatestBlogPost'),
      post,
    ),
    ...gameCard(
      t('kavuni.family.appselect.notificationProvider_ts.haveYouTriedThisGame'),
      olderGame,
    ),
    ...postCard(
      t('kavuni.family.appselect.notificationProvider_ts.catchUpOnKavuniBlog'),
      olderPost,
    ),
  ];
}
