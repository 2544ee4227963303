// With live reload, the page is served by the bundler. This forwards the page's other requests to the local server.
const http = require('node:http');
const net = require('node:net');

const HOST = '127.0.0.1';
const PORT = Number(process.env.PORT ?? 4000);
const SERVICES = 'api|app-download|bfm|cacheApi|consent|control|events|google-account|one-tap|payment-sdk|sms';
const FILES = 'files|fonts|generate_204|invoices|videos';
const WEB_PAGES =
  'app|faqs|freshdesk.html|get-app|gst-policy|help|mission-month|privacy-policy|terms-and-conditions|zariviruzeze_haptik.html';
const SOCKETS = 'lobby|v2|table';

const isOneOf = (names) => {
  const pattern = new RegExp(`^/+(${names})(/|\\?|$)`);
  return (url) => pattern.test(url);
};
const isForServer = isOneOf([SERVICES, FILES, WEB_PAGES].join('|'));
const isOurSocket = isOneOf(SOCKETS);

function passRequest(request, response) {
  const { method, headers, url } = request;
  const passed = http.request({ port: PORT, host: HOST, method, headers, path: url }, (answer) => {
    response.writeHead(answer.statusCode, answer.headers);
    answer.pipe(response);
  });
  passed.on('error', () => response.writeHead(502).end());
  request.pipe(passed);
}

function passSocket({ method, url, rawHeaders }, socket, head) {
  const server = net.connect(PORT, HOST, () => {
    const headers = rawHeaders.map((text, at) => text + (at % 2 ? '\r\n' : ': ')).join('');
    server.write(`${method} ${url} HTTP/1.1\r\n${headers}\r\n`);
    server.write(head);
    server.pipe(socket).pipe(server);
  });
  server.on('error', () => socket.destroy());
  socket.on('error', () => server.destroy());
}

const patched = new WeakSet();

/** The bundler closes all sockets but its own, so ours are handled before it sees them. */
function takeSockets(bundler) {
  if (patched.has(bundler)) return;
  patched.add(bundler);
  const listeners = bundler.listeners('upgrade');
  bundler.removeAllListeners('upgrade');
  bundler.on('upgrade', (...upgrade) => {
    if (isOurSocket(upgrade[0].url)) passSocket(...upgrade);
    else for (const listener of listeners) listener.apply(bundler, upgrade);
  });
}

const devProxy = (bundle) => (request, response, next) => {
  takeSockets(request.socket.server);
  if (isForServer(request.url)) passRequest(request, response);
  else bundle(request, response, next);
};

module.exports = { isForServer, devProxy };
