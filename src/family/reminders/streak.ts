import { dayjs } from '#i18n/dates.ts';
import { getItem } from '#sdk/storage/index.ts';

export const GAME_DAY_KEY = 'game-day';
export const PLAY_DURATION_KEY = 'game-play-duration';

/** Android's channel and the category of iOS. */
export const NOTIFICATION_CATEGORY_STREAK = 'com.kavuni.streak';

/** Reminders of the day's goal of play. */
export const KavuniStreakNotifications = {
  /** Fills the coming three months with the daily reminder. */
  async setup(_language: string): Promise<void> {},
  /** Follows what was played today: seconds of play and of the day's goal. */
  async userProgress(
    _played: number,
    _goal: number,
    _streak: number,
    _language: string,
  ): Promise<void> {},
  /** Brings today's reminder up to date, and fills the time to come. */
  reinitNotifications(
    _language: string,
    _goalSeconds: number,
    _streak: number,
    _playedSeconds?: number,
  ): void {},
  /** Seconds played today. */
  getGamePlayDuration(): number {
    if (getItem(GAME_DAY_KEY) !== dayjs().format('YYYYMMDD')) return 0;
    return Number(getItem(PLAY_DURATION_KEY)) || 0;
  },
};
