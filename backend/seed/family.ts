import { Gender } from '#messages/generated/apipb/child.ts';
import { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import { toTimestamp } from '#messages/time.ts';
import type { Account, Accounts } from '../accounts/accounts.ts';
import { hashPassword } from '../accounts/passwords.ts';
import type { Db } from '../database.ts';
import type { Families } from '../services/families.ts';
import { usualGoal } from '../services/goals.ts';
import type { Plays } from '../services/plays.ts';
import { learningGames as games, idOf } from './games.ts';
import { sampleFamily } from './sampleFamily.ts';

/** Nobody has proven this address, so a provider's sign-in with it is refused as taken. */
const takenEmail = 'taken@example.com';

const dayLength = 86_400_000;
const daysPlayed = 150;

/** What the parents may still find in the catalogue; a child has every other game. */
const notAdded = ['opposites', 'letters', 'puzzles', 'tooth-brushing'].map(idOf);

/** Plays that look alive and are the same for everybody. */
function playsOn(day: number, now: number, childIndex: number) {
  if ((day + childIndex * 2) % 6 === 5) return [];
  const count = 2 + ((day * 5 + childIndex) % 3);
  // Soon after midnight they stand closer, so that today has its plays too.
  const gap = Math.min(25 * 60_000, (now % dayLength) / (count + 1));
  return Array.from({ length: count }, (_, index) => {
    const game = games[(day * 3 + index * 4 + childIndex) % games.length];
    const practised = (game.words ?? []).map((word, place) => {
      const right = 1 + ((day + place) % 3);
      return [word, { right, wrong: (place * day) % 3 }] as const;
    });
    return {
      gameId: game.id,
      endedAt: now - day * dayLength - Math.floor((index + 1) * gap),
      seconds: 240 + ((day * 97 + index * 131) % 300),
      score: 3 + ((day + index) % 6) + childIndex,
      items: Object.fromEntries(practised),
    };
  });
}

/** As far along the learning path as four weeks may lead. */
function addLevels(db: Db, childId: string, childIndex: number, now: number) {
  const completed = childIndex ? 4 : 13;
  const save = db.prepare('INSERT INTO levels VALUES (?, ?, ?, ?)');
  for (let level = 1; level <= Math.ceil(completed / 10) * 10; level++) {
    const isCompleted = level <= completed;
    const progress = LevelProgress.encode({
      level,
      gameId: games[(level * 7 + childIndex) % games.length].id,
      ...(isCompleted && {
        completedAt: toTimestamp(now - (completed + 1 - level) * 2 * dayLength),
        totalStarsEarned: 1 + ((level * 2) % 4),
        numberOfPlay: 1,
      }),
      revision: isCompleted ? 2 : 1,
    });
    save.run(childId, 'kavuni', level, progress);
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
  const hash = await hashPassword(password);
  db.transaction(() => {
    const sample = {
      email,
      email_verified: 1,
      password: hash,
      first_name: 'Robin',
      last_name: 'Hill',
      language: 'en',
      locale: 'en-US',
      country: 'US',
      timezone: 0,
    } as const;
    const account = accounts.add(sample);
    // Left by a sample family of another address
    if (!accounts.byEmail(takenEmail))
      accounts.add({ ...sample, email: takenEmail, email_verified: 0 });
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
        birthDay: Math.floor((now - age * 365.25 * dayLength) / 1000),
        language: account.language,
        locale: account.locale,
        active: true,
        loggedIn: true,
        soundsEnabled: true,
        childInfo: { color, flowState: 'switchModeButton' },
        level: 3,
        levelStarCount: 4,
        totalStarCount: 64,
        // Chosen by the parent: one leads on to the next.
        games: games.map(({ id }) => ({ id, active: !notAdded.includes(id) })),
      });
      db.prepare('INSERT INTO goals VALUES (?, ?, ?)').run(
        child.id,
        now - daysPlayed * dayLength,
        usualGoal,
      );
      addLevels(db, child.id, childIndex, now);
      for (let day = 0; day < daysPlayed; day++) {
        playsOn(day, now, childIndex).forEach((play, index) => {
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
