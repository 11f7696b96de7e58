import {
  UserStageProgress,
  UserStageProgressItem,
} from '#messages/generated/kavuni/speech/v1/speech.ts';
import { toTimestamp } from '#messages/time.ts';
import type { Account } from '../../accounts/accounts.ts';
import type { SpeechUsers } from '../../services/speechUsers.ts';
import { requiredCompletion, type SpeechContent } from './content.ts';
import { exerciseCategories } from './exercises.ts';

const DAY_MS = 86_400_000;
const DAYS_PRACTISED = 14;

/** One child practises a lot, the other has just begun. */
const children = [
  { name: 'Mia', streakTarget: 960, minutes: [17, 12, 20, 0, 16, 9, 18], stages: 3 },
  { name: 'Leo', streakTarget: 480, minutes: [3, 8, 0, 9, 4, 0, 6], stages: 1 },
];

export function addSampleSpeechChildren(
  account: Account,
  users: SpeechUsers,
  { tracks: [track] }: SpeechContent,
) {
  const now = Date.now();
  const exercises = exerciseCategories.flatMap((category) => category.exercises);
  const [firstUser] = users.listOf(account);
  children.forEach(({ name, streakTarget, minutes, stages }, index) => {
    const user = index ? users.add(account, {}) : firstUser;
    const progress = new Map<string, number>();
    for (let day = DAYS_PRACTISED; day > 0; day--) {
      const count = minutes[day % minutes.length];
      for (let minute = 0; minute < count; minute++) {
        const { id } = exercises[(day * 2 + minute) % (12 * (stages + 1))];
        // Count backwards from the current time. Otherwise, shortly before midnight, yesterday's
        // practice would end today.
        const endedAt = now - day * DAY_MS - (count - minute) * 60_000;
        users.addPractice(user.userId, id, endedAt);
        progress.set(id, endedAt);
      }
    }
    const completedStages = track.stages.slice(0, stages).map((stage) => {
      const items = stage.exercises.map(({ exerciseId }) => [
        exerciseId,
        UserStageProgressItem.create({ exerciseId, stars: 1, totalProgress: requiredCompletion }),
      ]);
      const stageProgress = { items: Object.fromEntries(items), completed: true };
      return [stage.id, UserStageProgress.create(stageProgress)];
    });
    users.save({
      ...user,
      streakTarget,
      stageTrack: track.name,
      annotations: { name, profileImageIndex: String(index) },
      stages: Object.fromEntries(completedStages),
      progress: [...progress].map(([exerciseId, endedAt]) => ({
        exerciseId,
        completedAt: toTimestamp(endedAt),
      })),
    });
  });
}
