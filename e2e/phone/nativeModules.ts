import { randomUUID } from 'node:crypto';
import { Agent, type IncomingHttpHeaders, request } from 'node:http';
import { gzipSync } from 'node:zlib';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { type RawData, WebSocket } from 'ws';

/**
 * Lets the phone app reach the local server from a test (`app.test.tsx`). On a phone, React Native's `fetch` and
 * `WebSocket` call native modules, which don't exist here. These mocks have the same functions and events, and send the
 * requests with Node. Like the native modules, they store cookies.
 */

interface RequestBody {
  string?: string;
  base64?: string;
}

/** Response bodies that are requested as blobs stay on the native side, which returns their text on demand. */
const blobContents = new Map<string, Buffer>();
function storeBlob(content: Buffer) {
  const blobId = randomUUID();
  blobContents.set(blobId, content);
  return { blobId, offset: 0, size: content.length };
}
const fileReader = {
  readAsText: async ({ blobId }: { blobId: string }) => blobContents.get(blobId)?.toString('utf8') ?? '',
  readAsDataURL: async ({ blobId }: { blobId: string }) =>
    `data:;base64,${blobContents.get(blobId)?.toString('base64')}`,
};

const cookies = new Map<string, string>();
const agent = new Agent({ keepAlive: false });
/** Requests and sockets, by the ids that React Native uses for them. */
const requests = new Map<number, { destroy(): void }>();
const sockets = new Map<number, WebSocket>();
let isClosed = false;
/** Sends an event from the "native" side to React Native. */
const emitEvent = (event: string, payload: unknown) => !isClosed && DeviceEventEmitter.emit(event, payload);

function storeCookies({ 'set-cookie': newCookies = [] }: IncomingHttpHeaders) {
  for (const cookie of newCookies) {
    const [pair = ''] = cookie.split(';');
    const [name = '', value = ''] = pair.split('=');
    if (value) cookies.set(name, value);
    else cookies.delete(name);
  }
}

const ENCODINGS = { text: 'utf8', base64: 'base64' } as const;

/** The arguments of `sendRequest` on Android, where React Native's JavaScript chooses the request's id. */
type AndroidRequest = [
  method: string,
  url: string,
  id: number,
  headers: [string, string][],
  body: RequestBody,
  responseType: keyof typeof ENCODINGS | 'blob',
];
/** The first argument of `sendRequest` on iOS, where the native side chooses the id. */
interface IphoneRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: RequestBody;
  responseType: AndroidRequest[5];
}
let lastIphoneId = 0;

function send(...[method, url, id, headers, body, responseType]: AndroidRequest) {
  const cookie = [...cookies].map((pair) => pair.join('=')).join('; ');
  const emit = (event: string, ...payload: unknown[]) => emitEvent(event, [id, ...payload]);
  const isTimeout = false;
  const complete = (error: string) => emit('didCompleteNetworkResponse', error, isTimeout);
  const sent = request(
    url,
    { method, agent, headers: { ...Object.fromEntries(headers), ...(cookie && { cookie }) } },
    async (response) => {
      storeCookies(response.headers);
      const chunks: Buffer[] = [];
      for await (const chunk of response) chunks.push(chunk);
      emit('didReceiveNetworkResponse', response.statusCode, response.headers, url);
      const content = Buffer.concat(chunks);
      const data = responseType === 'blob' ? storeBlob(content) : content.toString(ENCODINGS[responseType]);
      emit('didReceiveNetworkData', data);
      complete('');
    },
  );
  sent.once('error', ({ message }) => complete(message));
  // The app sets the header for gzip but doesn't compress the text: the native side does.
  const needsGzip = headers.some((header) => header.join().toLowerCase() === 'content-encoding,gzip');
  const text = body.string !== undefined && needsGzip ? gzipSync(body.string) : body.string;
  sent.end(body.base64 ? Buffer.from(body.base64, 'base64') : text);
  requests.set(id, sent);
}

const networking = {
  sendRequest(...args: AndroidRequest | [IphoneRequest, setId: (id: number) => void]) {
    const isAndroid = args.length !== 2;
    if (isAndroid) return send(...args);
    const [{ method, url, headers, data, responseType }, setId] = args;
    lastIphoneId += 1;
    setId(lastIphoneId);
    send(method, url, lastIphoneId, Object.entries(headers), data, responseType);
  },
  abortRequest: (id: number) => requests.get(id)?.destroy(),
  clearCookies(done: (areCleared: boolean) => void) {
    cookies.clear();
    done(true);
  },
  addListener() {},
  removeListeners() {},
};

const webSockets = {
  connect(url: string, _protocols: string[] | null, _options: object, id: number) {
    const socket = new WebSocket(url);
    const emit = (event: string, payload: object) => emitEvent(event, { id, ...payload });
    socket.on('open', () => emit('websocketOpen', { protocol: '' }));
    socket.on('message', (data: RawData, isBinary) => {
      const text = (data as Buffer).toString(isBinary ? 'base64' : 'utf8');
      emit('websocketMessage', { type: isBinary ? 'binary' : 'text', data: text });
    });
    socket.on('close', (code, reason) => emit('websocketClosed', { code, reason: reason.toString() }));
    socket.on('error', ({ message }) => emit('websocketFailed', { message }));
    sockets.set(id, socket);
  },
  send: (text: string, id: number) => sockets.get(id)?.send(text),
  sendBinary: (base64: string, id: number) => sockets.get(id)?.send(Buffer.from(base64, 'base64')),
  /** Ignores a socket that is still connecting, as Android's native module does. */
  close(code: number, reason: string, id: number) {
    const socket = sockets.get(id);
    if (socket?.readyState === WebSocket.OPEN) socket.close(code, reason);
  },
  ping() {},
  addListener() {},
  removeListeners() {},
};

const netInfo = {
  getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true, details: null }),
  configure() {},
  addListener() {},
  removeListeners() {},
};

/** Installs the mocks. Must run before the app loads. */
export function installNativeModules() {
  const modules = {
    Networking: networking,
    WebSocketModule: webSockets,
    RNCNetInfo: netInfo,
    FileReaderModule: fileReader,
  };
  for (const [name, value] of Object.entries(modules)) Object.defineProperty(NativeModules, name, { value });
  // Installs React Native's own XMLHttpRequest, fetch and WebSocket, which use these modules.
  require('react-native/Libraries/Core/setUpXHR');
}

/** Ends all requests and sockets. No event is sent afterwards, because the app is gone by then. */
export function closeNativeModules() {
  isClosed = true;
  for (const pending of requests.values()) pending.destroy();
  for (const socket of sockets.values()) socket.terminate();
}
