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

const SIGNED_OUT = 'Signed out meanwhile';

const currentSession = () => store.getState().authStore.sessionId;

/** Discards a response that arrives after the session has changed. */
async function inSession<Data>(request: Promise<LobbyResult<Data>>): Promise<LobbyResult<Data>> {
  const session = currentSession();
  const result = await request;
  if (session !== currentSession()) return { isError: true, message: SIGNED_OUT };
  // In the store, an empty error message means success.
  return result.isError ? { ...result, message: result.message || DEFAULT_ERROR_TEXT } : result;
}

const getJson = <Data>(url: string) => inSession(getRequest<Data>(url));
const postJson = <Data>(url: string, body: object) => inSession(postRequest<Data>(url, body));

const postProto = <Asked extends RestPayloadName, Answer extends RestPayloadName>(
  url: string,
  messageType: REST_MESSAGE_TYPE,
  payload: Asked,
  record: RestPayloadInit<Asked>,
  answer: Answer,
): Promise<LobbyResult<RestPayload<Answer>>> =>
  inSession(protoPostRequest(url, { messageType, payload, record, answer }));

/** Returns the verdict on a JSON call that moves money or decides about it. */
export const verdictOnResult = <Body extends object>(result: LobbyResult<Body>, proofIn?: (body: Body) => Proof) =>
  verdictOn(result.isError ? {} : { status: result.status, body: result.data }, proofIn);

// Battles

export const fetchGames = (gameID: number) =>
  postProto(
    LOBBY_APIS.GAME_DETAILSV2,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'GameSelectRequest',
    { gameID, gameType: GAME_TYPE.BATTLE },
    'GameSelectResponse',
  );

/** The server's response to a join or a leave. If `err` or `status.errors` is set, the call itself has failed. */
export interface BattleReply {
  err?: unknown;
  status?: { success?: boolean; errors?: unknown };
  data?: {
    /** One of JOIN_STATUS_CODES. */
    statusCode?: number;
    message?: string;
    shouldExit?: boolean;
    data?: { templateId?: string };
  };
}

let lastJoin: Promise<unknown> | undefined;
let lastJoinId: number | undefined;
let resolveLastJoin = () => {};

export function joinGameBattleV3(id: number | string, seen?: SeenTerms) {
  lastJoinId = Date.now();
  const body = { gameType: GAME_TYPE.BATTLE, id, promoCode: '', isFreeApp: false, joinId: lastJoinId, seen };
  const join = postJson<BattleReply>(BATTLE_APIS.JOIN_BATTLE_V3, body);
  const confirmed = new Promise<void>((resolve) => {
    resolveLastJoin = resolve;
  });
  lastJoin = Promise.race([join, confirmed]);
  return join;
}

/** Returns the id of the last join. It is sent with a leave, which may reach the server first on a slow network. */
export const getLastJoinId = () => lastJoinId;

/** Called when the current search may have been started on another device. */
export const clearLastJoinId = () => {
  lastJoinId = undefined;
};

/** Resolves once the outcome of the last join is known. */
export const joinSettled = () => lastJoin;

/** Called when the lobby socket has reported the search, so that nobody has to wait for the join's response. */
export const confirmJoin = () => resolveLastJoin();

/** The call's `gameID` is the battle's id. With `leftMsAgo`, a search that has started since is not ended. */
export async function leaveGameBattleV3(battleId: number | string, joinId?: number, leftMsAgo?: number) {
  // If the leave reached the server before the join, it would have no effect, and the player would still be matched.
  await lastJoin;
  return postJson<BattleReply>(BATTLE_APIS.LEAVE_BATTLE_V3, { gameID: battleId, isFreeApp: false, joinId, leftMsAgo });
}

/** Forfeits a match over HTTP, for when the table socket cannot reach the server. */
export const forefeitBattle = (wsUrl: string | undefined) =>
  postJson<{ data?: { isCancelled?: boolean } }>(BATTLE_APIS.FOREFEIT_BATTLE, { wsUrl });

export const reinvestApi = (battleId: number | string) =>
  postJson<{ data?: { done?: boolean } }>(BATTLE_APIS.REINVEST, { tId: `CG_${battleId}` });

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

const requestTournament = <Answer extends RestPayloadName>(
  url: string,
  tournamentId: number | string,
  answer: Answer,
  seen?: SeenTerms,
) =>
  postProto(
    url,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'TournamentSelectRequest',
    // Tournament ids are larger than most numbers in the protocol, so they are sent as strings.
    { tournamentId: String(tournamentId), seen },
    answer,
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

export interface BlockStatus {
  isJoinContestBlocked?: boolean;
  showJoinContestKyc?: boolean;
  showPaymentProof?: boolean;
  /** Why this game would refuse the player, regardless of their balance. */
  blockReason?: string;
}

/** What the player is about to join, and the terms they have seen. */
export type Entered = SeenTerms & ({ battleId: number } | { tournamentId: number });

export function blockStatus(entered: Entered) {
  const query = Object.entries(entered).map(([name, value]) => `${name}=${value}`);
  return getJson<BlockStatus>(`${LOBBY_APIS.BLOCK_STATUS}?${query.join('&')}`);
}

interface CumulativeBuyIn {
  cumulativeBuyinKycPopup?: boolean;
  cumulativeBuyinKycPopupMessage?: string;
  userTotalBuyInAmount?: number;
  userTotalBuyInLimit?: number;
}

export const cumulativeAPI = () => getJson<CumulativeBuyIn>(LOBBY_APIS.CUMULATIVE_BUY_IN);

export const getTDSLiabilityDetails = () =>
  getJson<{ data?: { deductions?: unknown; refund?: unknown } }>(LOBBY_APIS.TDS_LIABILITY);

export const getTDSBlockStatus = () => getJson<{ data?: { blocked?: boolean } }>(LOBBY_APIS.TDS_BLOCK);

// Calls that fill the store

/** The three actions of a call, as created by `callActions`. */
interface ReportedCall<Data> {
  inProgress: ActionCreatorWithoutPayload;
  succeeded: ActionCreatorWithPayload<Data>;
  failed: ActionCreatorWithPayload<string>;
}

type Request<Data> = () => Promise<LobbyResult<Data>>;

interface Reporting {
  session?: string;
  /** The request to send after the current one. A newer request replaces it. */
  next?: Request<unknown>;
  done: Promise<void>;
}

const runningCalls = new Map<unknown, Reporting>();

/**
 * Reports the progress of a call to the store. Only one request of each type runs at a time; a call made in the
 * meantime gets a response that was requested afterwards. Nothing is reported once the session has changed.
 */
export function reportCall<Data>(type: ReportedCall<Data>, request: Request<Data>): Promise<void> {
  const session = currentSession();
  const running = runningCalls.get(type);
  if (running && running.session === session) {
    running.next = request;
    return running.done;
  }
  const reporting: Reporting = { session, next: request, done: Promise.resolve() };
  runningCalls.set(type, reporting);
  reporting.done = report(type as ReportedCall<unknown>, reporting);
  return reporting.done;
}

async function report(type: ReportedCall<unknown>, reporting: Reporting) {
  try {
    while (reporting.next) {
      const request = reporting.next;
      reporting.next = undefined;
      store.dispatch(type.inProgress());
      const result = await request();
      if (reporting.session !== currentSession()) return;
      store.dispatch(result.isError ? type.failed(result.message) : type.succeeded(result.data));
    }
  } finally {
    if (runningCalls.get(type) === reporting) runningCalls.delete(type);
  }
}
