const NUMBERS = 'ZERO ONE TWO THREE FOUR FIVE SIX SEVEN EIGHT NINE'.split(' ');

/** The keys for the number that the parental gate spells out in English. */
export const keysFor = (number: string) =>
  number.split(', ').map((word) => `numpad-${NUMBERS.indexOf(word)}`);
