import {
  changeChildPage,
  changePageToAvatars,
  changePageToCategory,
  changePageToCategoryName,
  changePageToHome,
  changePageToSceneCategory,
} from '#app/actions.ts';
import { KavuniSoundController } from '#app/sounds/KavuniSoundController.ts';
import type { AppStore } from '#app/store/index.ts';
import { resetCounter } from '#games/launcher.ts';
import type { GameCategory } from '#messages/generated/kavunipb/v2/registry.ts';
import { event } from '#sdk/analytics/index.ts';

/** Creates the functions that open child mode's pages. */
export function createPages({ dispatch, getState }: AppStore) {
  let categoryStartTime = Date.now();
  let sceneStartTime = Date.now();
  const query = () => getState().navigation.url.query;

  function backToCategory(): void {
    const { category = '', sceneCategory = '' } = query();
    KavuniSoundController.goBack();
    const duration = Date.now() - sceneStartTime;
    event('dashboard:scene:back', { scane: sceneCategory, duration, games: resetCounter() });
    dispatch(changePageToCategoryName(category, 'scene'));
  }

  return {
    openCategory(category: GameCategory): void {
      dispatch(changePageToCategory(category, 'child-category'));
      categoryStartTime = Date.now();
    },
    openSceneCategory(sceneCategory: string, gameId: string): void {
      const { category = '' } = query();
      dispatch(changePageToSceneCategory(sceneCategory, gameId, category, 'child-game-with-scene'));
      sceneStartTime = Date.now();
    },
    backToCategory,
    back(): void {
      const { page, category = '' } = query();
      if (page === 'scene') {
        backToCategory();
        return;
      }
      KavuniSoundController.goBack();
      const duration = Date.now() - categoryStartTime;
      event('dashboard:category:back', { category, duration, games: resetCounter() });
      dispatch(changePageToHome('header', category));
    },
    openAvatars(): void {
      KavuniSoundController.tap();
      dispatch(changePageToAvatars('header'));
    },
    openPage(page: string): void {
      KavuniSoundController.tap();
      dispatch(changeChildPage('header', page));
    },
  };
}
