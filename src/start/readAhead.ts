import { STATUS_KEY } from '#account/setUp/abStatus.ts';
import {
  APP_LAUNCH_COUNTER_KEY,
  HANDED_OVER_KEY,
  RATE_US_SHOWN_KEY,
  TUTORIAL_SHOWN_KEY,
} from '#app/constants/storageKeys.ts';
import { READ_POSTS_KEY } from '#blog/readPosts.ts';
import { oldProgressKeys } from '#progress/takeOver.ts';
import { AccountKeys, ChildIdKey, OldChildKey, readAhead } from '#sdk/storage/index.ts';

/** Fetches at once what a start from the cache is going to read. */
export const readStartAhead = (): void =>
  readAhead([
    TUTORIAL_SHOWN_KEY,
    RATE_US_SHOWN_KEY,
    APP_LAUNCH_COUNTER_KEY,
    HANDED_OVER_KEY,
    ...Object.values(AccountKeys),
    ChildIdKey,
    OldChildKey,
    STATUS_KEY,
    READ_POSTS_KEY,
    ...oldProgressKeys,
  ]);
