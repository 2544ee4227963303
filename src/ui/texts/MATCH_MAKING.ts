/** Texts of the search for opponents, which are not translated. */
export const MATCH_MAKING = {
  searching: { title: 'Matching...', desc: 'You’ll lose the Buy-in if you close the app once match is found' },
  ended: 'The search has ended.',
  timeOut: {
    title: 'Uh oh! No players found.',
    desc: 'We’re sorry your game didn’t start! Please try again.',
  },

  // Currently unused
  tips: 'GAME PLAY TIPS',
} as const;
