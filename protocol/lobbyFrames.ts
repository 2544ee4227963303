import type { DescMessage, MessageShape } from '@bufbuild/protobuf';
import {
  BattleMatchStatusSchema,
  ContestCommsStatusSchema,
  ContestFloatingTileSchema,
  ContestMatchmakingUpdateSchema,
  ContestUpdateSchema,
  OnlineCountResponseSchema,
  PingRequestSchema,
  PingResponseSchema,
  RematchRequestSchema,
  TemplateTilesUpdateSchema,
  TournamentByeSchema,
  TournamentNotificationSchema,
  TournamentRoundSchema,
  WSMessageSchema,
} from './generated/lobby_pb';
import { MessageType } from './lobbyValues';
import { decodeRecord, encodeRecord, type PlainRecord, type RecordInit, toRupees } from './plainRecords';

// Encodes and decodes the messages on the lobby socket ("frames"): an id, a type and, for most types, a body.

/** The format of the body, by frame type. Types that are missing here have no body. */
const BODIES = {
  [MessageType.BATTLE_MATCH_STATUS]: BattleMatchStatusSchema,
  [MessageType.PING_REQUEST]: PingRequestSchema,
  [MessageType.PING_RESPONSE]: PingResponseSchema,
  [MessageType.REMATCH_REQUEST]: RematchRequestSchema,
  [MessageType.TOURNAMENT_NOTIFICATION]: TournamentNotificationSchema,
  [MessageType.TOURNAMENT_ROUND_START]: TournamentRoundSchema,
  [MessageType.TOURNAMENT_BYE]: TournamentByeSchema,
  [MessageType.ONLINE_COUNT_RESPONSE]: OnlineCountResponseSchema,
  [MessageType.TEMPLATE_UPDATE]: TemplateTilesUpdateSchema,
  [MessageType.CONTEST_UPDATE]: ContestUpdateSchema,
  [MessageType.CONTEST_FLOATING_TILE]: ContestFloatingTileSchema,
  [MessageType.CONTEST_MATCHMAKING_UPDATE]: ContestMatchmakingUpdateSchema,
  [MessageType.CONTEST_COMMS_STATUS]: ContestCommsStatusSchema,
} as const;

type Bodies = typeof BODIES;

/** The body of a received frame of this type; undefined if it has none. */
export type LobbyBody<Type extends MessageType> = Type extends keyof Bodies
  ? PlainRecord<MessageShape<Bodies[Type]>>
  : undefined;
/** The body that a sender passes. Omitted fields are not sent. */
export type LobbyBodyInit<Type extends MessageType> = Type extends keyof Bodies
  ? RecordInit<MessageShape<Bodies[Type]>>
  : Record<string, never>;

/** A received frame; `message` is its body. `switch (frame.type)` narrows the type of `message`. */
export type LobbyFrame = {
  [Type in MessageType]: { uniqueMessageId: string; type: Type; message: LobbyBody<Type> };
}[MessageType];

/** Throws if a value does not fit its field, so that no invalid frame is sent. */
export function encodeLobbyFrame<Type extends MessageType>(
  type: Type,
  body: LobbyBodyInit<Type>,
  uniqueMessageId = String(Date.now()),
) {
  const schema = schemaOf(type);
  const message = schema && encodeRecord(schema, body);
  return encodeRecord(WSMessageSchema, { uniqueMessageId, type, message });
}

/** Throws if the bytes are not a frame. A frame of an unknown type has no body. `toRupees` removes rounding errors. */
export function decodeLobbyFrame(bytes: Uint8Array): LobbyFrame {
  const { uniqueMessageId, type, message } = decodeRecord(WSMessageSchema, bytes);
  const schema = schemaOf(type);
  return { uniqueMessageId, type, message: schema && decodeRecord(schema, message, toRupees) } as LobbyFrame;
}

const schemaOf = (type: number): DescMessage | undefined => (BODIES as Partial<Record<number, DescMessage>>)[type];
