import { deviceId, deviceInfo } from '@/device/deviceInfo';
import type { RestPayload, RestPayloadInit, RestPayloadName } from '@/protocol/lobbyRest';
import type { REST_MESSAGE_TYPE } from '@/protocol/lobbyValues';
import { APP_VERSION } from '@/src/core/environment';
import { Logger } from '@/src/core/Logger';
import { httpRequest, type LobbyResult } from './httpRequest';
import { READ_ONLY_POSTS } from './lobbyApis';

const BINARY = { 'Content-Type': 'application/octet-stream' };

/** Loaded on demand, so that the first screen doesn't wait for the code that encodes and decodes messages. */
const loadCodec = () => import('@/protocol/lobbyRest');
type Codec = Awaited<ReturnType<typeof loadCodec>>;

interface ProtoCall<RequestName extends RestPayloadName, ResponseName extends RestPayloadName> {
  messageType: REST_MESSAGE_TYPE;
  /** The names of the protobuf messages, such as "GameSelectRequest". */
  requestName: RequestName;
  responseName: ResponseName;
  request: RestPayloadInit<RequestName>;
}

/** Wraps an encoded request in the envelope that the servers expect (MOGMessage), with the device's details. */
async function encodeMOGMessage(codec: Codec, messageType: REST_MESSAGE_TYPE, eventSpecificData: Uint8Array) {
  const { manufacturer, osVersion } = deviceInfo();
  // The servers expect the manufacturer as `deviceModel`, and `isFreeApp: false` from every edition.
  const details = {
    deviceID: await deviceId(),
    deviceModel: manufacturer,
    deviceVersion: osVersion,
    appVersion: APP_VERSION,
    isFreeApp: false,
  };
  const reqHeader = { details, version: APP_VERSION, timestamp: new Date().toISOString() };
  return codec.encodeRestEnvelope({ reqHeader, messageType, eventSpecificData });
}

/** Makes a protobuf call. Never throws: if the request doesn't fit its type, it returns an error and sends nothing. */
export async function protoPostRequest<RequestName extends RestPayloadName, ResponseName extends RestPayloadName>(
  url: string,
  { messageType, requestName, responseName, request }: ProtoCall<RequestName, ResponseName>,
): Promise<LobbyResult<RestPayload<ResponseName>>> {
  try {
    const codec = await loadCodec();
    const body = await encodeMOGMessage(codec, messageType, codec.encodeRestPayload(requestName, request));
    const onlyReads = READ_ONLY_POSTS.includes(url);
    const reply = await httpRequest({ url, data: body, method: 'post', headers: BINARY, onlyReads });
    return decodeResponse(codec, new Uint8Array(reply.data), responseName);
  } catch (failure) {
    return { isError: true, message: failure instanceof Error ? failure.message : String(failure) };
  }
}

function decodeResponse<ResponseName extends RestPayloadName>(
  codec: Codec,
  bytes: Uint8Array,
  responseName: ResponseName,
): LobbyResult<RestPayload<ResponseName>> {
  try {
    const { resHeader, eventSpecificData } = codec.decodeRestEnvelope(bytes);
    if (resHeader?.isError) return { isError: true, message: resHeader.error, isRefused: true };
    if (resHeader) return { isError: false, data: codec.decodeRestPayload(responseName, eventSpecificData) };
  } catch (failure) {
    Logger.write('unable to decode message, Error :: ', failure, ' type :: ', responseName);
  }
  // The response was a web page, or a refusal in another format. `lobbyCalls.ts` adds a general message.
  return { isError: true, message: '' };
}
