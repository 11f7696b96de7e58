import { createJsonStore } from '#sdk/storage/jsonStore.ts';

/** An exercise that a child has completed. */
export interface Practice {
  exerciseId: string;
  /** Absent if the exercise was opened from the catalogue. */
  stageId?: string;
  completedAt: number;
  /** Only on the learning path: the exercise's progress at the service when this practice was sent. */
  before?: string;
  /**
   * When it was last sent. Removed if that request fails, but not after a timeout: the service may still
   * process it.
   */
  sentAt?: number;
}

/** A child's practices that the service has not confirmed yet, the oldest first. */
interface Unsent extends Pick<Practice, 'before' | 'sentAt'> {
  practices: Practice[];
}

const unsentByChild = createJsonStore<Unsent>('unsent-practice');

export const getUsersWithUnsent = unsentByChild.getIds;

export function getUnsentPractices(userId: string): Practice[] {
  const { practices = [], ...firstSent } = unsentByChild.get(userId) ?? {};
  // Earlier versions stored `before` and `sentAt` beside the list, for the first practice on the path.
  const firstPathIndex = practices.findIndex(({ stageId }) => stageId);
  return practices.map((practice, index) =>
    index === firstPathIndex ? { ...firstSent, ...practice } : practice,
  );
}

export const saveUnsentPractices = (userId: string, practices: Practice[]): void =>
  unsentByChild.set(userId, practices.length ? { practices } : undefined);
