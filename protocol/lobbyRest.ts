import type { MessageShape } from '@bufbuild/protobuf';
import {
  BattleJoinResponseErrorDataSchema,
  CasualTournamentListResponseSchema,
  CasualTournamentSchema,
  GameSelectRequestSchema,
  GameSelectResponseSchema,
  JoinRequestSchema,
  JoinResponseSchema,
  LeaveBattleSchema,
  type MOGMessage,
  MOGMessageSchema,
  MyGamesContentSchema,
  TournamentJoinWithdrawResponseSchema,
  TournamentSelectRequestSchema,
  UpsellRequestSchema,
  UpsellResponseSchema,
} from './generated/lobbyRest_pb';
import { decodeRecord, encodeRecord, type PlainRecord, type RecordInit, toRupees } from './plainRecords';

// Encodes and decodes the lobby's HTTP calls whose bodies are protobuf messages: an envelope (`MOGMessage`) with a
// header, and in `eventSpecificData` the payload, which is encoded separately.

/** The format of each payload, by name. */
const PAYLOADS = {
  GameSelectRequest: GameSelectRequestSchema,
  GameSelectResponse: GameSelectResponseSchema,
  UpsellRequest: UpsellRequestSchema,
  UpsellResponse: UpsellResponseSchema,
  TournamentSelectRequest: TournamentSelectRequestSchema,
  CasualTournamentListResponse: CasualTournamentListResponseSchema,
  CasualTournament: CasualTournamentSchema,
  TournamentJoinWithdrawResponse: TournamentJoinWithdrawResponseSchema,
  JoinRequest: JoinRequestSchema,
  JoinResponse: JoinResponseSchema,
  LeaveBattle: LeaveBattleSchema,
  BattleJoinResponseErrorData: BattleJoinResponseErrorDataSchema,
  MyGamesContent: MyGamesContentSchema,
} as const;

type Payloads = typeof PAYLOADS;

export type RestPayloadName = keyof Payloads;
export type RestPayload<Name extends RestPayloadName> = PlainRecord<MessageShape<Payloads[Name]>>;
export type RestPayloadInit<Name extends RestPayloadName> = RecordInit<MessageShape<Payloads[Name]>>;
type RestEnvelope = PlainRecord<MOGMessage>;

// The encoders throw if a value does not fit its field, the decoders if the bytes are not a message of this format.
// `toRupees` removes the rounding errors of amounts.

export const encodeRestEnvelope = (envelope: RecordInit<MOGMessage>) => encodeRecord(MOGMessageSchema, envelope);

export const decodeRestEnvelope = (bytes: Uint8Array): RestEnvelope => decodeRecord(MOGMessageSchema, bytes);

export const encodeRestPayload = <Name extends RestPayloadName>(name: Name, record: RestPayloadInit<Name>) =>
  encodeRecord<Payloads[Name]>(PAYLOADS[name], record);

export const decodeRestPayload = <Name extends RestPayloadName>(name: Name, bytes: Uint8Array) =>
  decodeRecord<Payloads[Name]>(PAYLOADS[name], bytes, toRupees);
