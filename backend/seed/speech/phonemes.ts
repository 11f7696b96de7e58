/** The names that the app shows for phonemes, if they differ from those in `SeedExercise.say`. */
const displayNames: Record<string, string> = { hh: 'h', dh: 'th', jh: 'j' };
const vowel = /^[aeiou]/;

interface Positions {
  early: string[];
  medium: string[];
  late: string[];
}

/** Returns the consonants that an exercise practises, by their position in the word. */
export function positionsOf(say: string): Positions {
  const phonemes = say
    .replaceAll('k w', 'kw')
    .replaceAll('g r', 'gr')
    .split(/[ -]/)
    .map((phoneme) => displayNames[phoneme] ?? phoneme);
  const positions: Positions = { early: [], medium: [], late: [] };
  phonemes.forEach((phoneme, index) => {
    if (vowel.test(phoneme)) return;
    const lastIndex = phonemes.length - 1;
    const group = index === 0 ? 'early' : index === lastIndex ? 'late' : 'medium';
    if (!positions[group].includes(phoneme)) positions[group].push(phoneme);
  });
  return positions;
}
