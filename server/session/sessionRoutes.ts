import { sidOf } from '../accounts/sessions';
import { userData } from '../accounts/userData';
import type { Feature } from '../Feature';
import { refuse, requireSession, succeed } from '../http/envelope';

/** Returns the signed-in user's data when the app starts, and signs out. The sign-in itself is in `login/`. */
export const sessionRoutes: Feature = (world, app) => {
  world.control.on('signIn', ({ mobile }) => {
    const { userId } = world.accounts.findByMobile(mobile) ?? world.accounts.create(mobile);
    return { userId, sid: world.sessions.start(userId) };
  });
  world.control.on('expireSessions', ({ userId }) => world.sessions.endAllOf(userId));

  app.get('/api/user/session', requireSession(world), (request, response) => {
    const account = world.accounts.find(response.locals.userId);
    if (!account) return void refuse(response, { code: 401, message: 'Session got expired' });
    succeed(response, { loggedInUserId: account.userId, sid: sidOf(request), ...userData(account) });
  });

  app.post('/api/auth/logout', (request, response) => {
    const sid = sidOf(request);
    if (sid) world.sessions.end(sid);
    // The cookie is not cleared. It is worthless now, and a late response could delete the cookie of a newer session.
    succeed(response);
  });
};
