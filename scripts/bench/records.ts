/** What the bench of the games needs of the app, which runs in Node only when bundled. */

export { store } from '#app/store/index.ts';
export { updateGamesForChild } from '#games/actions.ts';
export { prepareGamesForChild } from '#games/records.ts';
