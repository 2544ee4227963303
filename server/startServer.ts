import { createServer, type Server } from 'node:http';
import express from 'express';
import { controlRoutes } from './control/controlRoutes';
import { mockResponses } from './control/mockResponses';
import { features } from './features';
import { appFiles } from './files/appFiles';
import { errorHandler } from './http/errorHandler';
import { sameOriginOnly } from './http/sameOriginOnly';
import { sparseResponses } from './http/sparseResponses';
import { logRequests } from './logs/logRequests';
import { createWorld, type World } from './world';

interface ServerOptions {
  port: number;
  host: string;
  /** The server trusts everything on this machine, so other machines may connect only if this is set. */
  allowNetwork?: boolean;
  /** For tests: omits response fields that are 0, false or empty, and adds a `message` that isn't an error. */
  omitEmptyFields?: boolean;
}

const LOCAL_ADDRESSES = ['127.0.0.1', '::1', 'localhost'];

/** Starts a local server with an empty state of its own. With port 0, the system chooses a free port. */
export async function startServer({
  port,
  host,
  allowNetwork,
  omitEmptyFields,
}: ServerOptions): Promise<{ world: World; http: Server }> {
  if (!allowNetwork && !LOCAL_ADDRESSES.includes(host)) {
    throw new Error(`${host} would open this test server to other machines. Set ALLOW_NETWORK=1 if that is intended.`);
  }
  const world = createWorld();
  const app = express();
  app.disable('x-powered-by');
  // Without ETags, a call always gets a full response, never "304 Not Modified".
  app.set('etag', false);
  // The app's URLs have two slashes after the host if both the base URL and the path contain one.
  app.use((request, _response, next) => {
    request.url = request.url.replace(/^\/{2,}/, '/');
    next();
  });
  // A browser that closes a tab to save memory restores it with the responses in its cache, however old they are.
  app.use(['/api', '/bfm', '/cacheApi'], (_request, response, next) => {
    response.set('Cache-Control', 'no-store');
    next();
  });
  // Below /bfm are calls about money, such as withdrawals.
  app.use(['/api', '/bfm'], sameOriginOnly);
  app.use('/control', controlRoutes(world));
  app.use(logRequests(world), mockResponses(world));
  if (omitEmptyFields) app.use(['/api', '/bfm', '/cacheApi'], sparseResponses);
  for (const feature of features) feature(world, app);
  app.use(appFiles());
  app.use(errorHandler);

  const http = createServer(app);
  // 0: never. With the default of five seconds, a test on a busy machine could reuse a connection just as it closes.
  http.keepAliveTimeout = 0;
  http.on('upgrade', (request, socket, head) => world.sockets.upgrade(request, socket, head));
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject);
    http.listen(port, host, resolve);
  });
  return { world, http };
}
