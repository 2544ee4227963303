import type { ActionCreatorWithoutPayload, ActionCreatorWithPayload } from '@reduxjs/toolkit';
import { type Proof, verdictOn } from '@/platform';
import type { SeenTerms } from '@/protocol/lobbyRecords';
import type { RestPayload, RestPayloadInit, RestPayloadName } from '@/protocol/lobbyRest';
import { type BATTLE_RESULT_TYPE, GAME_TYPE, REST_MESSAGE_TYPE, type UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { store } from '@/src/core/store';
import { getRequest, type LobbyResult, NO_REASON, postRequest } from './httpRequest';
import { BATTLE_APIS, LOBBY_APIS } from './lobbyApis';
import { protoPostRequest } from './protoRequest';

const SIGNED_OUT = 'Signed out meanwhile';

const currentSession = () => store.getState().authStore.sessionId;

/** An answer that comes after a change of session is nobody's business any more. */
async function inSession<Data>(request: Promise<LobbyResult<Data>>): Promise<LobbyResult<Data>> {
  const session = currentSession();
  const result = await request;
  if (session !== currentSession()) return { isError: true, message: SIGNED_OUT };
  // A failure without a word would look like none.
  return result.isError ? { ...result, message: result.message || NO_REASON } : result;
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

/** Of a JSON call that moves money, or decides about it. */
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

/** What the server answers to a join or leave. `err` or `status.errors`: the call itself has failed. */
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
let confirmLast = () => {};

export function joinGameBattleV3(id: number | string, seen?: SeenTerms) {
  lastJoinId = Date.now();
  const body = { gameType: GAME_TYPE.BATTLE, id, promoCode: '', isFreeApp: false, joinId: lastJoinId, seen };
  const join = postJson<BattleReply>(BATTLE_APIS.JOIN_BATTLE_V3, body);
  const confirmed = new Promise<void>((resolve) => {
    confirmLast = resolve;
  });
  lastJoin = Promise.race([join, confirmed]);
  return join;
}

/** Who leaves names the join: a slow network may bring it to the server last. */
export const joinToLeave = () => lastJoinId;

/** The search that can be left now may have been begun on another device. */
export const forgetJoinToLeave = () => {
  lastJoinId = undefined;
};

/** Ends once it is known what has become of the last join. */
export const joinSettled = () => lastJoin;

/** The lobby's line has told of the search: nobody needs to wait for the join's answer any more. */
export const joinConfirmed = () => confirmLast();

/** What this call names the game's id is the battle's. With `leftMsAgo` it ends no search that has begun since. */
export async function leaveGameBattleV3(battleId: number | string, joinId?: number, leftMsAgo?: number) {
  // A leave that overtakes the join would leave nothing, and the player would be matched all the same.
  await lastJoin;
  return postJson<BattleReply>(BATTLE_APIS.LEAVE_BATTLE_V3, { gameID: battleId, isFreeApp: false, joinId, leftMsAgo });
}

/** Gives up a match that the table's own line cannot reach. */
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

const askForTournament = <Answer extends RestPayloadName>(
  url: string,
  tournamentId: number | string,
  answer: Answer,
  seen?: SeenTerms,
) =>
  postProto(
    url,
    REST_MESSAGE_TYPE.GAME_SELECT_REQUEST,
    'TournamentSelectRequest',
    // Their ids are wider than most numbers of the protocol, and go as texts.
    { tournamentId: String(tournamentId), seen },
    answer,
  );

export const fetchTournament = (tournamentId: number | string) =>
  askForTournament(LOBBY_APIS.TOURNAMENT_DETAIL, tournamentId, 'CasualTournament');

export const joinTournament = (tournamentId: number | string, seen: SeenTerms) =>
  askForTournament(BATTLE_APIS.JOIN_TOURNAMENT, tournamentId, 'TournamentJoinWithdrawResponse', seen);

export const leaveTorunament = (tournamentId: number | string) =>
  askForTournament(BATTLE_APIS.LEAVE_TOURNAMENT, tournamentId, 'TournamentJoinWithdrawResponse');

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
  /** Why this game would refuse the player, however much money there is. */
  hindrance?: string;
}

/** What the player is about to join, and has read of it. */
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

/** The three actions of a call, as `callActions` makes them. */
interface ReportedCall<Data> {
  inProgress: ActionCreatorWithoutPayload;
  succeeded: ActionCreatorWithPayload<Data>;
  failed: ActionCreatorWithPayload<string>;
}

type Request<Data> = () => Promise<LobbyResult<Data>>;

interface Reporting {
  session?: string;
  /** Asked for while another request is under way. The newest takes the place of older ones. */
  next?: Request<unknown>;
  done: Promise<void>;
}

const underWay = new Map<unknown, Reporting>();

/**
 * Tells the store how a call goes. One request of each type is under way at a time; who asks meanwhile gets an answer
 * that was asked for afterwards. Nothing is told once the session has changed.
 */
export function reportCall<Data>(type: ReportedCall<Data>, request: Request<Data>): Promise<void> {
  const session = currentSession();
  const running = underWay.get(type);
  if (running && running.session === session) {
    running.next = request;
    return running.done;
  }
  const reporting: Reporting = { session, next: request, done: Promise.resolve() };
  underWay.set(type, reporting);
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
    if (underWay.get(type) === reporting) underWay.delete(type);
  }
}
