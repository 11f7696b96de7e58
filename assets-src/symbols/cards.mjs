export const cards = { apple: 'red-apple' };
