import type { Db } from '../database.ts';

/** One finished play of a game. */
export interface Play {
  gameId: string;
  /** Milliseconds since 1970. */
  endedAt: number;
  seconds: number;
  score: number;
  /** How often the child was right and wrong, by item of the game. */
  items: Record<string, { right: number; wrong: number }>;
}

interface Row {
  game_id: string;
  ended_at: number;
  seconds: number;
  score: number;
  items: string;
}

/** What the children have played, from which the reports and streaks are reckoned. */
export class Plays {
  constructor(private readonly db: Db) {}

  /** An event that arrives again changes nothing. */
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

  /** Oldest first. */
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
