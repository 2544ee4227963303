/*
 * Answers the app's calls for balances, menu and contact details, and saves changes to the
 * profile. Each route finds the account by the user id in `response.locals`, then combines groups
 * of fields from the helpers, so that the same state looks alike in different replies. Balances
 * are worked out from the ledger on each request. Only the update route changes the account, and
 * it leaves the checks to `updateAccount`.
 */
import type { Response } from 'express';
import { type Account, KYC } from '../accounts/accounts';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { visibleGames } from '../games/visibleGames';
import { readJson, refuse, requireSession, succeed } from '../http/envelope';
import { absoluteUrl, originOf } from '../http/originOf';
import { balanceReplies } from './balanceReplies';
import { updateAccount } from './updateAccount';

const KYC_NAMES = {
  [KYC.notDone]: 'VERIFY',
  [KYC.inReview]: 'PENDING',
  [KYC.verified]: 'VERIFIED',
  [KYC.rejected]: 'REJECTED',
};
/** The app's numbers. It keeps 0 for a status that it has not loaded yet. */
const EMAIL_STATUS = { unverified: 1, verified: 2 };
/**
 * A missing address and an unconfirmed one both give 1. The result is never 0, which the app takes
 * for a status not loaded yet.
 */
const emailStatusOf = ({ email, isEmailVerified }: Account) =>
  email && isEmailVerified ? EMAIL_STATUS.verified : EMAIL_STATUS.unverified;

/**
 * All three fields derive from one code, so they cannot contradict each other.
 */
const kycFields = ({ kycStatusCode }: Account) => ({
  isKycVerified: kycStatusCode === KYC.verified,
  kycStatus: KYC_NAMES[kycStatusCode],
  kycStatusCode,
});

const nameFields = ({ firstName, lastName, displayName, email, mobile }: Account) => ({
  fName: firstName,
  lName: lastName,
  dspnm: displayName,
  email,
  mobile,
});

export const profileRoutes: Feature = (world, app) => {
  const signedIn = requireSession(world);
  // The cast relies on `signedIn` running first in every route that uses this, since `find` may
  // have no account to return.
  const accountOf = ({ locals }: Response) => world.accounts.find(locals.userId) as Account;
  const panStatusOf = ({ userId }: Account) => world.identity.panOf(userId)?.status ?? KYC.notDone;
  // `walletSwitch` is true for the GST wallet, hence the negation. Both options are read per call,
  // so a changed setting shows in the next reply.
  const balancesOf = ({ userId, walletSwitch }: Account) =>
    balanceReplies(world.ledger.balances(userId), {
      isInstantCashPlayable: world.settings.extraCash,
      isClassic: !walletSwitch,
    });

  app.get('/bfm/api/v2/getcashprofile', signedIn, (_request, response) => {
    const account = accountOf(response);
    // The limit field only says whether there is a KYC refusal for withdrawals; its reason is not
    // sent.
    succeed(response, {
      ...balancesOf(account).cashProfile,
      ...kycFields(account),
      pokerPlayer: false,
      pSt: panStatusOf(account),
      withdrawLimitReached: world.withdrawals.kycRefusal(account.userId) !== undefined,
    });
  });

  app.get('/bfm/api/getcashprofile', signedIn, (request, response) => {
    const account = accountOf(response);
    // Both `gms` and `wn` are counted from this one list, so the wins cannot exceed the games.
    const games = visibleGames(world, request, response);
    succeed(response, {
      ...balancesOf(account).profile,
      ...nameFields(account),
      id: account.userId,
      gms: games.length,
      wn: games.filter(({ hasWon }) => hasWon).length,
      // The player may withdraw.
      wS: 1,
      buyInLeft: 0,
      powerUser: false,
      // Whether the player also plays poker.
      pkrPl: false,
      isKycVerified: account.kycStatusCode === KYC.verified,
      pSt: panStatusOf(account),
      bASt: world.identity.bankOf(account.userId)?.status ?? KYC.notDone,
      uSt: world.payouts.upisOf(account.userId).at(-1)?.status ?? KYC.notDone,
      rfPc: world.referrals.codeOf(account.userId),
      addressDetails: {
        state: account.addressState,
        addressStatus: world.identity.addressOf(account.userId)?.status ?? null,
      },
    });
  });

  app.get('/bfm/api/currentBalance', signedIn, (_request, response) => {
    succeed(response, balancesOf(accountOf(response)).currentBalance);
  });

  app.get('/api/user/hamburger', signedIn, (request, response) => {
    // The mission fields below depend on the edition as well as on the user, so the same player
    // can see different values in the free app and the cash app.
    const account = accountOf(response);
    const isFreeApp = world.sessions.isFreeApp(sidOf(request));
    succeed(response, {
      displayName: account.displayName,
      profileImageUrl: absoluteUrl(account.picture, originOf(request)),
      panStatus: panStatusOf(account),
      mobile: account.mobile,
      email: account.email,
      emailStatus: emailStatusOf(account),
      isMissionAvailable: world.missions.identityMission(account.userId, isFreeApp) !== undefined,
      isVipUser: false,
      activeMissions: world.missions.active(account.userId, isFreeApp).length,
      influencerStatus: world.affiliates.statusOf(account.userId),
      referralPromoCode: world.referrals.codeOf(account.userId),
      kycStatus: account.kycStatusCode,
      isKycVerified: account.kycStatusCode === KYC.verified,
    });
  });

  app.get('/api/user/get-email-status', signedIn, (_request, response) => {
    const account = accountOf(response);
    succeed(response, { email: account.email, emailStatus: emailStatusOf(account) });
  });

  app.put('/api/user/update', readJson, signedIn, (request, response) => {
    const account = accountOf(response);
    // Either all fields are saved or none. An empty body passes the checks, changes nothing and
    // yields `usc` 0. On success the account has been changed in place, so `nameFields` below
    // already returns the new values.
    const result = updateAccount(account, request.body ?? {});
    if ('refusal' in result) refuse(response, { code: 400, message: result.refusal }, 400);
    // `usc` says which of phone number and email address has changed.
    else succeed(response, { ...nameFields(account), usc: result.contactChange });
  });
};
