import type { steps } from '../../assets-src/pictures/day.mjs';
import type { Text } from '../engine/words.ts';

export interface Scene {
  id: keyof typeof steps;
  text: Text;
}

export const day: Record<'morning' | 'evening', Scene[]> = {
  morning: [
    {
      id: 'wakeUp',
      text: 'I wake up|Uyanıyorum|Je me réveille|Ich wache auf|Me despierto',
    },
    {
      id: 'getDressed',
      text: 'I get dressed|Giyiniyorum|Je m’habille|Ich ziehe mich an|Me visto',
    },
    {
      id: 'breakfast',
      text: 'I have breakfast|Kahvaltı yapıyorum|Je prends mon petit-déjeuner|Ich frühstücke|Desayuno',
    },
  ],
  evening: [
    {
      id: 'bath',
      text: 'I have a bath|Banyo yapıyorum|Je prends mon bain|Ich bade|Me baño',
    },
    {
      id: 'bedtimeStory',
      text: 'We read a story|Masal okuyoruz|On lit une histoire|Wir lesen eine Geschichte|Leemos un cuento',
    },
    {
      id: 'sleep',
      text: 'Good night|İyi geceler|Bonne nuit|Gute Nacht|Buenas noches',
    },
  ],
};
