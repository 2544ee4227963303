import { entryLabel, type PlayButtonInputs, playButtonState } from './playButtonState';

const inputs: PlayButtonInputs = {
  battle: { entryValue: 10, isScheduled: false, freeBattlesRemaining: 0, freeBattleGlobalLimitExpired: false },
  kind: 'battle',
  isUserJoined: false,
  isEnough: true,
  search: 'none',
  isLive: true,
  hasStatusText: false,
  enableInstantButton: true,
};
const free = { ...inputs.battle, entryValue: 0, freeBattlesRemaining: 2 };
const timed = { ...inputs.battle, isScheduled: true };
const instant = { kind: 'instant' } as const;

// Expected: the mode, the colour, what a tap does ("-": the button is disabled), and the text on the button. In the
// mode "limit", another button is shown instead, so the rest has no effect.
test.each<[string, Partial<PlayButtonInputs>, string]>([
  ['affordable', {}, 'standard GREEN enter ₹10'],
  ['not affordable', { isEnough: false }, 'standard YELLOW enter ₹10'],
  ['free', { battle: free }, 'standard GREEN enter FREE'],
  ['free, but used up for this player today', { battle: { ...free, freeBattlesRemaining: 0 } }, 'limit GREEN - FREE'],
  [
    'free, but used up for all players today',
    { battle: { ...free, freeBattleGlobalLimitExpired: true } },
    'limit GREEN - FREE',
  ],
  ['closed', { battle: timed, isLive: false }, 'standard GRAY - ₹10'],
  ['for which the player is already searching', { search: 'here' }, 'standard GREEN dimmed enter ₹10'],
  ['during another search', { search: 'elsewhere' }, 'standard GREEN dimmed showSearchToast ₹10'],
  [
    'closed, during another search',
    { battle: timed, isLive: false, search: 'elsewhere' },
    'standard GRAY dimmed - ₹10',
  ],
  ['a joined contest', { kind: 'pooling', isUserJoined: true }, 'standard GREEN dimmed - Joined'],
  ['an instant match', instant, 'request GREEN enter ₹10'],
  ['an instant match with a waiting player', { ...instant, hasStatusText: true }, 'standard GREEN enter ₹10'],
  ['an instant match outside the lobby', { ...instant, enableInstantButton: false }, 'standard GREEN enter ₹10'],
  ['a closed instant match', { ...instant, battle: timed, isLive: false }, 'standard GRAY - ₹10'],
  ['a requested instant match', { ...instant, search: 'here' }, 'requested GREEN enter ₹10'],
  [
    'a requested instant match that has closed',
    { ...instant, battle: timed, isLive: false, search: 'here' },
    'requested GRAY enter ₹10',
  ],
  ['an instant match during another search', { ...instant, search: 'elsewhere' }, 'request GREEN dimmed - ₹10'],
])('the play button of a battle: %s', (_, change, expected) => {
  const all = { ...inputs, ...change };
  const { mode, color, isDimmed, tap = '-' } = playButtonState(all);
  expect([mode, color, isDimmed && 'dimmed', tap, entryLabel(all)].filter(Boolean).join(' ')).toBe(expected);
});
