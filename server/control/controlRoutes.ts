import { Router } from 'express';
import { readJson } from '../http/envelope';
import { localhostOnly } from '../http/localhostOnly';
import type { World } from '../world';

/** `/control`: the commands and logs for tests. Only pages and programs on this machine can use them. */
export function controlRoutes(world: World): Router {
  const router = Router();
  router.use(localhostOnly);
  router.get('/requests', (_request, response) => void response.json(world.logs.requests));
  router.get('/events', (_request, response) => void response.json(world.logs.events));
  router.post('/:command', readJson, async (request, response) => {
    const result = world.control.run(request.params.command, request.body);
    if (result) response.json((await result.answer) ?? {});
    else response.status(404).json({ error: `No command "${request.params.command}"` });
  });
  return router;
}
