/*
 * Serves referral codes over HTTP, to check one or attach it to the signed-in account, and answers
 * a control call that finds or creates an account. The rules are kept in `referrals`; the handlers
 * turn its results into responses.
 */
import type { Express } from 'express';
import { sidOf } from '../accounts/sessions';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import type { World } from '../world';
import { type CodeVerdict, DEMO_CODE, type Referrals } from './referrals';

const REFUSALS: Record<Exclude<CodeVerdict, 'valid'>, string> = {
  unknown: 'We do not know this referral code. Please check it.',
  own: 'This is your own code. Enter the code of a friend.',
  unusable: 'This referral code cannot be used for your account.',
};

export function referralRoutes(world: World, app: Express, referrals: Referrals) {
  app.get('/api/validateReferralCode', (request, response) => {
    // Without a user id, `check` only tells whether the code exists.
    const verdict = referrals.check(String(request.query.referralcode), world.sessions.userOf(sidOf(request)));
    if (verdict === 'valid') return void succeed(response);
    // The app shows the text in `data`, and only if the HTTP status is 200.
    refuse(response, { code: 400, message: REFUSALS[verdict], data: REFUSALS[verdict] });
  });

  app.post('/api/auth/referralAttach', readJson, requireSession(world), (request, response) => {
    const { userId, referral_code } = request.body ?? {};
    // Compared as text, so that 7 and "7" are the same user.
    if (String(userId) !== String(response.locals.userId)) {
      return void refuse(response, { code: 400, message: 'This is not your account.' }, 403);
    }
    // Sending the same code again also gives true, but listeners are not called twice.
    const success = referrals.attach(response.locals.userId, String(referral_code));
    // A refused code is still answered through `succeed`, so callers must read `success`.
    succeed(response, { body: { success, msg: success ? '' : REFUSALS.unusable } });
  });

  world.control.on('account', ({ mobile }) => {
    const { userId } = world.accounts.findByMobile(mobile) ?? world.accounts.create(mobile);
    const invitation = referrals.invitationOf(userId);
    // An invitation without an inviter was made with the built-in code.
    const invitedBy = invitation?.inviterId ? referrals.codeOf(invitation.inviterId) : invitation && DEMO_CODE;
    // `codeOf` makes and stores a code on first use. `invitedBy` is the inviter's current code,
    // which may differ from the one entered.
    return { userId, referralCode: referrals.codeOf(userId), invitedBy };
  });
}
