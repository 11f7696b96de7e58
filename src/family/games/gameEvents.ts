import type { GameEndReport } from '#sdk/native/events.ts';

export function onGameEnd(_event: GameEndReport): void {}

/** Listens for earned stars and for games that ask for their settings. Call it once. */
export function registerStarEvents(): void {}
