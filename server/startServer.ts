import { createServer, type Server } from 'node:http';
import express from 'express';
import { controlledAnswers } from './control/controlledAnswers';
import { controlRoutes } from './control/controlRoutes';
import { features } from './features';
import { appFiles } from './files/appFiles';
import { answerErrors } from './http/answerErrors';
import { ownPagesOnly } from './http/ownPagesOnly';
import { spareAnswers } from './http/spareAnswers';
import { logRequests } from './logs/logRequests';
import { createWorld, type World } from './world';

interface ServerOptions {
  port: number;
  host: string;
  /** Everything here trusts this machine: other machines may connect only when somebody says so. */
  allowNetwork?: boolean;
  /** Leaves out of the services' answers what is 0, false or empty, and lets the good ones greet, as many real ones do. */
  isSpare?: boolean;
}

const OWN_ADDRESSES = ['127.0.0.1', '::1', 'localhost'];

export async function startServer({
  port,
  host,
  allowNetwork,
  isSpare,
}: ServerOptions): Promise<{ world: World; http: Server }> {
  if (!allowNetwork && !OWN_ADDRESSES.includes(host)) {
    throw new Error(`${host} would open this test server to other machines. Set ALLOW_NETWORK=1 if that is meant.`);
  }
  const world = createWorld();
  const app = express();
  app.disable('x-powered-by');
  app.set('etag', false);
  // Some of the app's addresses join a base and a path that both have the slash.
  app.use((request, _response, next) => {
    request.url = request.url.replace(/^\/{2,}/, '/');
    next();
  });
  app.use(['/api', '/bfm'], ownPagesOnly);
  app.use('/control', controlRoutes(world));
  app.use(logRequests(world), controlledAnswers(world));
  if (isSpare) app.use(['/api', '/bfm', '/cacheApi'], spareAnswers);
  for (const feature of features) feature(world, app);
  app.use(appFiles());
  app.use(answerErrors);

  const http = createServer(app);
  // After the usual five seconds a test on a busy machine would call again just as its connection ends.
  http.keepAliveTimeout = 0;
  http.on('upgrade', (request, socket, head) => world.sockets.upgrade(request, socket, head));
  await new Promise<void>((resolve, reject) => {
    http.once('error', reject);
    http.listen(port, host, resolve);
  });
  return { world, http };
}
