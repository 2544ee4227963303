import { BATTLE_TYPE, JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { prizeOf } from '@/src/ui/prizeOf';
import { type JoinEvent, nextJoinStep } from './joinSteps';
import { joinOutcome, leaveOutcome } from './replyOutcome';
import { reactionTo } from './searchReaction';
import type { GameSearchState } from './state/gameSearch';

test.each<[JoinEvent[], string]>([
  [['lineGood'], 'joining'],
  [['lineWeak'], 'weak'],
  [['lineWeak', 'lineGood'], 'weak'],
  [['lineWeak', 'retry', 'lineWeak', 'lineWeak'], 'retrying'],
  [['lineWeak', 'retry', 'lineWeak', 'lineGood'], 'joining'],
  [['lineWeak', 'retry', 'countdownEnd'], 'weak'],
  [['lineWeak', 'retry', 'countdownEnd', 'retry', 'countdownEnd'], 'gaveUp'],
  [['lineWeak', 'retry', 'countdownEnd', 'retry', 'countdownEnd', 'lineGood', 'retry'], 'gaveUp'],
  [['lineWeak', 'retry', 'countdownEnd', 'search', 'lineWeak', 'retry', 'countdownEnd'], 'weak'],
  [['lineGood', 'found', 'lineGood'], 'following'],
  [['found', 'search', 'lineGood'], 'joining'],
])('with one more try allowed, %j leads to %s', (events, stage) => {
  const first = nextJoinStep({ stage: 'following', retries: 0 }, 'search', 1);
  expect(events.reduce((steps, event) => nextJoinStep(steps, event, 1), first).stage).toBe(stage);
});

const answered = (data: object, more: object = {}, status = 200) => ({
  isError: false as const,
  status,
  data: { data, ...more },
});
const refusal = (code: number, message = 'No') => ({ status: { success: false, errors: [{ code, message }] } });
const busy = refusal(503, 'Busy');
const no = refusal(7);
const silent = { isError: true as const, message: 'Network Error' };
const webPage = { isError: false as const, status: 200, data: '<html></html>' as never };
const running = JOIN_STATUS_CODES.ALREADY_SEARCH_OR_MATCH_RUNNING;

test.each([
  ['success', answered({ statusCode: 1030 }), { isSearching: true }],
  ['a success that asks to leave', answered({ statusCode: 1030, shouldExit: true }), { isSearching: false }],
  [
    'the same search',
    answered({ statusCode: running, data: { templateId: '7' } }),
    { isSearching: true, reconnects: true },
  ],
  [
    'another search',
    answered({ statusCode: running, message: 'You play already', data: { templateId: '8' } }),
    { isSearching: false, reconnects: true, message: 'You play already' },
  ],
  [
    'a refusal',
    answered({ statusCode: 1032, message: 'Too low' }),
    { isSearching: false, isUnclear: false, message: 'Too low' },
  ],
  ['a code alone', answered({ statusCode: 1032 }, { status: { success: true } }), { isUnclear: false }],
  ['a refusal without a code', answered({}, no), { isSearching: false, isUnclear: false }],
  ['a code that tells nothing', answered({ statusCode: 200 }), { isSearching: false, isUnclear: true }],
  ['a busy server', answered({}, busy), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['HTTP 429', answered({ message: 'Busy' }, {}, 429), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['nothing', answered({}), { isSearching: false, isUnclear: true }],
  ['success beside a refusal', answered({ statusCode: 1030 }, no), { isSearching: false, isUnclear: true }],
  ['silence', silent, { isSearching: false, isUnclear: true }],
  ['an error', answered({}, { err: 'oops' }), { isSearching: false, isUnclear: true }],
  ['a web page', webPage, { isSearching: false, isUnclear: true }],
])('a join answered with %s', (_, result, outcome) => {
  expect(joinOutcome(result, 7)).toMatchObject(outcome);
});

test.each([
  ['success', answered({ statusCode: 1030 }), { hasLeft: true, isConfirmed: true }],
  ['errors', answered({}, { status: { errors: ['gone'] } }), { hasLeft: true, isUnclear: true }],
  ['a refusal', answered({}, no), { hasLeft: true, isUnclear: true }],
  ['a refusal without a reason', answered({}, { status: { success: false } }), { hasLeft: false, isUnclear: true }],
  ['a match that was found', answered({}, refusal(1034)), { hasLeft: true, isUnclear: false }],
  ['trouble in a list', answered({}, refusal(1090)), { hasLeft: true, isUnclear: true }],
  ['a lock', answered({ statusCode: 1037 }), { hasLeft: false, isUnclear: true }],
  ['a lock beside errors', answered({ statusCode: 1037 }, no), { hasLeft: true, isUnclear: true }],
  ['success without a code', answered({}, { status: { success: true } }), { hasLeft: false, isUnclear: false }],
  ['the same as a number', answered({}, { status: { success: 1 } }), { hasLeft: false, isUnclear: false }],
  [
    'an empty list of errors',
    answered({ statusCode: 1034, message: 'Found' }, { status: { errors: [] } }),
    { hasLeft: false, message: 'Found' },
  ],
  ['trouble', answered({ statusCode: 1090 }), { hasLeft: false, reconnects: true }],
  ['silence', silent, { hasLeft: false, isUnclear: true, message: 'Game leave failed. Please try again.' }],
  ['a web page', webPage, { hasLeft: false, isUnclear: true }],
])('a leave answered with %s', (_, result, outcome) => {
  expect(leaveOutcome(result)).toMatchObject(outcome);
});

type Status = GameSearchState['status'];
const battle = { battleTemplate: {} as never, battleType: BATTLE_TYPE.BATTLE };
const contest = { ...battle, battleType: BATTLE_TYPE.CONTEST };

const watching = { isFollowing: true, isTableAllowed: true, hasLookedAgain: false };
const joining = { ...watching, isFollowing: false };
const timedOut = { ...watching, isTableAllowed: false };

test.each<[Status, Status, GameSearchState['gameState'], typeof watching, string]>([
  ['NONE', 'SEARCHING', battle, joining, 'wait'],
  ['SEARCHING', 'MATCH_FOUND', battle, watching, 'openTable'],
  ['NONE', 'RESUME_GAME', battle, joining, 'openTable'],
  ['SEARCHING', 'MATCH_FOUND', battle, timedOut, 'keepFromTable'],
  ['SEARCHING', 'IDLE', {}, timedOut, 'wait'],
  ['SEARCHING', 'IDLE_MESSAGE', battle, watching, 'offerRetry'],
  ['SEARCHING', 'IDLE_MESSAGE', contest, watching, 'endContest'],
  ['NONE', 'IDLE_MESSAGE', {}, joining, 'showMessage'],
  ['NONE', 'IDLE_MESSAGE', battle, joining, 'wait'],
  ['SEARCHING', 'IDLE_MESSAGE', {}, watching, 'goToLobby'],
  ['SEARCHING', 'IDLE', {}, watching, 'goToLobby'],
  ['MATCH_FOUND', 'IDLE', {}, watching, 'goToLobby'],
  // The search has yet to begin, or has come and gone while there was no line.
  ['NONE', 'IDLE', {}, watching, 'lookAgain'],
  ['NONE', 'IDLE', {}, { ...watching, hasLookedAgain: true }, 'goToLobby'],
  ['NONE', 'IDLE', {}, joining, 'wait'],
  ['IDLE_MESSAGE', 'IDLE', {}, watching, 'wait'],
])('from %s to %s', (before, status, gameState, watcher, reaction) => {
  expect(reactionTo({ status, gameState }, { before, ...watcher })).toBe(reaction);
});

test.each([
  ['₹50 Cash', 50],
  ['₹1,000', 1000],
  ['5 Credits', '5 Credits'],
  ['₹ Cash', '₹ Cash'],
])('the prize in %j', (text, prize) => expect(prizeOf(text)).toBe(prize));
