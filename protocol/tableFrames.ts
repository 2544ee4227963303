import type { DescMessage, MessageShape } from '@bufbuild/protobuf';
import {
  type baseMessage_AckMode,
  baseMessage_WSMessageSchema,
  c2s_ChatSendSchema,
  c2s_ClientActionSchema,
  c2s_ClientNotificationToServerSchema,
  c2s_DestroyGameObjectSchema,
  c2s_ForceRelayPositionRequestSchema,
  c2s_ForfeitGameSchema,
  c2s_GameObjectsSyncClientToServerSchema,
  c2s_InvokeActionSchema,
  c2s_PingRequestSchema,
  c2s_TurnHandOverSchema,
  c2s_ValidatePositionAndRelaySchema,
  s2c_AcknowledmentSchema,
  s2c_ChatReceiveSchema,
  s2c_ClientActionRelaySchema,
  s2c_ClientNotificationRelaySchema,
  s2c_DestroyGameObjectSchema,
  s2c_EndGameSchema,
  s2c_ForcedPositionUpdateSchema,
  s2c_GameInitSettingsUpdateSchema,
  s2c_GameObjectServVarUpdateSchema,
  s2c_GameObjectsRelayServerToClientSchema,
  s2c_GameResultSchema,
  s2c_GameStateSchema,
  s2c_GameStateServerVarUpdateSchema,
  s2c_GameTipSchema,
  s2c_PingResponseSchema,
  s2c_PlayerGameEndedSchema,
  s2c_PlayerServVarUpdateSchema,
  s2c_PlayerSyncVarUpdateSchema,
  s2c_ServerActionSchema,
  s2c_ServerSpawnOrderSchema,
  s2c_SyncStartGameSchema,
  s2c_scoreInfoSchema,
  s2c_TurnInfoSchema,
} from './generated/table_pb';
import { decodeRecord, encodeRecord, type PlainRecord, type RecordInit } from './plainRecords';
import { CLIENT_MSG_TYPE, SERVER_MSG_TYPE } from './tableMessages';

// Encodes and decodes the messages on the table socket ("frames"). A frame has an id, a type, and a body with fields of
// its own, which `table.proto` defines. The app and the server send different types ("client" and "server" frames).

/** The format of the body, by the type of a frame from the app. `ClientReady` has no body. */
const CLIENT_BODIES = {
  [CLIENT_MSG_TYPE.PingRequest]: c2s_PingRequestSchema,
  [CLIENT_MSG_TYPE.GameObjectsSyncClientToServer]: c2s_GameObjectsSyncClientToServerSchema,
  [CLIENT_MSG_TYPE.InvokeAction]: c2s_InvokeActionSchema,
  [CLIENT_MSG_TYPE.TurnHandOver]: c2s_TurnHandOverSchema,
  [CLIENT_MSG_TYPE.ClientNotificationToServer]: c2s_ClientNotificationToServerSchema,
  [CLIENT_MSG_TYPE.ForceRelayPositionRequest]: c2s_ForceRelayPositionRequestSchema,
  [CLIENT_MSG_TYPE.ValidatePositionAndRelay]: c2s_ValidatePositionAndRelaySchema,
  [CLIENT_MSG_TYPE.DestroyGameObject]: c2s_DestroyGameObjectSchema,
  [CLIENT_MSG_TYPE.ForfeitGame]: c2s_ForfeitGameSchema,
  [CLIENT_MSG_TYPE.ChatSend]: c2s_ChatSendSchema,
  [CLIENT_MSG_TYPE.ClientAction]: c2s_ClientActionSchema,
} as const;

