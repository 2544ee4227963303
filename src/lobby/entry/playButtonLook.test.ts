import { entryLabel, type PlayFacts, playButtonLook } from './playButtonLook';

const facts: PlayFacts = {
  battle: { entryValue: 10, isScheduled: false, freeBattlesRemaining: 0, freeBattleGlobalLimitExpired: false },
  kind: 'battle',
  isUserJoined: false,
  isEnough: true,
  search: 'none',
  isLive: true,
  hasStatus: false,
  enableInstantButton: true,
};
const free = { ...facts.battle, entryValue: 0, freeBattlesRemaining: 2 };
const timed = { ...facts.battle, isScheduled: true };
const instant = { kind: 'instant' } as const;

test.each<[string, Partial<PlayFacts>, string]>([
  ['affordable', {}, 'standard GREEN enter ₹10'],
  ['too dear', { isEnough: false }, 'standard YELLOW enter ₹10'],
  ['free', { battle: free }, 'standard GREEN enter FREE'],
  ['free, none left today', { battle: { ...free, freeBattlesRemaining: 0 } }, 'limit GREEN - FREE'],
  ['free, none left at all', { battle: { ...free, freeBattleGlobalLimitExpired: true } }, 'limit GREEN - FREE'],
  ['closed', { battle: timed, isLive: false }, 'standard GRAY - ₹10'],
  ['searched already', { search: 'here' }, 'standard GREEN dimmed enter ₹10'],
  ['another one is searched', { search: 'elsewhere' }, 'standard GREEN dimmed tellOfSearch ₹10'],
  [
    'closed while another one is searched',
    { battle: timed, isLive: false, search: 'elsewhere' },
    'standard GRAY dimmed - ₹10',
  ],
  ['a joined contest', { kind: 'pooling', isUserJoined: true }, 'standard GREEN dimmed - Joined'],
  ['an instant match', instant, 'request GREEN enter ₹10'],
  ['for which somebody waits', { ...instant, hasStatus: true }, 'standard GREEN enter ₹10'],
  ['outside the lobby', { ...instant, enableInstantButton: false }, 'standard GREEN enter ₹10'],
  ['that is closed', { ...instant, battle: timed, isLive: false }, 'standard GRAY - ₹10'],
  ['that is asked for', { ...instant, search: 'here' }, 'requested GREEN enter ₹10'],
  ['while another one is searched', { ...instant, search: 'elsewhere' }, 'request GREEN dimmed - ₹10'],
])('%s', (_, change, expected) => {
  const all = { ...facts, ...change };
  const { look, color, isDimmed, tap = '-' } = playButtonLook(all);
  expect([look, color, isDimmed && 'dimmed', tap, entryLabel(all)].filter(Boolean).join(' ')).toBe(expected);
});
