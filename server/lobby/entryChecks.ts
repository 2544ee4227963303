import { randomUUID } from 'node:crypto';
import type { Response } from 'express';
import type { Account } from '../accounts/accounts';
import { blockFlags } from '../accounts/moneyRefusal';
import type { Feature } from '../Feature';
import { requireSession, succeed } from '../http/envelope';
import { rupees } from '../ledger/ledger';
import { buyInOf } from '../matchmaking/buyIn';

/** What the app asks before it lets a player pay for a game. The join decides again by the same facts. */
export const entryChecks: Feature = (world, app) => {
  const signedIn = requireSession(world, 401);
  const accountOf = ({ locals }: Response) => world.accounts.find(locals.userId) as Account;

  // The app reads these two at the top of the reply.
  app.get('/api/user/blockStatus', signedIn, (_request, response) => {
    const { isBlocked, showKyc, showPaymentProof } = blockFlags(accountOf(response), 'join');
    response.json({ isJoinContestBlocked: isBlocked, showJoinContestKyc: showKyc, showPaymentProof });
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
