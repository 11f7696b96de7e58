import { createJsonStore } from '#sdk/storage/jsonStore.ts';

/** An exercise that a child has completed. */
export interface Practice {
  exerciseId: string;
  /** Absent if the exercise was opened from the catalogue. */
  stageId?: string;
  completedAt: number;
  /**
   * Learning path only: the exercise's progress at the service before the last request. If the progress has
   * changed by the next retry, the practice counts as received.
   */
  before?: string;
  /**
   * When it was last sent. Removed if that request fails, but not after a timeout: the service may still
   * process it.
   */
  sentAt?: number;
}

/** A child's practices that the service has not confirmed yet, the oldest first. */
const unsentByChild = createJsonStore<{ practices: Practice[] }>('unsent-practice');

export const getUsersWithUnsent = unsentByChild.getIds;

export const getUnsentPractices = (userId: string): Practice[] =>
  unsentByChild.get(userId)?.practices ?? [];

export const saveUnsentPractices = (userId: string, practices: Practice[]): void =>
  unsentByChild.set(userId, practices.length ? { practices } : undefined);
