import type { steps } from '../../assets-src/pictures/day.mjs';
import type { Text } from '../engine/words.ts';

export interface Part {
  id: keyof typeof steps;
  says: Text;
}

export const day: Record<'morning' | 'evening', Part[]> = {
  morning: [
    {
      id: 'wakeUp',
      says: 'I wake up|Uyanıyorum|Je me réveille|Ich wache auf|Me despierto',
    },
    {
      id: 'getDressed',
      says: 'I get dressed|Giyiniyorum|Je m’habille|Ich ziehe mich an|Me visto',
    },
    {
      id: 'breakfast',
      says: 'I have breakfast|Kahvaltı yapıyorum|Je prends mon petit-déjeuner|Ich frühstücke|Desayuno',
    },
  ],
  evening: [
    {
      id: 'bath',
      says: 'I have a bath|Banyo yapıyorum|Je prends mon bain|Ich bade|Me baño',
    },
    {
      id: 'bedtimeStory',
      says: 'We read a story|Masal okuyoruz|On lit une histoire|Wir lesen eine Geschichte|Leemos un cuento',
    },
    {
      id: 'sleep',
      says: 'Good night|İyi geceler|Bonne nuit|Gute Nacht|Buenas noches',
    },
  ],
};
