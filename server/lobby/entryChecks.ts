import type { Request, Response } from 'express';
import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import type { Feature } from '../Feature';
import { requireSession } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { buyInOf } from '../matchmaking/buyIn';
import { PAUSED_FOR_TAX } from '../matchmaking/entryRefusal';
import { parseSeenTerms } from '../matchmaking/seenTerms';

/** The checks that the app makes before a player pays for a game. The server repeats them when the player joins. */
export const entryChecks: Feature = (world, app) => {
  const signedIn = requireSession(world, 401);
  const accountOf = ({ locals }: Response) => world.accounts.find(locals.userId) as Account;

  /** Returns why the player cannot join this game. Checked early, so that nobody deposits money for it in vain. */
  const blockReasonFor = (query: Request['query'], userId: number) => {
    // The app itself only asks about this if it knows that tax is due. It ignores the reason for free games.
    if (world.taxes.isBlocked(userId)) return PAUSED_FOR_TAX;
    const template = world.templates.find(query.battleId);
    if (template) return world.searches.blockReason(userId, template, parseSeenTerms(query));
    const tournament = world.tournaments.find(query.tournamentId);
    return tournament && world.tournaments.blockReason(userId, tournament, parseSeenTerms(query));
  };

  // This response and the next have no envelope.
  app.get('/api/user/blockStatus', signedIn, (request, response) => {
    const { isBlocked, showKyc, showPaymentProof } = blockFlags(accountOf(response), 'join');
    response.json({
      isJoinContestBlocked: isBlocked,
      showJoinContestKyc: showKyc,
      showPaymentProof,
      blockReason: blockReasonFor(request.query, response.locals.userId),
    });
  });
  // The buy-in is all that a player has paid for games. At a limit, they have to verify their identity first.
  app.get('/api/cumulativeBuyInStatus', signedIn, (_request, response) => {
    const account = accountOf(response);
    const { paid, isLimitReached } = buyInOf(world.ledger, account);
    response.json({
      cumulativeBuyinKycPopup: isLimitReached,
      cumulativeBuyinKycPopupMessage: isLimitReached
        ? `You have played for ₹${account.buyInLimit}. Please complete your KYC to play on.`
        : '',
      userTotalBuyInAmount: rupees(paid),
      userTotalBuyInLimit: account.buyInLimit,
    });
  });
};
