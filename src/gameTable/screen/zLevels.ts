/** The table's layers that must lie over others; the rest lie in the order in which they are drawn. */
export const Z_LEVELS = {
  pawns: 10,
  boardAnimations: 10,
  /** Catches taps beside an open panel, also over the players' cards. */
  boardCatcher: 12,
  pawnPressArea: 13,
  userDice: 14,
  autoRoll: 15,
  toolTips: 15,
  emojis: 20,
  toasts: 30,
  noNetwork: 100,
  /** Leaving is possible without a network as well. */
  topRow: 110,
} as const;
