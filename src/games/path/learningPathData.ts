import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { mayBeOurs } from '#common/ownChildren.ts';
import { registerSender } from '#common/waiting.ts';
import { inTime } from '#sdk/inTime.ts';
import { createLogger } from '#sdk/logger.ts';
import { updateGamesForChild } from '../actions.ts';
import { canBeOnDevice, completeVersionOfGame } from '../packages.ts';
import { fillGames, gamesForPath } from './fillGames.ts';
import { getLevels, type LPLevelRecord, marksLevelsAsReady, maxGeneratedLevel } from './levels.ts';
import { learnRetiredGames } from './retiredGames.ts';
import { childrenWithNewPlays, exchangeLevels } from './service.ts';

const logger = createLogger('lp.data');
const RUN = 10;
const PATIENCE = 2000;

/** The path of one child, with its levels in memory. */
class ChildDataGenerator {
  private cache: LPLevelRecord[] = [];
  private clevel = 1;

  constructor(readonly childId: string) {}

  private read(): { generated: number; completed: number } {
    this.cache = getLevels(this.childId);
    const generated = this.cache.at(-1)?.level ?? 0;
    const completed = this.cache.findLast(({ completedAt }) => completedAt)?.level ?? 0;
    this.clevel = completed + 1;
    return { generated, completed };
  }

  private fill(from: number, tagMultipliers: Record<string, number>): void {
    fillGames(this.childId, from, from + RUN - 1, tagMultipliers);
    this.takeGames();
  }

  /** The games of the path belong to the child's, whatever their language. */
  private takeGames(): void {
    const { child } = store.getState().common;
    if (child?.id === this.childId) store.dispatch(updateGamesForChild(child));
  }

  /** Brings in what the child has played elsewhere. Tells whether that was anything. */
  private async exchange(): Promise<boolean> {
    const isChanged = await exchangeLevels(this.childId);
    if (isChanged) this.takeGames();
    return isChanged;
  }

  /** A level whose game the child cannot have any more would end the path: it gets another one. */
  private replaceLostGames(): void {
    const playable = store.getState().games._games.filter(canBeOnDevice);
    const known = new Set(playable.map(({ gameId }) => gameId));
    if (!known.size) return;
    const { retired } = gamesForPath(this.childId);
    const isLost = (gameId: string) =>
      !known.has(gameId) || (retired.has(gameId) && !completeVersionOfGame(gameId));
    const lost = this.cache.filter(({ completedAt, gameId }) => !completedAt && isLost(gameId));
    if (!lost.length) return;
    for (const { level } of lost) fillGames(this.childId, level, level, {});
    this.takeGames();
    this.cache = getLevels(this.childId);
  }

  private prepare(publish = true): void {
    const { generated, completed } = this.read();
    if (!generated) return;
    if (generated === completed) {
      this.fill(generated + 1, {});
      this.cache = getLevels(this.childId);
    }
    this.replaceLostGames();
    logger.log(`level ${this.clevel} of ${this.cache.length}`);
    if (publish) this.publish();
  }

  private publish(animated = false): void {
    // The store shows the selected child, who may be another by the time an answer comes.
    if (store.getState().common.child?.id !== this.childId) return;
    store.dispatch({
      type: animated ? 'LPSetCurrentLevelAnimatedWithData' : 'LPSetCurrentLevelAndData',
      level: this.clevel,
      data: [{ level: 0 }, ...this.cache],
    });
  }

  /** Reads the levels anew for the screens; animated after a game, of which the service learns too. */
  async refresh(animated = false): Promise<void> {
    this.prepare(false);
    this.publish(animated);
    // What was just played, while the child walks on
    if (animated && (await this.exchange())) this.prepare();
  }

  /** Exchanges progress with the service. */
  async sync(): Promise<void> {
    // The road hears of a later answer by itself.
    const learnt = inTime(learnRetiredGames(), PATIENCE).catch(() => {});
    await Promise.all([this.exchange(), learnt]);
    this.prepare();
  }

  /** The same, for a child without levels on this device. */
  async syncIfEmpty(): Promise<void> {
    if (maxGeneratedLevel(this.childId) === 0) await this.sync();
  }

  /** A child who has had no developmental test finds a road too. */
  async makeIfEmpty(): Promise<void> {
    await this.syncIfEmpty();
    this.prepareLevels({});
  }

  /** Makes the levels of a new curriculum, favouring games by their tags. */
  prepareLevels(tagMultipliers: Record<string, number>): void {
    // The family may have signed out while the service was asked.
    if (!findChild(this.childId)) return;
    const levels = getLevels(this.childId);
    const isUntouched = levels.every(({ numberOfPlay }) => !numberOfPlay);
    // What a test has found goes before levels that were made without one.
    if (!levels.length || (isUntouched && Object.keys(tagMultipliers).length)) {
      logger.log('prepare levels with tags', tagMultipliers);
      this.fill(1, tagMultipliers);
      this.read();
      this.publish();
    }
    marksLevelsAsReady(this.childId);
  }
}

const paths = new Map<string, ChildDataGenerator>();

/** The learning path of a child. The screens see what it finds while that child is selected. */
export function learningPathData(childId: string): ChildDataGenerator {
  const path = paths.get(childId) ?? new ChildDataGenerator(childId);
  paths.set(childId, path);
  return path;
}

registerSender({
  owners: childrenWithNewPlays,
  isOurs: mayBeOurs,
  // The screens show the selected child's.
  send: (id) =>
    id === store.getState().common.child?.id ? learningPathData(id).sync() : exchangeLevels(id),
});
