import type { ActionCreatorWithoutPayload, ActionCreatorWithPayload } from '@reduxjs/toolkit';
import { type Proof, verdictOn } from '@/platform';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import type { RestPayload, RestPayloadInit, RestPayloadName } from '@/protocol/lobbyRest';
import { type BATTLE_RESULT_TYPE, GAME_TYPE, REST_MESSAGE_TYPE, type UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { store } from '@/src/core/store';
import { DEFAULT_ERROR_TEXT, getRequest, type LobbyResult, postRequest } from './httpRequest';
import { BATTLE_APIS, LOBBY_APIS } from './lobbyApis';
import { protoPostRequest } from './protoRequest';

// The calls that the lobby, the search and the table make over HTTP. None of them throws: see `LobbyResult`.

const SIGNED_OUT = 'Signed out meanwhile';

const currentSession = () => store.getState().authStore.sessionId;

/** Turns a response that arrives after the session has changed into an error, as it belongs to the previous user. */
async function inSession<Data>(request: Promise<LobbyResult<Data>>): Promise<LobbyResult<Data>> {
  const session = currentSession();
  const result = await request;
  if (session !== currentSession()) return { isError: true, message: SIGNED_OUT };
  // In the store, an empty error message means success.
  return result.isError ? { ...result, message: result.message || DEFAULT_ERROR_TEXT } : result;
}

const getJson = <Data>(url: string) => inSession(getRequest<Data>(url));
const postJson = <Data>(url: string, body: object) => inSession(postRequest<Data>(url, body));

const postProto = <RequestName extends RestPayloadName, ResponseName extends RestPayloadName>(
  url: string,
  messageType: REST_MESSAGE_TYPE,
  requestName: RequestName,
  request: RestPayloadInit<RequestName>,
  responseName: ResponseName,
): Promise<LobbyResult<RestPayload<ResponseName>>> =>
  inSession(protoPostRequest(url, { messageType, requestName, responseName, request }));

/** Returns whether the server accepted or refused a call, or whether that is unclear. `proofIn`: see `verdictOn`. */
export const verdictOnResult = <Body extends object>(result: LobbyResult<Body>, proofIn?: (body: Body) => Proof) =>
  verdictOn(result.isError ? {} : { status: result.status, body: result.data }, proofIn);

// Battles

/** Returns the battles that the lobby shows. */
export const fetchGames = (gameID: number) =>
  postProto(
    LOBBY_APIS.GAME_DETAILSV2,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'GameSelectRequest',
    { gameID, gameType: GAME_TYPE.BATTLE },
    'GameSelectResponse',
  );

/** The response to joining or leaving a battle. Its parts may disagree: `replyOutcome.ts` interprets them. */
export interface BattleReply {
  /** Set if the response is only an error. */
  err?: unknown;
  /** `errors` is a list, which may also be empty. */
  status?: { success?: boolean; errors?: unknown };
  data?: {
    /** One of JOIN_STATUS_CODES. */
    statusCode?: number;
    message?: string;
    /** Whether the player must leave the search screen, whatever the code says. */
    shouldExit?: boolean;
    data?: { templateId?: string };
  };
}

/** Resolves once the last join has a response, has failed, or was confirmed by the lobby socket. */
let lastJoin: Promise<unknown> | undefined;
let lastJoinId: number | undefined;
let resolveLastJoin = () => {};

/** Starts the search for opponents. The server refuses if the terms that the player has seen no longer apply. */
export function joinGameBattleV3(id: number | string, seen?: SeenTerms) {
  lastJoinId = Date.now();
  // `isFreeApp` is false in all editions: the server knows the edition from the session.
  const body = { gameType: GAME_TYPE.BATTLE, id, promoCode: '', isFreeApp: false, joinId: lastJoinId, seen };
  const response = postJson<BattleReply>(BATTLE_APIS.JOIN_BATTLE_V3, body);
  const confirmed = new Promise<void>((resolve) => {
    resolveLastJoin = resolve;
  });
  lastJoin = Promise.race([response, confirmed]);
  return response;
}

/** Returns the id of the last join. A leave contains it, so that the server ignores this join if it arrives later. */
export const getLastJoinId = () => lastJoinId;

/** Called when another device may have started the search: a leave with the id of an older join might be ignored. */
export const clearLastJoinId = () => {
  lastJoinId = undefined;
};

export const waitForLastJoin = () => lastJoin;

/** Called when the lobby socket reports the search, so that a leave needn't wait for the join's response. */
export const confirmJoin = () => resolveLastJoin();

/** `leftMsAgo` says how long ago the player left, so that the server doesn't end a search that has started since. */
export async function leaveGameBattleV3(battleId: number | string, joinId?: number, leftMsAgo?: number) {
  // Let the join reach the server first. If it has timed out and arrives after the leave, `joinId` cancels it.
  await lastJoin;
  return postJson<BattleReply>(BATTLE_APIS.LEAVE_BATTLE_V3, { gameID: battleId, isFreeApp: false, joinId, leftMsAgo });
}

/** Forfeits a match without the table socket. `wsUrl` is that socket's address, which identifies the seat. */
export const forefeitBattle = (wsUrl: string | undefined) =>
  postJson<{ data?: { isCancelled?: boolean } }>(BATTLE_APIS.FOREFEIT_BATTLE, { wsUrl });

/**
 * Whether a player who has forfeited has left the match. Usually the table socket has already ended it for them by then,
 * so a refusal or an empty response also means that they have left.
 */
export function hasLeftMatch(result: LobbyResult<object>): boolean {
  if (result.isError) return false;
  const { verdict, code } = verdictOnResult(result);
  // A web page or an error code, such as 503 from a busy server, doesn't say whether the player has left.
  const hasNoError = result.status === 200 && code === undefined && typeof (result.data || {}) === 'object';
  return verdict !== 'unclear' || hasNoError;
}

/** Accepts the offer to move a match's prize into the game balance. The prize of match 812 is called "CG_812". */
export const reinvestApi = (battleId: number | string) =>
  postJson<{ data?: { done?: boolean } }>(BATTLE_APIS.REINVEST, { tId: `CG_${battleId}` });

/** Returns the battles that are offered to the player after a match or a contest search. */
export const fetchUpsellDetail = (offer: {
  templateId: string;
  gameType: GAME_TYPE;
  resultType: BATTLE_RESULT_TYPE;
  winAmount: number;
  upsellEventType: UPSELL_EVENT_TYPE;
}) =>
  postProto(
    LOBBY_APIS.UPSELL,
    REST_MESSAGE_TYPE.UPSELL_REQUEST,
    'UpsellRequest',
    { gameID: GAME_ID.VEVO, ...offer },
    'UpsellResponse',
  );

export const fetchGameTips = (gameId: number) => getJson<string[]>(LOBBY_APIS.GAME_TIPS + gameId);

// Tournaments

export const fetchTournamentList = (gameID: number) =>
  postProto(
    LOBBY_APIS.TOURNAMENTS,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'GameSelectRequest',
    { gameID, gameType: GAME_TYPE.TOURNAMENT },
    'CasualTournamentListResponse',
  );

const requestTournament = <ResponseName extends RestPayloadName>(
  url: string,
  tournamentId: number | string,
  responseName: ResponseName,
  seen?: SeenTerms,
) =>
  postProto(
    url,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'TournamentSelectRequest',
    // Tournament ids are larger than most numbers in the protocol, so they are sent as strings.
    { tournamentId: String(tournamentId), seen },
    responseName,
  );

export const fetchTournament = (tournamentId: number | string) =>
  requestTournament(LOBBY_APIS.TOURNAMENT_DETAIL, tournamentId, 'CasualTournament');

export const joinTournament = (tournamentId: number | string, seen: SeenTerms) =>
  requestTournament(BATTLE_APIS.JOIN_TOURNAMENT, tournamentId, 'TournamentJoinWithdrawResponse', seen);

export const leaveTorunament = (tournamentId: number | string) =>
  requestTournament(BATTLE_APIS.LEAVE_TOURNAMENT, tournamentId, 'TournamentJoinWithdrawResponse');

export interface TournamentRule {
  /** "HEADER", "POINT", "NUMBER", or plain text. */
  type?: string;
  value?: string;
  number?: string;
}

export const tournamentRules = () => getJson<TournamentRule[]>(LOBBY_APIS.TOURNAMENT_RULES);

// The user

/** Whether the player may join a game that costs money. */
export interface BlockStatus {
  isJoinContestBlocked?: boolean;
  /** What a blocked player is asked for: an identity check, or a proof of payment. */
  showJoinContestKyc?: boolean;
  showPaymentProof?: boolean;
  /** Why this game would refuse the player, regardless of their balance. */
  blockReason?: string;
}

/** What the player is about to join, and the terms they have seen. */
export type IntendedEntry = SeenTerms & ({ battleId: number } | { tournamentId: number });

export function blockStatus(entered: IntendedEntry) {
  const query = Object.entries(entered).map(([name, value]) => `${name}=${value}`);
  return getJson<BlockStatus>(`${LOBBY_APIS.BLOCK_STATUS}?${query.join('&')}`);
}

/** "Buy-in" means entry fees. At a limit, players must verify their identity before they can go on. */
interface CumulativeBuyIn {
  cumulativeBuyinKycPopup?: boolean;
  cumulativeBuyinKycPopupMessage?: string;
  userTotalBuyInAmount?: number;
  userTotalBuyInLimit?: number;
}

export const cumulativeAPI = () => getJson<CumulativeBuyIn>(LOBBY_APIS.CUMULATIVE_BUY_IN);

export const getTDSLiabilityDetails = () =>
  getJson<{ data?: { deductions?: unknown; refund?: unknown } }>(LOBBY_APIS.TDS_LIABILITY);

/** Returns whether TDS keeps the player from playing for money. */
export const getTDSBlockStatus = () => getJson<{ data?: { blocked?: boolean } }>(LOBBY_APIS.TDS_BLOCK);

// Calls that fill the store

/** The three actions of a call, as created by `callActions`. */
interface ReportedCall<Data> {
  inProgress: ActionCreatorWithoutPayload;
  succeeded: ActionCreatorWithPayload<Data>;
  failed: ActionCreatorWithPayload<string>;
}

type Request<Data> = () => Promise<LobbyResult<Data>>;

interface RunningCall {
  session?: string;
  /** The request to send after the current one. A newer request replaces it. */
  nextRequest?: Request<unknown>;
  done: Promise<void>;
}

const runningCalls = new Map<unknown, RunningCall>();

/**
 * Makes a call and reports its progress to the store. Only one request per set of actions runs at a time; a call made
 * in the meantime gets a response that was requested afterwards. Nothing is reported once the session has changed.
 */
export function reportCall<Data>(actions: ReportedCall<Data>, request: Request<Data>): Promise<void> {
  const session = currentSession();
  const running = runningCalls.get(actions);
  if (running && running.session === session) {
    running.nextRequest = request;
    return running.done;
  }
  const call: RunningCall = { session, nextRequest: request, done: Promise.resolve() };
  runningCalls.set(actions, call);
  call.done = sendRequests(actions as ReportedCall<unknown>, call);
  return call.done;
}

async function sendRequests(actions: ReportedCall<unknown>, call: RunningCall) {
  try {
    while (call.nextRequest) {
      const request = call.nextRequest;
      call.nextRequest = undefined;
      store.dispatch(actions.inProgress());
      const result = await request();
      if (call.session !== currentSession()) return;
      store.dispatch(result.isError ? actions.failed(result.message) : actions.succeeded(result.data));
    }
  } finally {
    if (runningCalls.get(actions) === call) runningCalls.delete(actions);
  }
}
