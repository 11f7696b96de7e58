/** As the screens write them, where the voice calls a sound otherwise. */
const names: Record<string, string> = { hh: 'h', dh: 'th', jh: 'j' };
const vowel = /^[aeiou]/;

export interface Positions {
  early: string[];
  medium: string[];
  late: string[];
}

/** The consonants that an exercise practises, by their place in the word. */
export function positionsOf(say: string): Positions {
  const sounds = say
    .replaceAll('k w', 'kw')
    .replaceAll('g r', 'gr')
    .split(/[ -]/)
    .map((sound) => names[sound] ?? sound);
  const positions: Positions = { early: [], medium: [], late: [] };
  sounds.forEach((sound, place) => {
    if (vowel.test(sound)) return;
    const last = sounds.length - 1;
    const group = place === 0 ? 'early' : place === last ? 'late' : 'medium';
    if (!positions[group].includes(sound)) positions[group].push(sound);
  });
  return positions;
}
