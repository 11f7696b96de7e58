import type { Navigation } from '#app/navigation/navigators/index.ts';
import type { Group, Localization } from '#messages/generated/kavuni/catalog/v1/catalog.ts';
import type { GameRecord } from '../../record.ts';

export interface CardProps {
  group: Group;
  language: string;
  allGames: readonly GameRecord[];
  navigation: Pick<Navigation, 'navigate'>;
}

export const textIn = (language: string, localization: Localization | undefined): string =>
  localization?.text[language] ?? '';
