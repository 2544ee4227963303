import { randomUUID } from 'node:crypto';
import { Agent, type IncomingHttpHeaders, request } from 'node:http';
import { gzipSync } from 'node:zlib';
import { DeviceEventEmitter, NativeModules } from 'react-native';
import { type RawData, WebSocket } from 'ws';

/**
 * Replaces the native modules for requests and sockets, and keeps cookies as they do. Node does the work, and React
 * Native's own code runs between these modules and the app.
 */

interface RequestBody {
  string?: string;
  base64?: string;
}

/** Response bodies that are requested as blobs stay on the native side, which returns their text on demand. */
const blobs = new Map<string, Buffer>();
function storeBlob(content: Buffer) {
  const blobId = randomUUID();
  blobs.set(blobId, content);
  return { blobId, offset: 0, size: content.length };
}
const fileReader = {
  readAsText: async ({ blobId }: { blobId: string }) => blobs.get(blobId)?.toString('utf8') ?? '',
  readAsDataURL: async ({ blobId }: { blobId: string }) => `data:;base64,${blobs.get(blobId)?.toString('base64')}`,
};

const cookies = new Map<string, string>();
const agent = new Agent({ keepAlive: false });
const calls = new Map<number, { destroy(): void }>();
const sockets = new Map<number, WebSocket>();
let isOn = true;
const emitEvent = (event: string, payload: unknown) => isOn && DeviceEventEmitter.emit(event, payload);

function storeCookies({ 'set-cookie': set = [] }: IncomingHttpHeaders) {
  for (const cookie of set) {
    const [pair = ''] = cookie.split(';');
    const [name = '', value = ''] = pair.split('=');
    if (value) cookies.set(name, value);
    else cookies.delete(name);
  }
}

const ENCODINGS = { text: 'utf8', base64: 'base64' } as const;

/** The arguments on Android, where JavaScript numbers the requests. On iOS the native side does. */
type AndroidCall = [
  method: string,
  url: string,
  id: number,
  headers: [string, string][],
  body: RequestBody,
  responseType: keyof typeof ENCODINGS | 'blob',
];
interface IphoneCall {
  method: string;
  url: string;
  headers: Record<string, string>;
  data: RequestBody;
  responseType: AndroidCall[5];
}
let lastIphoneCall = 0;

function send(...[method, url, id, headers, body, responseType]: AndroidCall) {
  const cookie = [...cookies].map((pair) => pair.join('=')).join('; ');
  const emit = (event: string, ...payload: unknown[]) => emitEvent(event, [id, ...payload]);
  const call = request(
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
      emit('didCompleteNetworkResponse', '', false);
    },
  );
  call.once('error', ({ message }) => emit('didCompleteNetworkResponse', message, false));
  // If the app only sets the gzip header, the native side compresses the text.
  const isLabelled = headers.some((header) => header.join().toLowerCase() === 'content-encoding,gzip');
  const text = body.string !== undefined && isLabelled ? gzipSync(body.string) : body.string;
  call.end(body.base64 ? Buffer.from(body.base64, 'base64') : text);
  calls.set(id, call);
}

const networking = {
  sendRequest(...args: AndroidCall | [IphoneCall, setId: (id: number) => void]) {
    if (args.length !== 2) return send(...args);
    const [{ method, url, headers, data, responseType }, setId] = args;
    lastIphoneCall += 1;
    setId(lastIphoneCall);
    send(method, url, lastIphoneCall, Object.entries(headers), data, responseType);
  },
  abortRequest: (id: number) => calls.get(id)?.destroy(),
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
  /** The native side closes only open sockets: one that is still connecting carries on. */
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

/** Must run before the app loads. */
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
  isOn = false;
  for (const call of calls.values()) call.destroy();
  for (const socket of sockets.values()) socket.terminate();
}
