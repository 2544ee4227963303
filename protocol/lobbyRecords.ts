import type * as frames from './generated/lobby_pb';
import type * as rest from './generated/lobbyRest_pb';
import type { PlainRecord } from './plainRecords';

// The lobby's records as the store and the screens use them. First those that arrive over the lobby socket.

export type BattleMatchStatus = PlainRecord<frames.BattleMatchStatus>;
export type BattleTemplateInfo = PlainRecord<frames.BattleTemplateInfo>;
export type BattlePlayer = PlainRecord<frames.BattlePlayer>;
/** The text that a battle's tile shows temporarily. */
export type TemplateUpdate = PlainRecord<frames.TemplateUpdate>;
export type ContestDetail = PlainRecord<frames.ContestDetail>;
export type TournamentInfo = PlainRecord<frames.TournamentInfo>;
/** A round of the tournament is about to start. */
export type TournamentNotification = PlainRecord<frames.TournamentNotification>;
/** The player's match in a round is ready. */
export type TournamentRound = PlainRecord<frames.TournamentRound>;
export type TournamentBye = PlainRecord<frames.TournamentBye>;

// Records in the responses to HTTP calls.

/** The battles that the lobby shows. */
export type GameSelectResponse = PlainRecord<rest.GameSelectResponse>;
export type BattleTile = PlainRecord<rest.BattleTile>;
/** A tile's contest: a `ContestDetail` without the number of players. */
export type TileContest = PlainRecord<rest.TileContest>;
export type CasualTournament = PlainRecord<rest.CasualTournament>;
export type TournamentFillRate = PlainRecord<rest.TournamentFillRate>;
/** The terms of a battle or tournament that the player has seen, in rupees. The server compares them at the join. */
export type SeenTerms = PlainRecord<rest.SeenTerms>;
/** How the player is doing in a tournament: whether they have a seat, are out, or have won. */
export type UserInfo = PlainRecord<rest.UserInfo>;
export type TournamentJoinWithdrawResponse = PlainRecord<rest.TournamentJoinWithdrawResponse>;
/** Battles that are offered to the player after a match or a search without result. */
export type UpsellResponse = PlainRecord<rest.UpsellResponse>;
