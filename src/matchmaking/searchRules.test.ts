import { BATTLE_TYPE, JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
import { parsePrize } from '@/src/ui/parsePrize';
import { type JoinEvent, nextJoinStep } from './joinSteps';
import { joinOutcome, leaveOutcome } from './replyOutcome';
import { reactionTo } from './searchReaction';
import type { GameSearchState } from './state/gameSearch';

test.each<[JoinEvent[], string]>([
  [['connectionGood'], 'joining'],
  [['connectionWeak'], 'weak'],
  [['connectionWeak', 'connectionGood'], 'weak'],
  [['connectionWeak', 'retry', 'connectionWeak', 'connectionWeak'], 'retrying'],
  [['connectionWeak', 'retry', 'connectionWeak', 'connectionGood'], 'joining'],
  [['connectionWeak', 'retry', 'countdownEnd'], 'weak'],
  [['connectionWeak', 'retry', 'countdownEnd', 'retry', 'countdownEnd'], 'gaveUp'],
  [['connectionWeak', 'retry', 'countdownEnd', 'retry', 'countdownEnd', 'connectionGood', 'retry'], 'gaveUp'],
  [['connectionWeak', 'retry', 'countdownEnd', 'search', 'connectionWeak', 'retry', 'countdownEnd'], 'weak'],
  [['connectionGood', 'found', 'connectionGood'], 'following'],
  [['found', 'search', 'connectionGood'], 'joining'],
])('with one retry allowed, %j leads to %s', (events, stage) => {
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
const noResponse = { isError: true as const, message: 'Network Error' };
const webPage = { isError: false as const, status: 200, data: '<html></html>' as never };
const running = JOIN_STATUS_CODES.ALREADY_SEARCH_OR_MATCH_RUNNING;

test.each([
  ['success', answered({ statusCode: 1030 }), { isSearching: true }],
  ['a success that asks to leave', answered({ statusCode: 1030, shouldExit: true }), { isSearching: false }],
  [
    'the same search, which is already running',
    answered({ statusCode: running, data: { templateId: '7' } }),
    { isSearching: true, reconnects: true },
  ],
  [
    'another search, which is already running',
    answered({ statusCode: running, message: 'You play already', data: { templateId: '8' } }),
    { isSearching: false, reconnects: true, message: 'You play already' },
  ],
  [
    'a refusal',
    answered({ statusCode: 1032, message: 'Too low' }),
    { isSearching: false, isUnclear: false, message: 'Too low' },
  ],
  ['only a refusal code', answered({ statusCode: 1032 }, { status: { success: true } }), { isUnclear: false }],
  ['a refusal without a code', answered({}, no), { isSearching: false, isUnclear: false }],
  ['a meaningless code', answered({ statusCode: 200 }), { isSearching: false, isUnclear: true }],
  ['the error that the server is busy', answered({}, busy), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['HTTP 429', answered({ message: 'Busy' }, {}, 429), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['an empty response', answered({}), { isSearching: false, isUnclear: true }],
  ['both success and a refusal', answered({ statusCode: 1030 }, no), { isSearching: false, isUnclear: true }],
  ['no response', noResponse, { isSearching: false, isUnclear: true }],
  ['an error', answered({}, { err: 'oops' }), { isSearching: false, isUnclear: true }],
  ['a web page', webPage, { isSearching: false, isUnclear: true }],
])('a join answered with %s', (_, result, outcome) => {
  expect(joinOutcome(result, 7)).toMatchObject(outcome);
});

test.each([
  ['success', answered({ statusCode: 1030 }), { hasLeft: true, isConfirmed: true }],
  ['a list of errors', answered({}, { status: { errors: ['gone'] } }), { hasLeft: true, isUnclear: true }],
  ['a refusal', answered({}, no), { hasLeft: true, isUnclear: true }],
  ['a refusal without a reason', answered({}, { status: { success: false } }), { hasLeft: false, isUnclear: true }],
  ['a match that was found', answered({}, refusal(1034)), { hasLeft: true, isUnclear: false }],
  ['a temporary error in a list', answered({}, refusal(1090)), { hasLeft: true, isUnclear: true }],
  ['a lock error', answered({ statusCode: 1037 }), { hasLeft: false, isUnclear: true }],
  ['a lock error and a refusal', answered({ statusCode: 1037 }, no), { hasLeft: true, isUnclear: true }],
  ['success without a code', answered({}, { status: { success: true } }), { hasLeft: false, isUnclear: false }],
  ['success as a number', answered({}, { status: { success: 1 } }), { hasLeft: false, isUnclear: false }],
  [
    'an empty list of errors',
    answered({ statusCode: 1034, message: 'Found' }, { status: { errors: [] } }),
    { hasLeft: false, message: 'Found' },
  ],
  ['a temporary error', answered({ statusCode: 1090 }), { hasLeft: false, reconnects: true }],
  ['no response', noResponse, { hasLeft: false, isUnclear: true, message: 'Game leave failed. Please try again.' }],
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
  // The search has yet to start, or has started and ended while offline.
  ['NONE', 'IDLE', {}, watching, 'lookAgain'],
  ['NONE', 'IDLE', {}, { ...watching, hasLookedAgain: true }, 'goToLobby'],
  ['NONE', 'IDLE', {}, joining, 'wait'],
  ['IDLE_MESSAGE', 'IDLE', {}, watching, 'wait'],
])('the reaction to a change from %s to %s', (before, status, gameState, context, reaction) => {
  expect(reactionTo({ status, gameState }, { before, ...context })).toBe(reaction);
});

test.each([
  ['₹50 Cash', 50],
  ['₹1,000', 1000],
  ['5 Credits', '5 Credits'],
  ['₹ Cash', '₹ Cash'],
])('the prize in %j', (text, prize) => expect(parsePrize(text)).toBe(prize));
