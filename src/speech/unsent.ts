import { keptByChild } from '#sdk/storage/keptByChild.ts';

export interface Practice {
  exerciseId: string;
  /** In the learning path; absent in the catalogue. */
  stageId?: string;
  completedAt: number;
  /** On the path: how far the child was by the service's account when it was sent. */
  before?: string;
  /** When that was, while it may still be carried out. */
  sentAt?: number;
}

/** What a child has practised and the service does not know yet, the oldest first. */
interface Unsent extends Pick<Practice, 'before' | 'sentAt'> {
  practices: Practice[];
}

const kept = keptByChild<Unsent>('unsent-practice');

export const usersWithUnsent = kept.children;

export function unsentOf(userId: string): Practice[] {
  const { practices = [], ...ofFirst } = kept.get(userId) ?? {};
  // Earlier versions noted only of the path's first one when it was sent, and beside all.
  const first = practices.findIndex(({ stageId }) => stageId);
  return practices.map((practice, at) => (at === first ? { ...ofFirst, ...practice } : practice));
}

export const keepUnsent = (userId: string, practices: Practice[]): void =>
  kept.set(userId, practices.length ? { practices } : undefined);
