import { findChild } from '#app/common/findChild.ts';
import { store } from '#app/store/index.ts';
import { createLogger } from '#sdk/logger.ts';
import { updateGamesForChild } from '../actions.ts';
import { fillGames } from './fillGames.ts';
import { getLevels, type LPLevelRecord, marksLevelsAsReady, maxGeneratedLevel } from './levels.ts';
import { exchangeLevels } from './service.ts';

const logger = createLogger('lp.data');
const RUN = 10;

/** The path of one child, with its levels in memory. */
class ChildDataGenerator {
  private cache: LPLevelRecord[] = [];
  private isReady = false;
  private clevel = 1;

  constructor(readonly childId: string) {}

  /** The first level not yet completed. */
  get currentLevel(): number {
    this.prepare();
    return this.clevel;
  }

  level(number: number): LPLevelRecord | undefined {
    this.prepare();
    return this.cache.find(({ level }) => level === number);
  }

  private read(): { generated: number; completed: number } {
    this.cache = getLevels(this.childId);
    const generated = this.cache.at(-1)?.level ?? 0;
    const completed = this.cache.findLast(({ completedAt }) => completedAt)?.level ?? 0;
    this.clevel = completed + 1;
    return { generated, completed };
  }

  private prepare({ force = false, publish = true } = {}): void {
    if (this.isReady && !force) return;
    const { generated, completed } = this.read();
    this.isReady = generated > 0;
    if (!this.isReady) return;
    if (generated === completed) {
      fillGames(this.childId, generated + 1, generated + RUN, {});
      this.cache = getLevels(this.childId);
    }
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

  refresh(animated: boolean): void {
    this.prepare({ force: true, publish: false });
    this.publish(animated);
  }

  async sync(): Promise<void> {
    await exchangeLevels(this.childId);
    this.prepare({ force: true });
  }

  /** Tells the service what was just played, while the child walks on. */
  async send(): Promise<void> {
    if (await exchangeLevels(this.childId)) this.prepare({ force: true });
  }

  async syncIfEmpty(): Promise<void> {
    if (maxGeneratedLevel(this.childId) === 0) await this.sync();
  }

  prepareLevels(tagMultipliers: Record<string, number>): void {
    const levels = getLevels(this.childId);
    const isUntouched = levels.every(({ numberOfPlay }) => !numberOfPlay);
    // What a test has found goes before levels that were made without one.
    if (!levels.length || (isUntouched && Object.keys(tagMultipliers).length)) {
      logger.log('prepare levels with tags', tagMultipliers);
      fillGames(this.childId, 1, RUN, tagMultipliers);
      this.read();
      this.publish();
      // The games of the path belong to the child's, whatever their language.
      const child = findChild(this.childId);
      if (child) store.dispatch(updateGamesForChild(child));
    }
    marksLevelsAsReady(this.childId);
  }
}

const paths = new Map<string, ChildDataGenerator>();

function selectedPath(): ChildDataGenerator | undefined {
  const id = store.getState().common.child?.id;
  if (!id) return undefined;
  const path = paths.get(id) ?? new ChildDataGenerator(id);
  paths.set(id, path);
  return path;
}

/** The learning path of the selected child. Without a child its operations do nothing. */
export const learningPathData = {
  /** Exchanges progress with the service. */
  async sync(): Promise<void> {
    await selectedPath()?.sync();
  },
  /** The same, for a child without levels on this device. */
  async syncIfEmpty(): Promise<void> {
    await selectedPath()?.syncIfEmpty();
  },
  /** Reads the levels anew for the screens; animated after a game, of which the service learns too. */
  async refresh(animated = false): Promise<void> {
    const path = selectedPath();
    path?.refresh(animated);
    if (animated) await path?.send();
  },
  /** A child who has had no developmental test finds a road too. */
  async makeIfEmpty(): Promise<void> {
    const path = selectedPath();
    await path?.syncIfEmpty();
    path?.prepareLevels({});
  },
  /** Makes the levels of a new curriculum, favouring games by their tags. */
  async prepareLevels(tagMultipliers: Record<string, number>): Promise<void> {
    selectedPath()?.prepareLevels(tagMultipliers);
  },
  level: (number: number): LPLevelRecord | undefined => selectedPath()?.level(number),
  get currentLevel(): number | undefined {
    return selectedPath()?.currentLevel;
  },
};
