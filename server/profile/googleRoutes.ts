import type { Account } from '../accounts/accounts';
import type { Feature } from '../Feature';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { localhostOnly } from '../http/localhostOnly';
import { googlePage } from './googlePage';
import { GoogleTokens } from './googleTokens';

/**
 * Verifying a player's email address: a stand-in for the email provider's sign-in, and the call that saves the address.
 */
export const googleRoutes: Feature = (world, app) => {
  const tokens = new GoogleTokens();
  world.control.on('googleToken', ({ email }) => ({ token: tokens.issue(email) }));

  // Anyone could claim any address here, so this sign-in is closed to other machines.
  app.use('/google-account', localhostOnly);
  app.get('/google-account', (_request, response) => {
    response.set({ 'Content-Security-Policy': "frame-ancestors 'self'" }).send(googlePage);
  });
  app.post('/google-account', readJson, (request, response) => {
    response.json({ token: tokens.issue(String(request.body?.email)) });
  });

  app.post('/api/user/addGoogle', readJson, requireSession(world), (request, response) => {
    const account = world.accounts.find(response.locals.userId) as Account;
    const email = tokens.redeem(String(request.body?.googleAuthToken));
    if (!email) return void refuse(response, { code: 400, message: 'Google did not confirm this address.' }, 400);
    const owner = world.accounts.findByVerifiedEmail(email);
    if (owner && owner !== account) {
      return void refuse(response, { code: 400, message: 'Another player uses this address already.' }, 400);
    }
    Object.assign(account, { email, isEmailVerified: true });
    succeed(response, { email });
  });
};
