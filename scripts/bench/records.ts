/** The app's modules for the benchmarks. They have to be bundled to run in Node. */

export { EnglishEngine } from '#aac/engines/EnglishEngine.ts';
export { TurkishEngine } from '#aac/engines/TurkishEngine.ts';
export { textToCardArray } from '#aac/phrases.ts';
export { start as startBoard } from '#aac/start.ts';
export { store } from '#app/store/index.ts';
export { updateGamesForChild } from '#games/actions.ts';
export { prepareGamesForChild } from '#games/records.ts';
export { AACUser, BoardList, CardList, PageList } from '#messages/generated/kavuni/aac/v1/aac.ts';
export { setBlob } from '#sdk/storage/index.ts';
