/** What the benches need of the app, which runs in Node only when bundled. */

export { EnglishEngine } from '#aac/engines/EnglishEngine.ts';
export { TurkishEngine } from '#aac/engines/TurkishEngine.ts';
export { textToCardArray } from '#aac/phrases.ts';
export { store } from '#app/store/index.ts';
export { updateGamesForChild } from '#games/actions.ts';
export { prepareGamesForChild } from '#games/records.ts';
