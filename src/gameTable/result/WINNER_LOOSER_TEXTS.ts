/** Messages on the result page about how the match has ended for the player. */
export const WINNER_LOOSER_TEXTS = {
  BETTER_LUCK_NEXT_TIME: 'Better luck next time',
  TIE: "It's a tie!",
  CONGRATULATIONS: 'Congratulations!',
  MATCH_HAS_BEEN_CANCELLED: 'The match has been cancelled',
  ENTRY_FEE_REFUND: 'Entry fee will be refunded',
  NO_RESULT: 'No result was decided',
  KICKED_OUT: 'You have been disqualified for using unfair means.',
  AUTO_FORFEIT: 'You have lost the game due to inactivity!',

  // Currently unused.
  YAY_CONGRATULATIONS: 'Yay! Congratulations',
  YOU_WON: 'You won',
  YOU_LOST_THE_GAME: 'You lost the game.',
  YAY_YOUVE_MADE_IT_TO: "Yay! You've made it to",
} as const;
