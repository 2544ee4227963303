import type { RequestHandler } from 'express';
import { log } from '@/protocol/log';
import { sidOf } from '../accounts/sessions';
import type { World } from '../world';

// Only the headers that the app sets itself are logged.
const APP_HEADERS = ['app-type', 'app-type-id', 'app-version', 'bundle-version'];
const isLogged = (path: string) => /^\/(api|bfm|cacheApi|files)\//.test(path);

/** Logs every call of the app once it is answered or aborted. Tests read this log under /control. */
export const logRequests =
  (world: World): RequestHandler =>
  (request, response, next) => {
    if (isLogged(request.path)) {
      const { method, path, query } = request;
      response.once('close', () => {
        const headers = Object.fromEntries(APP_HEADERS.map((name) => [name, request.get(name) ?? '']));
        const body = Buffer.isBuffer(request.body) ? `${request.body.length} bytes` : request.body;
        const userId = world.sessions.userOf(sidOf(request));
        // 0 if the request was aborted.
        const status = response.writableEnded ? response.statusCode : 0;
        const entry = { method, path, query: query as Record<string, string>, headers, body, userId, status };
        try {
          world.logs.request(entry);
        } catch (failure) {
          // Deeply nested arrays can be parsed, but not serialised again.
          log.error('A call was not logged:', failure);
        }
      });
    }
    next();
  };
