import { status } from '@grpc/grpc-js';
import { LevelProgress } from '#messages/generated/kavuni/child/v1/learning_path.ts';
import type { Db } from '../database.ts';
import { type AllHandlers, RpcError } from '../rpc.ts';
import type { Families } from './families.ts';

/** Ignores a report that is based on an old revision of its level. */
export function learningPathServices(db: Db, families: Families): AllHandlers {
  const levelsOf = (childId: string, edition: string) =>
    (
      db
        .prepare('SELECT data FROM levels WHERE child_id = ? AND edition = ? ORDER BY level')
        .pluck()
        .all(childId, edition) as Buffer[]
    ).map((data) => LevelProgress.decode(data));

  return {
    'kavuni.child.v1.LearningPath': {
      history({ childId, edition }, caller) {
        families.childOf(caller.account(), childId);
        return { progress: levelsOf(childId, edition) };
      },

      batchUserProgress({ childId, edition, levels }, caller) {
        families.childOf(caller.account(), childId);
        if (levels.some(({ level, gameId }) => level < 1 || !gameId)) {
          throw new RpcError(status.INVALID_ARGUMENT, 'level or gameId is missing');
        }
        const savedRevisions = new Map(
          levelsOf(childId, edition).map((savedLevel) => [savedLevel.level, savedLevel.revision]),
        );
        const saveLevel = db.prepare('INSERT OR REPLACE INTO levels VALUES (?, ?, ?, ?)');
        db.transaction(() => {
          for (const level of levels) {
            const revision = savedRevisions.get(level.level) ?? 0;
            if (revision && level.knownRevision !== revision) continue;
            const data = LevelProgress.encode({ ...level, revision: revision + 1 });
            saveLevel.run(childId, edition, level.level, data);
          }
        })();
        return { progress: levelsOf(childId, edition) };
      },
    },
  };
}
