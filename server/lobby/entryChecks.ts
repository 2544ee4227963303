import { randomUUID } from 'node:crypto';
import type { Request, Response } from 'express';
import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { buyInOf } from '../matchmaking/buyIn';
import { parseSeenTerms } from '../matchmaking/seenTerms';

/** The checks that the app makes before it lets a player pay for a game. The join itself checks the same again. */
export const entryChecks: Feature = (world, app) => {
  const signedIn = requireSession(world, 401);
  const accountOf = ({ locals }: Response) => world.accounts.find(locals.userId) as Account;

  /** Returned up front, so that nobody adds money for a game that they cannot join. */
  const hindranceTo = (query: Request['query'], userId: number) => {
    const template = world.templates.find(query.battleId);
    if (template) return world.searches.blockReason(userId, template, parseSeenTerms(query));
    const tournament = world.tournaments.find(query.tournamentId);
    return tournament && world.tournaments.blockReason(userId, tournament, parseSeenTerms(query));
  };

  // The app reads these two fields at the top level of the response.
  app.get('/api/user/blockStatus', signedIn, (request, response) => {
    const { isBlocked, showKyc, showPaymentProof } = blockFlags(accountOf(response), 'join');
    response.json({
      isJoinContestBlocked: isBlocked,
      showJoinContestKyc: showKyc,
      showPaymentProof,
      blockReason: hindranceTo(request.query, response.locals.userId),
    });
  });
  app.get('/api/cumulativeBuyInStatus', signedIn, (_request, response) => {
    const account = accountOf(response);
    const { paid, isReached } = buyInOf(world.ledger, account);
    response.json({
      cumulativeBuyinKycPopup: isReached,
      cumulativeBuyinKycPopupMessage: isReached
        ? `You have played for ₹${account.buyInLimit}. Please complete your KYC to play on.`
        : '',
      userTotalBuyInAmount: rupees(paid),
      userTotalBuyInLimit: account.buyInLimit,
    });
  });

  app.get('/api/connect/chatbot', signedIn, (_request, response) => {
    succeed(response, { payload: { token: randomUUID() } });
  });
};
