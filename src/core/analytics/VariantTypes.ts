/** Names of the game's variants in analytics. "PLayer" must keep its spelling, so that old and new events match. */
export const VariantTypes = {
  TWO_PLAYER: 'Two PLayer',
  FOUR_PLAYER: 'Four Player',
  CLASSIC_VEVO: 'Classic Zave',
} as const;
