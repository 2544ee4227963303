/** Names of the game's variants in analytics. Currently only the last is used. "PLayer" must keep its spelling. */
export const VariantTypes = {
  TWO_PLAYER: 'Two PLayer',
  FOUR_PLAYER: 'Four Player',
  CLASSIC_VEVO: 'Classic Zave',
} as const;
