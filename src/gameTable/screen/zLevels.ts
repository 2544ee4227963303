/** The `zIndex` of the table's layers that must cover others. The others are stacked in the order of rendering. */
export const Z_LEVELS = {
  pawns: 10,
  boardAnimations: 10,
  /** `BoardTouchListener`, which catches taps outside an open panel, including those on the players' cards. */
  boardCatcher: 12,
  pawnPressArea: 13,
  userDice: 14,
  autoRoll: 15,
  toolTips: 15,
  emojis: 20,
  toasts: 30,
  noNetwork: 100,
  /** Above `noNetwork`, so that the player can leave while offline. */
  topRow: 110,
} as const;
