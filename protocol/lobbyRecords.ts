import type * as frames from './generated/lobby_pb';
import type * as rest from './generated/lobbyRest_pb';
import type { PlainRecord } from './plainRecords';

// The lobby's records as the store and the screens use them.

export type BattleMatchStatus = PlainRecord<frames.BattleMatchStatus>;
export type BattleTemplateInfo = PlainRecord<frames.BattleTemplateInfo>;
export type BattlePlayer = PlainRecord<frames.BattlePlayer>;
/** The text that a battle's tile shows temporarily. */
export type TemplateUpdate = PlainRecord<frames.TemplateUpdate>;
export type ContestDetail = PlainRecord<frames.ContestDetail>;
export type TournamentInfo = PlainRecord<frames.TournamentInfo>;
export type TournamentNotification = PlainRecord<frames.TournamentNotification>;
export type TournamentRound = PlainRecord<frames.TournamentRound>;
export type TournamentBye = PlainRecord<frames.TournamentBye>;

export type GameSelectResponse = PlainRecord<rest.GameSelectResponse>;
export type BattleTile = PlainRecord<rest.BattleTile>;
/** A tile's contest: a `ContestDetail` without the number of players. */
export type TileContest = PlainRecord<rest.TileContest>;
export type CasualTournament = PlainRecord<rest.CasualTournament>;
export type TournamentFillRate = PlainRecord<rest.TournamentFillRate>;
/** The terms of a battle or tournament that the player has seen, in rupees. The server compares them at the join. */
export type SeenTerms = PlainRecord<rest.SeenTerms>;
export type UserInfo = PlainRecord<rest.UserInfo>;
export type TournamentJoinWithdrawResponse = PlainRecord<rest.TournamentJoinWithdrawResponse>;
export type UpsellResponse = PlainRecord<rest.UpsellResponse>;
