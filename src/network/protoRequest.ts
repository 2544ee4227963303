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

/** The request, and the type of record that the response contains. */
interface ProtoCall<Asked extends RestPayloadName, Answer extends RestPayloadName> {
  messageType: REST_MESSAGE_TYPE;
  payload: Asked;
  record: RestPayloadInit<Asked>;
  answer: Answer;
}

async function encodeMOGMessage(codec: Codec, messageType: REST_MESSAGE_TYPE, eventSpecificData: Uint8Array) {
  const { manufacturer, osVersion } = deviceInfo();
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

/** Never throws. A record that does not fit is not sent; a response that cannot be decoded is a failure. */
export async function protoPostRequest<Asked extends RestPayloadName, Answer extends RestPayloadName>(
  url: string,
  { messageType, payload, record, answer }: ProtoCall<Asked, Answer>,
): Promise<LobbyResult<RestPayload<Answer>>> {
  try {
    const codec = await loadCodec();
    const body = await encodeMOGMessage(codec, messageType, codec.encodeRestPayload(payload, record));
    const onlyReads = READ_ONLY_POSTS.includes(url);
    const reply = await httpRequest({ url, data: body, method: 'post', headers: BINARY, onlyReads });
    return read(codec, new Uint8Array(reply.data), answer);
  } catch (failure) {
    return { isError: true, message: failure instanceof Error ? failure.message : String(failure) };
  }
}

function read<Answer extends RestPayloadName>(
  codec: Codec,
  bytes: Uint8Array,
  answer: Answer,
): LobbyResult<RestPayload<Answer>> {
  try {
    const { resHeader, eventSpecificData } = codec.decodeRestEnvelope(bytes);
    if (resHeader?.isError) return { isError: true, message: resHeader.error, isRefused: true };
    if (resHeader) return { isError: false, data: codec.decodeRestPayload(answer, eventSpecificData) };
  } catch (failure) {
    Logger.write('unable to decode message, Error :: ', failure, ' type :: ', answer);
  }
  // The response was a web page, or a refusal in another format.
  return { isError: true, message: '' };
}
