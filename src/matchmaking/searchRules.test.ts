import { BATTLE_TYPE, JOIN_STATUS_CODES } from '@/protocol/lobbyValues';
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
  [['connectionGood', 'searchConfirmed', 'connectionGood'], 'following'],
  [['searchConfirmed', 'search', 'connectionGood'], 'joining'],
])('if one retry may fail, a search with the events %j gets to the stage %s', (events, stage) => {
  const failedRetriesAllowed = 1;
  const firstStep = nextJoinStep({ stage: 'following', retries: 0 }, 'search', failedRetriesAllowed);
  expect(events.reduce((steps, event) => nextJoinStep(steps, event, failedRetriesAllowed), firstStep).stage).toBe(
    stage,
  );
});

/** A response with the given reply in `data`, and other fields beside it. */
const response = (data: object, otherFields: object = {}, status = 200) => ({
  isError: false as const,
  status,
  data: { data, ...otherFields },
});
const refusal = (code: number, message = 'No') => ({ status: { success: false, errors: [{ code, message }] } });
const busy = refusal(503, 'Busy');
const refused = refusal(7);
const noResponse = { isError: true as const, message: 'Network Error' };
const webPage = { isError: false as const, status: 200, data: '<html></html>' as never };

const {
  SUCCESS,
  LOW_BALANCE,
  MATCH_ABANDONED,
  USER_LOCK_FAILED,
  ALREADY_SEARCH_OR_MATCH_RUNNING: ALREADY_RUNNING,
  ERROR,
} = JOIN_STATUS_CODES;

test.each([
  ['success', response({ statusCode: SUCCESS }), { isSearching: true }],
  ['a success that asks to leave', response({ statusCode: SUCCESS, shouldExit: true }), { isSearching: false }],
  [
    'the same search, which is already running',
    response({ statusCode: ALREADY_RUNNING, data: { templateId: '7' } }),
    { isSearching: true, needsReconnect: true },
  ],
  [
    'another search, which is already running',
    response({ statusCode: ALREADY_RUNNING, message: 'You play already', data: { templateId: '8' } }),
    { isSearching: false, needsReconnect: true, message: 'You play already' },
  ],
  [
    'a refusal',
    response({ statusCode: LOW_BALANCE, message: 'Too low' }),
    { isSearching: false, isUnclear: false, message: 'Too low' },
  ],
  ['only a refusal code', response({ statusCode: LOW_BALANCE }, { status: { success: true } }), { isUnclear: false }],
  ['a refusal without a code', response({}, refused), { isSearching: false, isUnclear: false }],
  ['a meaningless code', response({ statusCode: 200 }), { isSearching: false, isUnclear: true }],
  ['the error that the server is busy', response({}, busy), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['HTTP 429', response({ message: 'Busy' }, {}, 429), { isSearching: false, isUnclear: true, message: 'Busy' }],
  ['an empty response', response({}), { isSearching: false, isUnclear: true }],
  ['both success and a refusal', response({ statusCode: SUCCESS }, refused), { isSearching: false, isUnclear: true }],
  ['no response', noResponse, { isSearching: false, isUnclear: true }],
  ['an error', response({}, { err: 'oops' }), { isSearching: false, isUnclear: true }],
  ['a web page', webPage, { isSearching: false, isUnclear: true }],
])('a join answered with %s', (_, result, outcome) => {
  expect(joinOutcome(result, 7)).toMatchObject(outcome);
});

test.each([
  ['success', response({ statusCode: SUCCESS }), { canExit: true, isConfirmed: true }],
  ['a list of errors', response({}, { status: { errors: ['gone'] } }), { canExit: true, isUnclear: true }],
  ['a refusal', response({}, refused), { canExit: true, isUnclear: true }],
  ['a refusal without a reason', response({}, { status: { success: false } }), { canExit: false, isUnclear: true }],
  ['a match that was found', response({}, refusal(MATCH_ABANDONED)), { canExit: true, isUnclear: false }],
  ['a temporary error in a list', response({}, refusal(ERROR)), { canExit: true, isUnclear: true }],
  ['a lock error', response({ statusCode: USER_LOCK_FAILED }), { canExit: false, isUnclear: true }],
  [
    'a lock error and a refusal',
    response({ statusCode: USER_LOCK_FAILED }, refused),
    { canExit: true, isUnclear: true },
  ],
  ['success without a code', response({}, { status: { success: true } }), { canExit: false, isUnclear: false }],
  ['success as a number', response({}, { status: { success: 1 } }), { canExit: false, isUnclear: false }],
  [
    'an empty list of errors',
    response({ statusCode: MATCH_ABANDONED, message: 'Found' }, { status: { errors: [] } }),
    { canExit: false, message: 'Found' },
  ],
  ['a temporary error', response({ statusCode: ERROR }), { canExit: false, needsReconnect: true }],
  ['no response', noResponse, { canExit: false, isUnclear: true, message: 'Game leave failed. Please try again.' }],
  ['a web page', webPage, { canExit: false, isUnclear: true }],
])('a leave answered with %s', (_, result, outcome) => {
  expect(leaveOutcome(result)).toMatchObject(outcome);
});

type Status = GameSearchState['status'];
const battle = { battleTemplate: {} as never, battleType: BATTLE_TYPE.BATTLE };
const contest = { ...battle, battleType: BATTLE_TYPE.CONTEST };

const started = { hasStarted: true, isTableAllowed: true, isRechecked: false };
const joining = { ...started, hasStarted: false };
/** The connection was lost for too long, and the player knows it. */
const timedOut = { ...started, isTableAllowed: false };

test.each<[Status, Status, GameSearchState['gameState'], typeof started, string]>([
  ['NONE', 'SEARCHING', battle, joining, 'wait'],
  ['SEARCHING', 'MATCH_FOUND', battle, started, 'openTable'],
  ['NONE', 'RESUME_GAME', battle, joining, 'openTable'],
  ['SEARCHING', 'MATCH_FOUND', battle, timedOut, 'ignoreMatch'],
  ['SEARCHING', 'IDLE', {}, timedOut, 'wait'],
  ['SEARCHING', 'IDLE_MESSAGE', battle, started, 'offerRetry'],
  ['SEARCHING', 'IDLE_MESSAGE', contest, started, 'endContest'],
  ['NONE', 'IDLE_MESSAGE', {}, joining, 'showMessage'],
  ['NONE', 'IDLE_MESSAGE', battle, joining, 'wait'],
  ['SEARCHING', 'IDLE_MESSAGE', {}, started, 'goToLobby'],
  ['SEARCHING', 'IDLE', {}, started, 'goToLobby'],
  ['MATCH_FOUND', 'IDLE', {}, started, 'goToLobby'],
  // The search has yet to start, or has started and ended while offline.
  ['NONE', 'IDLE', {}, started, 'recheck'],
  ['NONE', 'IDLE', {}, { ...started, isRechecked: true }, 'goToLobby'],
  ['NONE', 'IDLE', {}, joining, 'wait'],
  ['IDLE_MESSAGE', 'IDLE', {}, started, 'wait'],
])('the reaction to a change from %s to %s', (previousStatus, status, gameState, context, reaction) => {
  expect(reactionTo({ status, gameState }, { previousStatus, ...context })).toBe(reaction);
});
