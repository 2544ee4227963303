// Written by npm run art.
export const pictures = {
  'board-green': require('./pictures/board-green.webp'),
  'pawn-green': require('./pictures/pawn-green.png'),
  'board-yellow': require('./pictures/board-yellow.webp'),
  'pawn-yellow': require('./pictures/pawn-yellow.png'),
  'board-blue': require('./pictures/board-blue.webp'),
  'pawn-blue': require('./pictures/pawn-blue.png'),
  'board-red': require('./pictures/board-red.webp'),
  'pawn-red': require('./pictures/pawn-red.png'),
  'die-1': require('./pictures/die-1.png'),
  'die-2': require('./pictures/die-2.png'),
  'die-3': require('./pictures/die-3.png'),
  'die-4': require('./pictures/die-4.png'),
  'die-5': require('./pictures/die-5.png'),
  'die-6': require('./pictures/die-6.png'),
  trophy: require('./pictures/trophy.png'),
};
export type PictureName = keyof typeof pictures;
