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

const BINARY = 'application/octet-stream';

/** Must come before what reads the request's record. */
export const readBinary = express.raw({ type: BINARY, limit: '64kb' });

/** Undefined when the body is no such record. */
export function recordOf<Name extends RestPayloadName>(request: Request, name: Name): RestPayload<Name> | undefined {
  if (!Buffer.isBuffer(request.body)) return undefined;
  try {
    return decodeRestPayload(name, decodeRestEnvelope(new Uint8Array(request.body)).eventSpecificData);
  } catch {
    return undefined;
  }
}

/** The app counts a reply without a header as a failure. */
export function succeedWith<Name extends RestPayloadName>(
  response: Response,
  name: Name,
  record: RestPayloadInit<Name>,
) {
  const eventSpecificData = encodeRestPayload(name, record);
  response.type(BINARY).send(Buffer.from(encodeRestEnvelope({ resHeader: { isError: false }, eventSpecificData })));
}

/** The player reads the text. */
export const failWith = (response: Response, error: string) =>
  response.type(BINARY).send(Buffer.from(encodeRestEnvelope({ resHeader: { isError: true, error } })));
