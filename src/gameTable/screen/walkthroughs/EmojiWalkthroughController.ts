/** Suggests an emoji at the right moments of a match. Idle: nobody is guided yet. */
export const EmojiWalkthroughController = {
  onUserSafeZone(_ownerId: number) {},
  onKilled(_ownerId: number) {},
};
