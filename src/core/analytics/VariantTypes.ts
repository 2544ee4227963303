/** Names of the game's variants in analytics, where "PLayer" is spelt like this. */
export const VariantTypes = {
  TWO_PLAYER: 'Two PLayer',
  FOUR_PLAYER: 'Four Player',
  CLASSIC_VEVO: 'Classic Zave',
} as const;
