import { Gender } from '#messages/generated/apipb/child.ts';
import { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toTimestamp } from '#messages/time.ts';
import type { Account, Accounts } from '../accounts/accounts.ts';
import { hashPassword } from '../accounts/passwords.ts';
import type { Db } from '../database.ts';
import type { Families } from '../services/families.ts';
import { DEFAULT_GOAL_SECONDS } from '../services/goals.ts';
import type { Plays } from '../services/plays.ts';
import { gameIdOf, learningGames as games } from './games.ts';
import { sampleFamily } from './sampleFamily.ts';

/**
 * For testing: a provider's sign-in with this address is refused, since its account isn't verified.
 */
const unverifiedEmail = 'taken@example.com';

const DAY_MS = 86_400_000;
const DAYS_PLAYED = 150;

/** Games that are not active for the children, so that parents can add them from the catalogue. */
const notAddedGames = ['opposites', 'letters', 'puzzles', 'tooth-brushing'].map(gameIdOf);

/**
 * Creates a child's plays of the day that was `day` days ago. They vary from day to day, but are
 * the same in each new database.
 */
function createPlays(day: number, now: number, childIndex: number) {
  if ((day + childIndex * 2) % 6 === 5) return [];
  const count = 2 + ((day * 5 + childIndex) % 3);
  // Soon after midnight, use shorter gaps, so that today's plays don't end yesterday.
  const gap = Math.min(25 * 60_000, (now % DAY_MS) / (count + 1));
  return Array.from({ length: count }, (_, index) => {
    const game = games[(day * 3 + index * 4 + childIndex) % games.length];
    const itemResults = (game.words ?? []).map((word, wordIndex) => {
      const right = 1 + ((day + wordIndex) % 3);
      return [word, { right, wrong: (wordIndex * day) % 3 }] as const;
    });
    return {
      gameId: game.id,
      endedAt: now - day * DAY_MS - Math.floor((index + 1) * gap),
      seconds: 240 + ((day * 97 + index * 131) % 300),
      score: 3 + ((day + index) % 6) + childIndex,
      items: Object.fromEntries(itemResults),
    };
  });
}

function addLevels(db: Db, childId: string, childIndex: number, now: number) {
  const completedCount = childIndex ? 4 : 13;
  const saveLevel = db.prepare('INSERT INTO levels VALUES (?, ?, ?, ?)');
  for (let level = 1; level <= Math.ceil(completedCount / 10) * 10; level++) {
    const isCompleted = level <= completedCount;
    const progress = LevelProgress.encode({
      level,
      gameId: games[(level * 7 + childIndex) % games.length].id,
      ...(isCompleted && {
        completedAt: toTimestamp(now - (completedCount + 1 - level) * 2 * DAY_MS),
        totalStarsEarned: 1 + ((level * 2) % 4),
        numberOfPlay: 1,
      }),
      revision: isCompleted ? 2 : 1,
    });
    saveLevel.run(childId, 'kavuni', level, progress);
  }
}

export async function addSampleFamily(
  db: Db,
  accounts: Accounts,
  families: Families,
  plays: Plays,
  addSpeechChildren: (account: Account) => void,
) {
  const { email, password } = sampleFamily;
  if (accounts.byEmail(email)) return;
  const passwordHash = await hashPassword(password);
  db.transaction(() => {
    const sample = {
      email,
      email_verified: 1,
      password: passwordHash,
      first_name: 'Robin',
      last_name: 'Hill',
      language: 'en',
      locale: 'en-US',
      country: 'US',
      timezone: 0,
    } as const;
    const account = accounts.add(sample);
    // If the sample family's e-mail address has changed, the family is added again, but this account may
    // exist already.
    if (!accounts.byEmail(unverifiedEmail))
      accounts.add({ ...sample, email: unverifiedEmail, email_verified: 0 });
    const now = Date.now();
    const children = [
      { firstName: 'Mia', gender: Gender.FEMALE, age: 4, color: 'rgba(165, 80, 240, 1.0)' },
      { firstName: 'Leo', gender: Gender.MALE, age: 6, color: 'rgba(73, 215, 105, 1.0)' },
    ];
    children.forEach(({ firstName, gender, age, color }, childIndex) => {
      const child = families.addChild(account, {
        firstName,
        lastName: account.last_name,
        gender,
        birthDay: Math.floor((now - age * 365.25 * DAY_MS) / 1000),
        language: account.language,
        locale: account.locale,
        active: true,
        loggedIn: true,
        soundsEnabled: true,
        childInfo: { color, flowState: 'switchModeButton' },
        level: 3,
        levelStarCount: 4,
        totalStarCount: 64,
        // When a game outside the learning path ends, the app offers only games from this list.
        games: games.map(({ id }) => ({ id, active: !notAddedGames.includes(id) })),
      });
      db.prepare('INSERT INTO goals VALUES (?, ?, ?)').run(
        child.id,
        now - DAYS_PLAYED * DAY_MS,
        DEFAULT_GOAL_SECONDS,
      );
      addLevels(db, child.id, childIndex, now);
      for (let day = 0; day < DAYS_PLAYED; day++) {
        createPlays(day, now, childIndex).forEach((play, index) => {
          plays.add(`sample-${child.id}-${day}-${index}`, child.id, play);
        });
      }
    });

    addSpeechChildren(account);

    const gameWithGallery = games.find(({ hasGallery }) => hasGallery);
    const labels = JSON.stringify({ kind: 'drawing', game: gameWithGallery?.id });
    for (const drawing of ['home', 'flowers', 'fish']) {
      db.prepare('INSERT INTO files VALUES (?, ?, ?)').run(
        `drawings/${drawing}.png`,
        account.id,
        labels,
      );
    }
  })();
}
