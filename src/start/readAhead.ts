import { STATUS_KEY } from '#account/setUp/abStatus.ts';
import {
  APP_LAUNCH_COUNTER_KEY,
  CHILD_HAS_DEVICE_KEY,
  RATE_US_SHOWN_KEY,
  TUTORIAL_SHOWN_KEY,
} from '#app/constants/storageKeys.ts';
import { READ_POSTS_KEY } from '#blog/readPosts.ts';
import { oldProgressKeys } from '#progress/migrate.ts';
import { AccountKeys, ChildIdKey, OldChildKey, readAhead } from '#sdk/storage/index.ts';

/** Loads the values that a start from the cache reads, in one host call instead of one per key. */
export const preloadStoredValues = (): void =>
  readAhead([
    TUTORIAL_SHOWN_KEY,
    RATE_US_SHOWN_KEY,
    APP_LAUNCH_COUNTER_KEY,
    CHILD_HAS_DEVICE_KEY,
    ...Object.values(AccountKeys),
    ChildIdKey,
    OldChildKey,
    STATUS_KEY,
    READ_POSTS_KEY,
    ...oldProgressKeys,
  ]);
