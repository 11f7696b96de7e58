import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { mayBeOurs } from '#common/ownChildren.ts';
import { registerSender } from '#common/unsentData.ts';
import { createLogger } from '#sdk/logger.ts';
import { withTimeout } from '#sdk/timeout.ts';
import { updateGamesForChild } from '../actions.ts';
import { canBeOnDevice, findCompleteVersion } from '../packages.ts';
import { fillGames, gamesForPath } from './fillGames.ts';
import { getLevels, type LPLevelRecord, marksLevelsAsReady, maxGeneratedLevel } from './levels.ts';
import { fetchRetiredGames } from './retiredGames.ts';
import { childrenWithNewPlays, exchangeLevels } from './service.ts';

const logger = createLogger('lp.data');
const LEVELS_AT_ONCE = 10;
const RETIRED_GAMES_LIMIT_MS = 2000;

/** The learning path of one child, with its levels cached in memory. */
class ChildDataGenerator {
  private cache: LPLevelRecord[] = [];
  /** The level after the last completed one. */
  private clevel = 1;

  constructor(readonly childId: string) {}

  private readLevels(): { lastGenerated: number; lastCompleted: number } {
    this.cache = getLevels(this.childId);
    const lastGenerated = this.cache.at(-1)?.level ?? 0;
    const lastCompleted = this.cache.findLast(({ completedAt }) => completedAt)?.level ?? 0;
    this.clevel = lastCompleted + 1;
    return { lastGenerated, lastCompleted };
  }

  private generateLevels(from: number, tagMultipliers: Record<string, number>): void {
    fillGames(this.childId, from, from + LEVELS_AT_ONCE - 1, tagMultipliers);
    this.updateChildGames();
  }

  /** The selected child's games in the store include those on its path. */
  private updateChildGames(): void {
    const { child } = store.getState().common;
    if (child?.id === this.childId) store.dispatch(updateGamesForChild(child));
  }

  /** Returns whether the service had newer levels. */
  private async exchange(): Promise<boolean> {
    const isChanged = await exchangeLevels(this.childId);
    if (isChanged) this.updateChildGames();
    return isChanged;
  }

  /** The child could not get past an incomplete level with an unavailable game. */
  private replaceUnavailableGames(): void {
    const playable = store.getState().games._games.filter(canBeOnDevice);
    const playableIds = new Set(playable.map(({ gameId }) => gameId));
    if (!playableIds.size) return;
    const { retired } = gamesForPath(this.childId);
    const isUnavailable = (gameId: string) =>
      !playableIds.has(gameId) || (retired.has(gameId) && !findCompleteVersion(gameId));
    const blockedLevels = this.cache.filter(
      ({ completedAt, gameId }) => !completedAt && isUnavailable(gameId),
    );
    if (!blockedLevels.length) return;
    for (const { level } of blockedLevels) fillGames(this.childId, level, level, {});
    this.updateChildGames();
    this.cache = getLevels(this.childId);
  }

  private prepare(publish = true): void {
    const { lastGenerated, lastCompleted } = this.readLevels();
    if (!lastGenerated) return;
    if (lastGenerated === lastCompleted) {
      this.generateLevels(lastGenerated + 1, {});
      this.cache = getLevels(this.childId);
    }
    this.replaceUnavailableGames();
    logger.log(`level ${this.clevel} of ${this.cache.length}`);
    if (publish) this.publish();
  }

  private publish(animated = false): void {
    // The store holds the selected child's path. Another child may be selected by now.
    if (store.getState().common.child?.id !== this.childId) return;
    store.dispatch({
      type: animated ? 'LPSetCurrentLevelAnimatedWithData' : 'LPSetCurrentLevelAndData',
      level: this.clevel,
      data: [{ level: 0 }, ...this.cache],
    });
  }

  /**
   * Publishes the stored levels to the screens. Before that, generates more levels if all are
   * completed, and replaces unavailable games. After a game, pass `animated`: the progress is then
   * animated, and levels are exchanged with the service.
   */
  async refresh(animated = false): Promise<void> {
    this.prepare(false);
    this.publish(animated);
    // The request runs during the animation.
    if (animated && (await this.exchange())) this.prepare();
  }

  /** Exchanges levels with the service and publishes them to the screens. */
  async sync(): Promise<void> {
    // If fetching the retired games takes longer, `LearningPathView` refreshes the path afterwards.
    const retiredGamesRequest = withTimeout(fetchRetiredGames(), RETIRED_GAMES_LIMIT_MS).catch(
      () => {},
    );
    await Promise.all([this.exchange(), retiredGamesRequest]);
    this.prepare();
  }

  async syncIfEmpty(): Promise<void> {
    if (maxGeneratedLevel(this.childId) === 0) await this.sync();
  }

  /**
   * If the child has no levels on this device, fetches them from the service. If there are still none,
   * generates them without results of a developmental test.
   */
  async ensureLevels(): Promise<void> {
    await this.syncIfEmpty();
    this.prepareLevels({});
  }

  /** Generates the first levels if there are none. Multipliers come from the developmental test. */
  prepareLevels(tagMultipliers: Record<string, number>): void {
    // The user may have signed out while the caller waited for the service.
    if (!findChild(this.childId)) return;
    const levels = getLevels(this.childId);
    const isUntouched = levels.every(({ numberOfPlay }) => !numberOfPlay);
    // After a developmental test, also replace existing levels, unless the child has played them.
    if (!levels.length || (isUntouched && Object.keys(tagMultipliers).length)) {
      logger.log('prepare levels with tags', tagMultipliers);
      this.generateLevels(1, tagMultipliers);
      this.readLevels();
      this.publish();
    }
    marksLevelsAsReady(this.childId);
  }
}

const paths = new Map<string, ChildDataGenerator>();

/** The store receives the path only while the child is selected. */
export function learningPathData(childId: string): ChildDataGenerator {
  const path = paths.get(childId) ?? new ChildDataGenerator(childId);
  paths.set(childId, path);
  return path;
}

registerSender({
  owners: childrenWithNewPlays,
  isOurs: mayBeOurs,
  // For the selected child, `sync` also updates the screens.
  send: (id) =>
    id === store.getState().common.child?.id ? learningPathData(id).sync() : exchangeLevels(id),
});
