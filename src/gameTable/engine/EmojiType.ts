export enum EmojiType {
  /** Shown by the sender. */
  SELF_MOJI = 1,
  /** Flies from the sender to another player. */
  THROWABLE = 2,
  /** A picture that the sender shows. */
  STICKER = 3,
}
