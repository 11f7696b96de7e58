import type { Db } from '../database.ts';

/** A game that the child has finished or left. */
export interface Play {
  gameId: string;
  /** Milliseconds since 1970. */
  endedAt: number;
  seconds: number;
  score: number;
  /** Number of right and wrong answers for each thing that the game practises. */
  items: Record<string, { right: number; wrong: number }>;
}

interface Row {
  game_id: string;
  ended_at: number;
  seconds: number;
  score: number;
  items: string;
}

export class Plays {
  constructor(private readonly db: Db) {}

  /** Saves a play, unless its event was saved before. */
  add(eventId: string, childId: string, play: Play) {
    this.db
      .prepare('INSERT OR IGNORE INTO plays VALUES (?, ?, ?, ?, ?, ?, ?)')
      .run(
        eventId,
        childId,
        play.gameId,
        play.endedAt,
        play.seconds,
        play.score,
        JSON.stringify(play.items),
      );
  }

  /** Returns the plays that ended between two times in milliseconds, oldest first. */
  of(childId: string, from = 0, to = Date.now()): Play[] {
    const rows = this.db
      .prepare(
        'SELECT * FROM plays WHERE child_id = ? AND ended_at BETWEEN ? AND ? ORDER BY ended_at',
      )
      .all(childId, from, to) as Row[];
    return rows.map((row) => ({
      gameId: row.game_id,
      endedAt: row.ended_at,
      seconds: row.seconds,
      score: row.score,
      items: JSON.parse(row.items),
    }));
  }
}
