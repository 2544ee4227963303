import type { Account } from '../accounts/accounts';
import { sidOf } from '../accounts/sessions';
import type { Feature } from '../Feature';
import { readJson, requireSession, succeed } from '../http/envelope';
import { originOf } from '../http/originOf';
import { inPaise, rupees } from '../ledger/ledger';
import { BONUS_CODE } from '../ledger/reasons';
import { addCashBanner, promoMessages } from './banners';
import { BonusCodes } from './bonusCodes';

/** Advertising banners, and bonus codes that players redeem for money. */
export const promotionRoutes: Feature = (world, app) => {
  const codes = new BonusCodes();

  app.get('/api/addCash/getBanner', requireSession(world), (request, response) => {
    succeed(response, addCashBanner(originOf(request)));
  });

  // Unlike most responses, this one has its content at the top level, not in `data`.
  app.get('/api/banners', requireSession(world), (request, response) => {
    const viewer = {
      isFreeApp: world.sessions.isFreeApp(sidOf(request)),
      hasClassicWallet: !world.ledger.walletSwitchOf(response.locals.userId),
    };
    response.json({ status: { success: true, errors: [] }, promoMessages: promoMessages(originOf(request), viewer) });
  });

  app.post('/api/voucher/redeemption', readJson, requireSession(world), (request, response) => {
    const { userId } = response.locals;
    const account = world.accounts.find(userId) as Account;
    const { statusId, message, rewardType, credits } = codes.redeem(account, String(request.body?.voucher ?? ''));
    const entries = credits.map(([balanceType, amount]) => ({
      userId,
      balanceType,
      paise: inPaise(amount),
      reason: BONUS_CODE,
      reference: 'bonus code',
    }));
    if (entries.length > 0) world.ledger.post(...entries);
    const amount = rupees(entries.reduce((sum, { paise }) => sum + paise, 0));
    succeed(response, { statusId, amount, 'reward-type': rewardType, Message: message });
  });
};
