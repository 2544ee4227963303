import { Router } from 'express';
import { readJson } from '../http/envelope';
import type { World } from '../world';

const OWN_ADDRESSES = ['127.0.0.1', '::1', '::ffff:127.0.0.1'];
const OWN_HOST = /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Levers and logs for tests, open to this machine's own pages and programs alone. */
export function controlRoutes(world: World): Router {
  const router = Router();
  router.use((request, response, next) => {
    const { origin } = request.headers;
    const isOwnPage = origin === undefined || OWN_HOST.test(origin.replace(/^https?:\/\//, ''));
    const isOwn =
      OWN_ADDRESSES.includes(request.socket.remoteAddress ?? '') && OWN_HOST.test(request.headers.host ?? '');
    if (isOwn && isOwnPage) next();
    else response.status(403).end();
  });
  router.get('/requests', (_request, response) => void response.json(world.logs.requests));
  router.get('/events', (_request, response) => void response.json(world.logs.events));
  router.post('/:command', readJson, async (request, response) => {
    const result = world.control.run(request.params.command, request.body);
    if (result) response.json((await result.answer) ?? {});
    else response.status(404).json({ error: `No command "${request.params.command}"` });
  });
  return router;
}
