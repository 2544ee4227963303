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

const response = (data: object, otherFields: object = {}, status = 200) => ({
  isError: false as const,
  status,
  data: { data, ...otherFields },
});
const refusal = (code: number, message = 'No') => ({ status: { success: false, errors: [{ code, message }] } });
const busy = refusal(503, 'Busy');
const UNKNOWN_CODE = 7;
const refused = refusal(UNKNOWN_CODE);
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
  ['a refusal with an unknown code', response({}, refused), { isSearching: false, isUnclear: false }],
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
  ['no response', noResponse, { canExit: true, isUnclear: true }],
  ['a web page', webPage, { canExit: true, isUnclear: true }],
])('a leave answered with %s', (_, result, outcome) => {
  expect(leaveOutcome(result)).toMatchObject(outcome);
});

type Status = GameSearchState['status'];
const battle = { battleTemplate: {} as never, battleType: BATTLE_TYPE.BATTLE };
const STATUS_SUBJECTS: Record<string, GameSearchState['gameState']> = {
  'a battle': battle,
  'a contest': { ...battle, battleType: BATTLE_TYPE.CONTEST },
  'no battle': {},
};

const started = { hasStarted: true, isTableAllowed: true, isRechecked: false };
const SEARCHES = {
  'has yet to start': { ...started, hasStarted: false },
  'has started': started,
  'was rechecked': { ...started, isRechecked: true },
  /** The connection was lost for too long, and the player knows it. */
  'has ended offline': { ...started, isTableAllowed: false },
};

test.each<[keyof typeof SEARCHES, Status, Status, string, string]>([
  ['has yet to start', 'NONE', 'SEARCHING', 'a battle', 'wait'],
  ['has started', 'SEARCHING', 'MATCH_FOUND', 'a battle', 'openTable'],
  ['has yet to start', 'NONE', 'RESUME_GAME', 'a battle', 'openTable'],
  ['has ended offline', 'SEARCHING', 'MATCH_FOUND', 'a battle', 'ignoreMatch'],
  ['has ended offline', 'SEARCHING', 'IDLE', 'no battle', 'wait'],
  ['has started', 'SEARCHING', 'IDLE_MESSAGE', 'a battle', 'offerRetry'],
  ['has started', 'SEARCHING', 'IDLE_MESSAGE', 'a contest', 'endContest'],
  ['has yet to start', 'NONE', 'IDLE_MESSAGE', 'no battle', 'showMessage'],
  ['has yet to start', 'NONE', 'IDLE_MESSAGE', 'a battle', 'wait'],
  ['has started', 'SEARCHING', 'IDLE_MESSAGE', 'no battle', 'goToLobby'],
  ['has started', 'SEARCHING', 'IDLE', 'no battle', 'goToLobby'],
  ['has started', 'MATCH_FOUND', 'IDLE', 'no battle', 'goToLobby'],
  // The server has accepted the search, but may have sent this status before it started it.
  ['has started', 'NONE', 'IDLE', 'no battle', 'recheck'],
  ['was rechecked', 'NONE', 'IDLE', 'no battle', 'goToLobby'],
  ['has yet to start', 'NONE', 'IDLE', 'no battle', 'wait'],
  ['has started', 'IDLE_MESSAGE', 'IDLE', 'no battle', 'wait'],
])(
  'if a search %s, a change from %s to %s with %s leads to %s',
  (search, previousStatus, status, subject, reaction) => {
    const gameState = STATUS_SUBJECTS[subject] ?? {};
    expect(reactionTo({ status, gameState }, { previousStatus, ...SEARCHES[search] })).toBe(reaction);
  },
);
