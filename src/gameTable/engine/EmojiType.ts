/** The kinds of emojis that players send each other during a match. */
export enum EmojiType {
  /** An animation at the sender's card. */
  SELF_MOJI = 1,
  /** Flies from the sender's card to another player's. */
  THROWABLE = 2,
  /** A still picture at the sender's card. */
  STICKER = 3,
}
