/** Suggests an emoji at the right moments of a match. Idle: nobody is guided yet. */
export const EmojiWalkthroughController = {
  /** Whether the player has sent one in this match. */
  emojiTappedInGame: false,
  onGameStart() {},
  onTurnIdUpdate(_turnId: number, _userId: string, _turnPlayerId: string) {},
  onUserSafeZone(_ownerId: number) {},
  onKilled(_ownerId: number) {},
};
