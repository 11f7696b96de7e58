export const games = {
  games: {
    action: { add: 'Add', open: 'Open', remove: 'Remove', view: 'View' },
    gameCountSmall: '{{count}} games',
  },
  child: {
    category_game_quantity: { one: '{{count}} Game', other: '{{count}} Games' },
  },
};
