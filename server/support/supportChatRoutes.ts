import { randomUUID } from 'node:crypto';
import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';

/** Returns the token with which the app opens the support chat. */
export const supportChatRoutes: Feature = (world, app) => {
  app.get('/api/connect/chatbot', requireSession(world, 401), (_request, response) => {
    succeed(response, { payload: { token: randomUUID() } });
  });
};