const SERVER_BODIES = {
  [SERVER_MSG_TYPE.Acknowledment]: s2c_AcknowledmentSchema,
  [SERVER_MSG_TYPE.SyncStartGame]: s2c_SyncStartGameSchema,
  [SERVER_MSG_TYPE.TurnInfo]: s2c_TurnInfoSchema,
  [SERVER_MSG_TYPE.GameObjectsRelayServerToClient]: s2c_GameObjectsRelayServerToClientSchema,
  [SERVER_MSG_TYPE.scoreInfo]: s2c_scoreInfoSchema,
  [SERVER_MSG_TYPE.EndGame]: s2c_EndGameSchema,
  [SERVER_MSG_TYPE.GameResult]: s2c_GameResultSchema,
  [SERVER_MSG_TYPE.GameState]: s2c_GameStateSchema,
  [SERVER_MSG_TYPE.ClientNotificationRelay]: s2c_ClientNotificationRelaySchema,
  [SERVER_MSG_TYPE.ForcedPositionUpdate]: s2c_ForcedPositionUpdateSchema,
  [SERVER_MSG_TYPE.ServerSpawnOrder]: s2c_ServerSpawnOrderSchema,
  [SERVER_MSG_TYPE.GameStateServVarUpdate]: s2c_GameStateServerVarUpdateSchema,
  [SERVER_MSG_TYPE.PlayerServVarUpdate]: s2c_PlayerServVarUpdateSchema,
  [SERVER_MSG_TYPE.GameObjectServVarUpdate]: s2c_GameObjectServVarUpdateSchema,
  [SERVER_MSG_TYPE.PingResponse]: s2c_PingResponseSchema,
  [SERVER_MSG_TYPE.ChatReceive]: s2c_ChatReceiveSchema,
  [SERVER_MSG_TYPE.ClientActionRelay]: s2c_ClientActionRelaySchema,
  [SERVER_MSG_TYPE.DestroyGameObject]: s2c_DestroyGameObjectSchema,
  [SERVER_MSG_TYPE.GameInitSettingsUpdate]: s2c_GameInitSettingsUpdateSchema,
  [SERVER_MSG_TYPE.GameTip]: s2c_GameTipSchema,
  [SERVER_MSG_TYPE.PlayerSyncVarUpdate]: s2c_PlayerSyncVarUpdateSchema,
  [SERVER_MSG_TYPE.ServerAction]: s2c_ServerActionSchema,
  [SERVER_MSG_TYPE.PlayerGameEnded]: s2c_PlayerGameEndedSchema,
} as const;

type Bodies = Partial<Record<number, DescMessage>>;
type BodyRecord<Formats extends Bodies, Type> = Type extends keyof Formats
  ? Formats[Type] extends DescMessage
    ? PlainRecord<MessageShape<Formats[Type]>>
    : undefined
  : undefined;
/** The body as it is passed for sending. Omitted fields are not sent. */
type BodyInit<Formats extends Bodies, Type> = Type extends keyof Formats
  ? Formats[Type] extends DescMessage
    ? RecordInit<MessageShape<Formats[Type]>>
    : Record<string, never>
  : Record<string, never>;

type ClientBody<Type extends CLIENT_MSG_TYPE> = BodyRecord<typeof CLIENT_BODIES, Type>;
export type ClientBodyInit<Type extends CLIENT_MSG_TYPE> = BodyInit<typeof CLIENT_BODIES, Type>;
export type ServerBody<Type extends SERVER_MSG_TYPE> = BodyRecord<typeof SERVER_BODIES, Type>;
export type ServerBodyInit<Type extends SERVER_MSG_TYPE> = BodyInit<typeof SERVER_BODIES, Type>;

/** `ackMode` says whether the sender expects an acknowledgement. This game doesn't use it. */
type FrameHeader = { uniqueMessageId: string; ackMode: baseMessage_AckMode };

/** A frame from the app; `message` is its body. `switch (frame.type)` narrows the type of `message`. */
type ClientFrame = {
  [Type in CLIENT_MSG_TYPE]: FrameHeader & { type: Type; message: ClientBody<Type> };
}[CLIENT_MSG_TYPE];
export type ServerFrame = {
  [Type in SERVER_MSG_TYPE]: FrameHeader & { type: Type; message: ServerBody<Type> };
}[SERVER_MSG_TYPE];

// The encoders throw if a value does not fit its field, so that no invalid frame is sent.

export const encodeClientFrame = <Type extends CLIENT_MSG_TYPE>(
  type: Type,
  body: ClientBodyInit<Type>,
  uniqueMessageId: string,
) => encodeFrame(CLIENT_BODIES, type, body, uniqueMessageId);

export const encodeServerFrame = <Type extends SERVER_MSG_TYPE>(
  type: Type,
  body: ServerBodyInit<Type>,
  uniqueMessageId = '',
) => encodeFrame(SERVER_BODIES, type, body, uniqueMessageId);

// The decoders throw if the bytes are not a frame. A frame of an unknown type has no body.

export const decodeClientFrame = (bytes: Uint8Array) => decodeFrame(CLIENT_BODIES, bytes) as ClientFrame;
export const decodeServerFrame = (bytes: Uint8Array) => decodeFrame(SERVER_BODIES, bytes) as ServerFrame;

function encodeFrame(bodies: Bodies, type: number, body: object, uniqueMessageId: string) {
  const schema = bodies[type];
  const message = schema && encodeRecord(schema, body);
  return encodeRecord(baseMessage_WSMessageSchema, { uniqueMessageId, type, message });
}

function decodeFrame(bodies: Bodies, bytes: Uint8Array) {
  const { uniqueMessageId, ackMode, type, message } = decodeRecord(baseMessage_WSMessageSchema, bytes);
  const schema = bodies[type];
  return { uniqueMessageId, ackMode, type, message: schema && decodeRecord(schema, message) };
}
