// With live reload (`npm run dev`), the bundler serves the page and its scripts. This runs inside the bundler, and
// forwards the page's other requests and its sockets to the local server.
const http = require('node:http');
const net = require('node:net');

const HOST = '127.0.0.1';
const PORT = Number(process.env.PORT ?? 4000);
const SERVICES = 'api|app-download|bfm|cacheApi|consent|control|events|google-account|one-tap|payment-sdk|sms';
const FILES = 'files|fonts|generate_204|invoices|videos';
const WEB_PAGES =
  'app|faqs|freshdesk.html|get-app|gst-policy|help|mission-month|privacy-policy|terms-and-conditions|zariviruzeze_haptik.html';
/** The lobby's socket also has the address /v2/lobby. */
const SOCKETS = 'lobby|v2|table';

const startsWithOneOf = (names) => {
  const pattern = new RegExp(`^/+(${names})(/|\\?|$)`);
  return (url) => pattern.test(url);
};
const isForServer = startsWithOneOf([SERVICES, FILES, WEB_PAGES].join('|'));
const isOurSocket = startsWithOneOf(SOCKETS);

function forwardRequest(request, response) {
  const { method, headers, url } = request;
  const forwarded = http.request({ port: PORT, host: HOST, method, headers, path: url }, (reply) => {
    response.writeHead(reply.statusCode, reply.headers);
    reply.pipe(response);
  });
  forwarded.on('error', () => response.writeHead(502).end());
  request.pipe(forwarded);
}

/** Repeats the request that opens the socket, then connects both ends. `head` is what the page has already sent. */
function forwardSocket({ method, url, rawHeaders }, socket, head) {
  const server = net.connect(PORT, HOST, () => {
    // `rawHeaders` lists names and values in turn.
    const headers = rawHeaders.map((text, index) => text + (index % 2 ? '\r\n' : ': ')).join('');
    server.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
    server.write(head);
    server.pipe(socket).pipe(server);
  });
  server.on('error', () => socket.destroy());
  socket.on('error', () => server.destroy());
}

const patchedBundlers = new WeakSet();

/** Handles the app's sockets before the bundler sees them: it would close them, since it only knows its own. */
function interceptSockets(bundler) {
  if (patchedBundlers.has(bundler)) return;
  patchedBundlers.add(bundler);
  const listeners = bundler.listeners('upgrade');
  bundler.removeAllListeners('upgrade');
  bundler.on('upgrade', (...upgrade) => {
    if (isOurSocket(upgrade[0].url)) forwardSocket(...upgrade);
    else for (const listener of listeners) listener.apply(bundler, upgrade);
  });
}

const devProxy = (handleByBundler) => (request, response, next) => {
  // Only a request gives access to the bundler's server. The page always sends some before it opens a socket.
  interceptSockets(request.socket.server);
  if (isForServer(request.url)) forwardRequest(request, response);
  else handleByBundler(request, response, next);
};

module.exports = { isForServer, devProxy };
