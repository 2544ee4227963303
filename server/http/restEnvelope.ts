import express, { type Request, type Response } from 'express';
import {
  decodeRestEnvelope,
  decodeRestPayload,
  encodeRestEnvelope,
  encodeRestPayload,
  type RestPayload,
  type RestPayloadInit,
  type RestPayloadName,
} from '@/protocol/lobbyRest';

// For the lobby's HTTP calls that use protobuf records instead of JSON (`protocol/lobbyRest.ts`).

const BINARY = 'application/octet-stream';

/** Reads the request's body, for `decodeRecord`. Must run before any other middleware that reads it. */
export const readBinary = express.raw({ type: BINARY, limit: '64kb' });

/** Decodes the request's record. Returns undefined if the body is not a valid one. */
export function decodeRecord<Name extends RestPayloadName>(
  request: Request,
  name: Name,
): RestPayload<Name> | undefined {
  if (!Buffer.isBuffer(request.body)) return undefined;
  try {
    return decodeRestPayload(name, decodeRestEnvelope(new Uint8Array(request.body)).eventSpecificData);
  } catch {
    return undefined;
  }
}

/** Sends a record as a successful response. The header is required: without it, the app assumes a failure. */
export function succeedWith<Name extends RestPayloadName>(
  response: Response,
  name: Name,
  record: RestPayloadInit<Name>,
) {
  const eventSpecificData = encodeRestPayload(name, record);
  response.type(BINARY).send(Buffer.from(encodeRestEnvelope({ resHeader: { isError: false }, eventSpecificData })));
}

/** Sends a failure. The app shows the text to the player. */
export const failWith = (response: Response, error: string) =>
  response.type(BINARY).send(Buffer.from(encodeRestEnvelope({ resHeader: { isError: true, error } })));
