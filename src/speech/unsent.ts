import { keptByChild } from '#sdk/storage/keptByChild.ts';

export interface Practice {
  exerciseId: string;
  /** In the learning path; absent in the catalogue. */
  stageId?: string;
  completedAt: number;
}

/** What a child has practised and the service does not know yet, the oldest first. */
interface Unsent {
  practices: Practice[];
  /** How far the child was by the service's account when the path's first of these was sent. */
  before?: string;
  /** When that was, while it may still be carried out. */
  sentAt?: number;
}

const kept = keptByChild<Unsent>('unsent-practice');

export const usersWithUnsent = kept.children;

export const unsentOf = (userId: string): Unsent => kept.get(userId) ?? { practices: [] };

export const keepUnsent = (userId: string, unsent: Unsent): void =>
  kept.set(userId, unsent.practices.length ? unsent : undefined);
